/** The town's day lasts `conf` seconds, with daylight from `begin` to `end`. */
export const dayClock = { conf: 3600, begin: 1050, end: 2850 };

/** By island: the total pet score needed to unlock the next one. Far below what a player usually has by then. */
export const petScoreToLeave = [0, 1000, 2500, 5000, 8000];

/** The shop that the settled player and the veteran of tests have opened last: island and shop. */
export const lastShopOf = { settled: [1, 1], veteran: [2, 3] } as const;
