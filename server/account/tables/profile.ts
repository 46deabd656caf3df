import type { Rewards } from "#core/data/wire.ts";

/** For taking the profile of a mini-game host, once. */
export const authRewards = { diamond: 100 };
export const facebookRewards: Rewards = { diamond: 100 };

/** Frames are numbered from 1. Any feature gives one as the reward `avatarFrame<id>`; these few come by rule. */
export const frames = { count: 16, plain: 1, vip: 2, lastingVip: 3 };

/** Each player may redeem each code once. Case does not matter. */
export const giftCodes: { code: string; rewards: Rewards }[] = [
  { code: "WELCOME", rewards: { diamond: 50, gold: 20_000 } },
  { code: "ISLAND888", rewards: { energy: 30, doubleGoldCard: 1 } },
  { code: "HELLOTOWN", rewards: { horn: 5, wood: 100 } },
];

/** The most characters in one feedback, and how many are kept of each player. */
export const feedbackLimits = { length: 200, kept: 20 };
