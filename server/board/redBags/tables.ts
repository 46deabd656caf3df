import type { Rewards } from "#core/data/wire.ts";

export const redBags = {
  candidates: 6,
  friends: 3,
  guildMembers: 2,
  /** Unopened bags that a player can hold; a further one is added to the last. */
  kept: 30,
  /** For a bet of 1. Sender and receiver get the same. */
  contents: [{ energy: 3 }, { diamond: 4 }, { petFood: 40 }] as Rewards[],
  /** How often a townsperson sends one, until `mostWaiting` are unopened. */
  fromTownspeople: { minutes: 120, whileAway: 2, mostWaiting: 3 },
};
