/**
 * Intersects the types of the JSON text tables, so a key from any one of them is accepted and a
 * misspelt one fails type checking. These are type imports: they load no JSON at run time.
 */
export type TextTables = typeof import("../texts/board.json") &
  typeof import("../texts/contests.json") &
  typeof import("../texts/daily.json") &
  typeof import("../texts/followers.json") &
  typeof import("../texts/games.json") &
  typeof import("../texts/general.json") &
  typeof import("../texts/guide.json") &
  typeof import("../texts/guild.json") &
  typeof import("../texts/hud.json") &
  typeof import("../texts/islands.json") &
  typeof import("../texts/mails.json") &
  typeof import("../texts/merge.json") &
  typeof import("../texts/offers.json") &
  typeof import("../texts/parking.json") &
  typeof import("../texts/pets.json") &
  typeof import("../texts/platform.json") &
  typeof import("../texts/shop.json") &
  typeof import("../texts/town.json");

/** A key of the text tables. */
export type TextKey = keyof TextTables;
