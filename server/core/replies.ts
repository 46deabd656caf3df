import type { Rewards } from "#core/data/wire.ts";

/** Replies encode booleans as 1 and 0. */
export const flagOf = (isSet: unknown): 0 | 1 => (isSet ? 1 : 0);

/** Rewards as the rows of a `rewardsList`. */
export const asList = (rewards: Rewards = {}) => Object.entries(rewards).map(([type, val]) => ({ type, val }));

/** Rewards as the numbered rows of a gift's `rewardsPre`. */
export const asPreview = (rewards: Rewards) =>
  Object.entries(rewards).map(([type, cnt], index) => ({ id: index + 1, type, cnt }));
