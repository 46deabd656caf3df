import type { Rewards } from "#core/data/wire.ts";

export const rules = {
  unlockPrestige: 1850,
  /** The further prestige from which the first race is open. */
  warmUp: 50,
  /** The prestige to collect, by the player's prestige. */
  need: (prestige: number) => Math.min(200, 10 * Math.max(4, Math.round(prestige / 150))),
  /** No more than this share of what the player has lately gained a day, but at least so much. */
  shareOfDay: 0.75,
  leastNeed: 20,
  /** The further prestige after which the next race is offered. */
  pause: 150,
  waitSeconds: 5,
  hours: 24,
  /** The range of hours that a rival needs to reach the finish. */
  rivalHours: [2, 36],
} as const;

/** By place; there are as many racers as prizes. */
export const prizes: Rewards[] = [
  { diamond: 20, energy: 15, wood: 200 },
  { diamond: 15, energy: 10, wood: 120 },
  { diamond: 10, energy: 10, wood: 80 },
  { energy: 10, wood: 50 },
  { energy: 5, wood: 30 },
];
