import type { Rewards } from "#core/data/wire.ts";

/** The levels of a day; each waits its seconds in the game after the one before was claimed. */
export const onlineLevels: { seconds: number; rewards: Rewards }[] = [
  { seconds: 60, rewards: { gold: 3000 } },
  { seconds: 180, rewards: { energy: 5 } },
  { seconds: 300, rewards: { wood: 20 } },
  { seconds: 600, rewards: { energy: 10 } },
  { seconds: 900, rewards: { diamond: 10 } },
];
