/*
 * Sends pets on trips and collects the rewards of the photo wall and the pet index. Both
 * collections compare the current score with each reward's threshold and skip those already taken.
 */
import { places, trips as rules } from "../../../server/pets/trips/tables.ts";
import type { Mayor } from "../Mayor.ts";
import { bestPets } from "./pets.ts";

export function trips(mayor: Mayor) {
  // Rewards are claimed before new parties leave, so pets that have come home can go again.
  for (const { group } of places) mayor.tries("claim", "/pet/got-out-reward", { group });
  for (const { group } of [...places].reverse()) {
    // The list is built anew for each place, leaving out pets just sent away. Since the places run
    // backwards, the last one gets the best pets.
    const party = bestPets(mayor)
      .filter(({ isOnTrip }) => !isOnTrip)
      .slice(0, rules.party);
    mayor.tries("choice", "/pet/out", { group, petIds: party.map(({ id }) => id).join() });
  }
}

export function photoWall(mayor: Mayor) {
  mayor.repeats("tap", "/pet/collect/put-on-wall");
  const { score, rewardsList } = mayor.look("/pet/collect/show");
  for (const { id, got, needScore } of rewardsList)
    if (!got && score >= needScore) mayor.tries("claim", "/pet/collect/got-rewards", { id });
}

export function petIndex(mayor: Mayor) {
  const { score, scoreConfig } = mayor.look("/pet/book/show");
  for (const prize of scoreConfig)
    if (!prize.got && score >= prize.score) mayor.tries("claim", "/pet/book/score-got", { id: prize.id });
}
