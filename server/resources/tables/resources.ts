/** What the two ways to gold bring: minutes of the town's income without its buffs, with a minimum. */
export const goldWays = {
  video: { minutes: 10, least: 500, limit: 5, coolSeconds: 60 },
  diamond: { minutes: 30, least: 1500, cost: 20, dearer: 10 },
};

/** What each claim of a day adds to the next one, as a fraction. */
export const growth = 0.1;
