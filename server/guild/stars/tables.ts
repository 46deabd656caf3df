import type { Rewards } from "#core/data/wire.ts";
import type { GuildStarsRecord } from "#guild/stars/wire.ts";
import type { TextKey } from "../../core/texts.ts";

/** `extra` is the reward that only this star's box holds. */
export const starKinds: { id: number; star: keyof GuildStarsRecord; name: TextKey; extra: string }[] = [
  { id: 1, star: "starActive", name: "guild242", extra: "doubleGoldCard" },
  { id: 2, star: "starRace", name: "guild243", extra: "videoCard" },
  { id: 3, star: "starTask", name: "guild244", extra: "horn" },
  { id: 4, star: "starOctopus", name: "guild264", extra: "wantedCard" },
];

/** By the guild's activity level. */
export const starTiers: { fromLevel: number; des: TextKey; rewards: Rewards; extras: number }[] = [
  { fromLevel: 1, des: "guild_starTier1", rewards: { guildCoin: 300, energy: 10, diamond: 10 }, extras: 1 },
  { fromLevel: 3, des: "guild_starTier2", rewards: { guildCoin: 500, energy: 15, diamond: 20 }, extras: 2 },
  { fromLevel: 6, des: "guild_starTier3", rewards: { guildCoin: 800, energy: 20, diamond: 30 }, extras: 3 },
  { fromLevel: 9, des: "guild_starTier4", rewards: { guildCoin: 1200, energy: 30, diamond: 50 }, extras: 4 },
];
