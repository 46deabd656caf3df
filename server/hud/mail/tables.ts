import type { Letter } from "../../core/mail.ts";

/** How many mails a box holds, and for how long unless the sender says otherwise. */
export const mailbox = { size: 50, days: 30 };

/** Brings the small things of all features that were left to claim. */
export const leftoversLetter: Letter = { title: "mail_leftovers1", content: "mail_leftovers2" };

export const welcomeMail: Letter = { title: "mail1", content: "mail2", rewards: { diamond: 20, energy: 10 } };

/** What waits in the box of the veteran of tests. */
export const veteranMails: Letter[] = [
  welcomeMail,
  { title: "mail5", content: "mail6", rewards: { gold: 50_000, wood: 50, horn: 2 } },
];
