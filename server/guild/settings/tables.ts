import { GuildPosition } from "#guild/wireRules.ts";
import type { TextKey } from "../../core/texts.ts";

/** The prestige that a guild may demand of new members. */
export const joinPrestigious = [0, 100, 500, 1000, 2000];

/** Members who stay away for this many days are removed; 0 never removes anybody. */
export const autoQuitOptions = [
  { id: 1, days: 0 },
  { id: 2, days: 3 },
  { id: 3, days: 7 },
  { id: 4, days: 14 },
];

/** The lowest post that may accept a race task. */
export const raceAcceptOptions: { id: number; text: TextKey; position: GuildPosition }[] = [
  { id: 1, text: "guild_raceAll", position: GuildPosition.member },
  { id: 2, text: "guild_raceElite", position: GuildPosition.elite },
];
