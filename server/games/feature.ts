/*
 * Reports the player's four slingshot bag counts at login, with 0 for a missing entry and all its
 * times at 0.
 */
import type { Feature } from "../core/feature.ts";

const none = (count: number): number[] => Array(count).fill(0);

/** The slingshot. No event runs yet. */
export const games = {
  login: ({ player: { bag } }) => ({
    activity: {
      slingshot: {
        beginRemain: 0,
        endRemain: 0,
        bags: none(4).map((_, index) => bag[`slingshot${index + 1}`] ?? 0),
      },
    },
    dailyRemain: { slingshotRefresh: 0 },
  }),
} satisfies Feature;
