/** A shop's till holds what it earns in this time. */
export const tillMinutes = 60;

/** Seconds between two payments into the till. */
export const tillStep = 10;

/** The cool-down after all tills were emptied at once. */
export const collectMinutes = 10;

/** Offline income starts after an absence of `minMinutes`, and accrues for at most `maxMinutes`. */
export const away = { minMinutes: 3, maxMinutes: 120 };

/** What an advert or a share adds to it, as a fraction. */
export const awayExtra = 1;

/** Prizes of a fixed amount grow with the town once it earns more than this a minute: so much gold in a table then means a minute. */
export const fixedGoldUpTo = 1500;
