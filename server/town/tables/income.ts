/** A shop's till holds what it earns in this time. */
export const tillMinutes = 60;

/** Coins fall into the till every so many seconds. */
export const tillStep = 10;

/** How long all tills rest after they were emptied at once. */
export const collectMinutes = 10;

/** Who was away longer than this finds what the town has earned meanwhile, up to the longer time. */
export const away = { minMinutes: 3, maxMinutes: 120 };

/** What an advert or a share adds to it, as a part. */
export const awayExtra = 1;
