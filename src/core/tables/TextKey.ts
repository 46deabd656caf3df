type Tables = typeof import("../texts/board.json") &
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
export type TextKey = keyof Tables;

/** A key that is written out must exist. One that is put together or sent by the server is any string. */
export type KnownText<K extends string> = Record<never, never> extends Record<K, unknown> ? K : K & TextKey;
