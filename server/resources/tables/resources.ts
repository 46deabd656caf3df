/** What the two ways to gold bring: so many minutes of the town's income, and at least so much. */
export const goldWays = {
  video: { minutes: 10, least: 500, limit: 5, coolSeconds: 60 },
  diamond: { minutes: 30, least: 1500, cost: 20, dearer: 10 },
};

/** Each claim of a day adds so much to the next one, as a part. */
export const growth = 0.1;
