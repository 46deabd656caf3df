import type { Step } from "../../core/ladder.ts";

/** The id is the number of new players that a tier needs. */
export const invitationTiers: Step[] = [
  { id: 1, need: 1, free: { diamond: 50, energy: 20, avatarFrame16: 1 } },
  { id: 3, need: 3, free: { diamond: 100, energy: 40, wood: 100 } },
  { id: 5, need: 5, free: { diamond: 200, energy: 60, petBoxKey1: 2 } },
  { id: 10, need: 10, free: { diamond: 500, energy: 100, petBoxKey2: 2 } },
];

/** How many of the latest invited players are remembered. */
export const mostGuests = 50;
