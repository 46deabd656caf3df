/** How many lines of news are kept, and for how long. */
export const newsFeed = { size: 50, days: 7 };
