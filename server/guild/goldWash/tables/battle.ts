import type { Rewards } from "#core/data/wire.ts";
import type { TextKey } from "../../../core/texts.ts";

/** The battle runs every day between these hours. The help page names them too. */
export const openingHours = { days: 1, phases: { before: 0, open: 8, after: 23 } };

/** The ladder, lowest first; three arenas make a tier. */
export const arenaNames: TextKey[] = [
  "guildGoldWash143",
  "guildGoldWash144",
  "guildGoldWash145",
  "guildGoldWash146",
  "guildGoldWash147",
  "guildGoldWash148",
  "guildGoldWash149",
  "guildGoldWash150",
  "guildGoldWash151",
];

/** From this arena on, the best and the worst share of the whole arena move instead of a group's first and last. */
export const rankedArenas = { from: 7, share: 0.25 };

/** Where the guilds that the world begins with start. All others start in arena 1. */
export const firstArenas = [4, 4, 4, 4, 2, 2, 2, 2];

/** The sizes of a find, smallest first. */
export const finds: { name: TextKey; points: number }[] = [
  { name: "guildGoldWash121", points: 10 },
  { name: "guildGoldWash122", points: 25 },
  { name: "guildGoldWash123", points: 60 },
  { name: "guildGoldWash124", points: 150 },
];

export const goldWorth = (arena: number) => 1 + 0.2 * (arena - 1);

/** Given at the first visit to the map on each day. */
export const dailySupplies = { goldWashShovel: 6, goldWashFlag: 2, goldWashBone: 2 };

/** What a bone adds to one of the three attributes, in hundredths of a percent. */
export const boneGain = { least: 40, most: 120 };

export const diamondsPerSecond = { slot: 0.005, pet: 0.005 };

/** Protection lasts as long as the occupation that it hides, so that a block counts down only once. */
export const capture = { protectionSeconds: 120, occupationSeconds: 120, petRestSeconds: 600 };

export const defending = {
  coinsPerWin: 30,
  coinsAtLoss: 10,
  recordsKept: 5,
  /** The share of its attributes that a team loses when cut off from its base, or next to an enemy's base. */
  cutOff: 0.2,
  nearEnemyBase: 0.1,
};

/** For each member who took part, by the guild's rank in its group. */
export const weekPrize = (arena: number, rank: number): Rewards => ({
  guildCoin: (5 - rank) * (80 + 20 * arena),
  diamond: (5 - rank) * (4 + arena),
});

/** What townspeople do in one step of `minutes`. */
export const rivals = {
  minutes: 10,
  /** For each member. */
  digChance: 0.025,
  attackChance: 0.004,
  defendChance: 0.01,
  /** For each member without a post, while a player's invitation to defend is open. */
  followChance: 0.1,
  /** For each member who has taken a block that nobody guards. */
  askChance: 0.01,
  /** How much likelier a free block is attacked than a held one. */
  freeBlockWeight: 4,
};

/** What townspeople write when they ask for a defender. The characters are the same in both scripts. */
export const defenceCalls = ["我的沙地空了，快派人防守！", "求一位高手防守", "有空的朋友守一下吧"];

export const veteranStock = { goods: { goldWashShovel: 20, goldWashFlag: 10, goldWashBone: 30 }, points: 260 };
