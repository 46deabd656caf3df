/*
 * Checks the requests for breeding two own pets and for pairing with another player's, then passes
 * them to the steps. A pairing with another player begins with a private offer or a public post,
 * and both lead to one mating record that the two players share. From then on the record decides
 * who may act: the responder answers, the starter confirms, and the responder collects. Requests
 * that come out of turn are refused before a step runs.
 */
import type { Feature, Handlers } from "../../core/feature.ts";
import { byId, text, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { otherPlayer } from "../../social/otherPlayer.ts";
import { breed } from "../breeding.ts";
import { petDots } from "../dots.ts";
import { statusChanges } from "../records.ts";
import { contextOf, isStarter, isTurnOf, matingOf } from "./matings.ts";
import { asParent, freePet, giveBirth } from "./parents.ts";
import { addViewer, closePost, matingWorld, postedPet, postPet } from "./posts.ts";
import { abandonPairings, answer, answerPost, cancel, collect, confirm, offer } from "./steps.ts";
import { longestSlogan } from "./tables.ts";
import { awaitAnswer, awaitPartner, pairingTicks } from "./townspeople.ts";

const slogan = (msg: string | undefined) => text(msg, 1, longestSlogan, "chat_tooLong");

function runningMating(visit: Visit, partner: Visit) {
  const mating = matingOf(visit, partner);
  if (!mating) throw new Refusal("ui_chat25");
  return mating;
}

const handlers = {
  "/pet/mate/by-self": (visit, { petId1, petId2 }) => {
    const [one, other] = [freePet(visit, petId1), freePet(visit, petId2)];
    // Compares the pets found, not the ids sent, so "2" and "02" count as the same pet.
    if (one === other) throw new Refusal("tips16");
    const addChild = giveBirth(visit, [one, other], breed(visit.random, asParent(visit, one), asParent(visit, other)));
    return { addChild, ...statusChanges(visit, [one, other]), petDot: petDots(visit) };
  },

  "/pet/mate/send-msg": (visit, { petId, msg }) => {
    // Being without a posted pet is not enough: the wait since the last post must be over too.
    if (postedPet(visit) || matingWorld(visit).remain > 0) throw new Refusal("ui_petPostWait");
    const pet = freePet(visit, petId);
    // The text is checked before `postPet` runs, so a slogan that is too long leaves the pet
    // unposted.
    postPet(visit, pet, slogan(msg));
    awaitAnswer(visit);
    return { ...statusChanges(visit, [pet]), matingWorld: matingWorld(visit) };
  },

  "/pet/mate/send-private": (visit, { petId, fid, msg }) => {
    const partner = otherPlayer(visit, fid);
    // They could neither answer nor refuse.
    if (!hasUnlocked(partner.player, "pet")) throw new Refusal("ui_petPairLocked");
    awaitPartner(visit, partner);
    return offer(visit, partner, freePet(visit, petId), slogan(msg));
  },

  "/pet/mate/pre": (visit, { fid, postId }) => {
    const poster = otherPlayer(visit, fid);
    const posted = postedPet(poster, whole(postId));
    // A post that is gone is an ordinary answer here, not a refusal.
    if (!posted) return { canMate: 0 };
    if (matingOf(visit, poster)) throw new Refusal("ui_chat34");
    addViewer(poster, visit.player.uid);
    const starter = poster.player.uid;
    // Only the poster's pet is in yet, so the visitor's own side comes out as id 0.
    return { canMate: 1, pet: contextOf({ starter, petIds: { [starter]: posted.id } }, visit, poster) };
  },

  "/pet/mate/confirm-new": (visit, { fid, petId, postId }) => {
    const partner = otherPlayer(visit, fid);
    awaitPartner(visit, partner);
    // A `postId` matters only while the two have no pairing. Once one runs, the same request goes
    // on as an answer or a confirmation.
    if (postId !== undefined && !matingOf(visit, partner)) {
      const posted = postedPet(partner, whole(postId));
      if (!posted) throw new Refusal("ui_chat25");
      return answerPost(visit, partner, posted, freePet(visit, petId));
    }
    const mating = runningMating(visit, partner);
    if (mating.birth) throw new Refusal("ui_chat25");
    // With one pet in, it is the responder's turn; with two, the starter's. The branch below can
    // therefore go by role alone.
    if (!isTurnOf(mating, visit)) throw new Refusal("ui_pets64");
    if (!isStarter(mating, visit)) return answer(visit, partner, mating, freePet(visit, petId));
    // The starter names the pet that they agree to: the partner may have answered a later offer with another.
    if (whole(petId) !== mating.petIds[partner.player.uid]) throw new Refusal("ui_chat25");
    return confirm(visit, partner, mating);
  },

  "/pet/mate/got-child": (visit, { fid }) => {
    const partner = otherPlayer(visit, fid);
    return collect(visit, partner, runningMating(visit, partner));
  },

  "/pet/mate/cancel": (visit, { petId, fid }) => {
    const pet = petId === undefined ? undefined : byId(visit.player.pets.adults, petId);
    // Without a `fid` no other player is involved yet, so there is no mating to end, only the
    // pet's own state and perhaps its post.
    if (pet && !pet.pairing?.fid) {
      if (pet === postedPet(visit)) closePost(visit);
      pet.pairing = null;
      return { ...statusChanges(visit, [pet]), matingWorld: matingWorld(visit) };
    }
    // A named pet leads to its partner through its own pairing; the `fid` of the request counts
    // only when no pet is named.
    const partner = otherPlayer(visit, pet ? String(pet.pairing?.fid) : fid);
    return { ...cancel(visit, partner, runningMating(visit, partner)), matingWorld: matingWorld(visit) };
  },
} satisfies Handlers;

/** Pairing of own pets, and with those of other players. */
export const petPairing = {
  world: { pairingQueue: () => [] },
  ticks: pairingTicks,
  deleting: abandonPairings,
  handlers,
} satisfies Feature;
