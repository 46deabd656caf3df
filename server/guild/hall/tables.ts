/*
 * Sets what signing in and activity earn: the rewards, the signatures that each box needs and the
 * points that levels and boxes take.
 */
import type { Rewards } from "#core/data/wire.ts";

export const signing = { exp: 20, rewards: { guildCoin: 100, energy: 3 } };

/**
 * `need` is the number of signatures in the guild on one day.
 */
export const signBoxes: { id: number; need: number; rewards: Rewards }[] = [
  { id: 1, need: 5, rewards: { guildCoin: 100, energy: 3 } },
  { id: 2, need: 10, rewards: { guildCoin: 200, energy: 5 } },
  { id: 3, need: 15, rewards: { guildCoin: 400, diamond: 10 } },
];

export const activity = {
  /** The points at which each level begins. */
  levels: [0, 3000, 8000, 16_000, 30_000, 50_000, 80_000, 120_000, 180_000, 260_000],
  pointsPerBox: 500,
  boxesPerSet: 4,
  /** Points for each unit spent. */
  points: { "spend:energy": 1, "spend:guildOctopusSpirit": 1 } as Record<string, number>,
};

/**
 * Level 4 gives 80 + 20 × 4 = 160 coins and 4 / 3 rounded up, 2 energy.
 */
export const expBoxRewards = (level: number): Rewards => ({ guildCoin: 80 + 20 * level, energy: Math.ceil(level / 3) });
