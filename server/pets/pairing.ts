/*
 * Reports a player's post with the seconds until the next one is allowed, and lets an owner take a
 * pet out of a pairing that is not yet engaged.
 */
import { secondsTo } from "../core/clock.ts";
import type { Handlers } from "../core/feature.ts";
import { byId } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";
import { statusChanges } from "./records.ts";

export function matingWorld({ player, now }: Visit) {
  const { petId, msg, nextAt } = player.pets.post;
  return { petId, msg, remain: secondsTo(nextAt, now) };
}

export const pairing = {
  /** Withdraws an offer that nobody has taken up. */
  "/pet/mate/cancel": (visit, { petId }) => {
    const { adults, post } = visit.player.pets;
    const pet = byId(adults, petId);
    if (pet.pairing?.state === "engaged") throw new Refusal("ui_chat34");
    pet.pairing = null;
    // A `petId` of 0 stands for no posted pet. `nextAt` stays, so withdrawing does not shorten the
    // wait.
    if (post.petId === pet.id) post.petId = 0;
    return { ...statusChanges(visit, [pet]), matingWorld: matingWorld(visit) };
  },
} satisfies Handlers;
