/** How many mails a box holds, and for how long unless the sender says otherwise. */
export const mailbox = { size: 50, days: 30 };

/** How many lines of news are kept, and for how long. */
export const newsFeed = { size: 50, days: 7 };
