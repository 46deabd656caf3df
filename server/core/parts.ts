/*
 * Supplies the starting values of the core's own state as functions, so that each new state gets
 * objects of its own and its times begin at `now`, and hands over the clean-up of scores.
 */
import type { Feature } from "./feature.ts";
import { dropScores } from "./ranking.ts";

/** The state that the core keeps for all features. */
export const coreParts = {
  player: {
    settledUntil: ({ now }) => now,
    leftoversUntil: ({ now }) => now,
    presence: ({ now }) => ({ seenAt: now, leftAt: now }),
    grownUntil: () => -1,
    tasks: () => ({}),
    ladders: () => ({}),
    mail: () => ({ lastId: 0, box: [] }),
    news: () => ({ isUnread: false, list: [] }),
  },
  world: {
    clock: () => ({ offset: 0 }),
    calendar: ({ now }) => ({ foundedAt: now, settledUntil: now }),
    directory: () => ({}),
    townDeeds: () => ({}),
  },
  deleting: dropScores,
} satisfies Feature;
