import type { Rewards } from "#core/data/wire.ts";

/** For taking the profile of a mini-game host, once. */
export const authRewards = { diamond: 100 };
export const facebookRewards: Rewards = { diamond: 100 };

/** Frames are numbered from 1. Any feature gives one as the reward `avatarFrame<id>`; these few come by rule. */
export const frames = { count: 16, plain: 1, vip: 2, lastingVip: 3 };

/** The frames for top results, and the worst place that wins one. */
export const prizeFrames = {
  prestige: { id: 6, upTo: 10 },
  guildRace: { id: 7, upTo: 1 },
  goldWash: { id: 8, upTo: 1 },
  /** Its place is the season's best grade, counted from the highest. */
  league: { id: 10, upTo: 1 },
  peak: { id: 11, upTo: 1 },
};

/** No event gives these at present, so only their owners see them listed. */
export const festivalFrames = [12, 13, 15];

/** Each player may redeem each code once. Case does not matter. */
export const giftCodes: { code: string; rewards: Rewards }[] = [
  { code: "WELCOME", rewards: { diamond: 50, gold: 20_000 } },
  { code: "ISLAND888", rewards: { energy: 30, doubleGoldCard: 1 } },
  { code: "HELLOTOWN", rewards: { horn: 5, wood: 100 } },
];

/** The most characters in one feedback, and how many are kept of each player. */
export const feedbackLimits = { length: 200, kept: 20 };
