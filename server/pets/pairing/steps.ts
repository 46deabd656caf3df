import type { PairingReply } from "#pets/pairing/wire.ts";
import type { ChatMsgRecord } from "#social/chat/wire.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { personOf } from "../../core/directory.ts";
import { handOver } from "../../core/leftovers.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import {
  blockBetween,
  deliver,
  messagesWith,
  postPrivate,
  updatePrivateMessage,
} from "../../social/chat/conversations.ts";
import { changeMessage, type Draft, newMessage } from "../../social/chat/messages.ts";
import { breed } from "../breeding.ts";
import { petDots } from "../dots.ts";
import { beds, insteadOfChild } from "../nursery/tables.ts";
import { adultRecord, statusChanges } from "../records.ts";
import type { Pet } from "../state.ts";
import {
  contextOf,
  endMating,
  isStarter,
  type Mating,
  mateStatusOf,
  matingOf,
  partnersOf,
  petIn,
  saveMating,
} from "./matings.ts";
import { asParent, cardOf, giveBirth } from "./parents.ts";
import { closePost } from "./posts.ts";

/* The steps of a pairing, for players and townspeople alike. `visit` acts, and `partner` is told through the chat. */

function stateFor(mating: Mating, visit: Visit, partner: Visit) {
  return { pet: contextOf(mating, visit, partner), mateStatus: mateStatusOf(visit, partner) };
}

/** Turns the waiting card into the kind `settled`, posts the `next` one, and returns the reply of the step. */
function announce(
  visit: Visit,
  partner: Visit,
  mating: Mating,
  { settled, next }: { settled?: ChatType; next?: Draft },
) {
  const theirs = stateFor(mating, partner, visit);
  const privateMsgList: ChatMsgRecord[] = [];
  const old = settled && updatePrivateMessage(visit, partner, mating.cardId, { type: settled }, theirs);
  if (old) privateMsgList.push(old);
  if (next) {
    const card = postPrivate(visit, partner, next, theirs);
    mating.cardId = card.id;
    // Only the partner has a child to collect.
    const own =
      next.type === ChatType.ChatMsgPetCanGotChild &&
      changeMessage(messagesWith(visit, partner.player.uid), card.id, { type: ChatType.ChatMsgPetThirdFinish });
    privateMsgList.push(own || card);
  }
  const pet = petIn(mating, visit);
  return {
    ...stateFor(mating, visit, partner),
    ...statusChanges(visit, pet ? [pet] : []),
    privateMsgList,
    petDot: petDots(visit),
  } satisfies PairingReply;
}

function refuseIfBlocked(visit: Visit, partner: Visit) {
  if (blockBetween(visit, partner)) throw new Refusal("ui_petPairBlocked");
}

function begin(starter: Visit, responder: Visit, pet: Pet): Mating {
  if (matingOf(starter, responder)) throw new Refusal("ui_chat34");
  const { uid } = starter.player;
  pet.pairing = { state: "offered", fid: responder.player.uid };
  saveMating(starter, responder, { starter: uid, petIds: { [uid]: pet.id }, cardId: 0 });
  return matingOf(starter, responder)!;
}

export function offer(visit: Visit, partner: Visit, pet: Pet, msg: string) {
  refuseIfBlocked(visit, partner);
  const next = { type: ChatType.ChatMsgPetFirst, content: cardOf(pet, msg) };
  return announce(visit, partner, begin(visit, partner, pet), { next });
}

export function answer(visit: Visit, partner: Visit, mating: Mating, pet: Pet) {
  refuseIfBlocked(visit, partner);
  mating.petIds[visit.player.uid] = pet.id;
  pet.pairing = { state: "engaged", fid: partner.player.uid };
  petIn(mating, partner)!.pairing = { state: "engaged", fid: visit.player.uid };
  const next = { type: ChatType.ChatMsgPetSecond, content: cardOf(pet) };
  return announce(visit, partner, mating, { settled: ChatType.ChatMsgPetFirstFinish, next });
}

export function answerPost(visit: Visit, poster: Visit, posted: Pet, pet: Pet) {
  closePost(poster);
  const mating = begin(poster, visit, posted);
  mating.viewers = poster.player.pets.post.viewers?.filter((uid) => uid !== visit.player.uid) ?? [];
  return answer(visit, poster, mating, pet);
}

/** Tells the others who had opened the post that its pet has paired with somebody else's. */
function tellViewers(poster: Visit, { viewers = [] }: Mating) {
  for (const uid of viewers) {
    const viewer = poster.of(uid);
    if (!viewer || blockBetween(poster, viewer)) continue;
    deliver(poster, viewer, newMessage(poster, personOf(poster), { type: ChatType.ChatMsgPetMatingWithOther }));
  }
}

/** The starter's consent: they get their child at once, and the responder's waits to be collected. */
export function confirm(visit: Visit, partner: Visit, mating: Mating) {
  const pet = petIn(mating, visit)!;
  const parents = [asParent(visit, pet), asParent(partner, petIn(mating, partner)!)] as const;
  const addChild = giveBirth(visit, [pet], breed(visit.random, ...parents));
  mating.birth = { genes: breed(visit.random, ...parents), starterPet: adultRecord(visit, pet) };
  tellViewers(visit, mating);
  const next = { type: ChatType.ChatMsgPetCanGotChild, content: cardOf(pet) };
  return { ...announce(visit, partner, mating, { settled: ChatType.ChatMsgPetSecondFinish, next }), addChild };
}

export function collect(visit: Visit, partner: Visit, mating: Mating) {
  if (!mating.birth || isStarter(mating, visit)) throw new Refusal("ui_chat25");
  const addChild = giveBirth(visit, [petIn(mating, visit)!], mating.birth.genes);
  endMating(visit, partner);
  return { ...announce(visit, partner, mating, { settled: ChatType.ChatMsgPetThirdFinish }), addChild };
}

/** Either side may back out until the children are bred. */
export function cancel(visit: Visit, partner: Visit, mating: Mating) {
  if (mating.birth) throw new Refusal(isStarter(mating, visit) ? "ui_chat36" : "ui_chat34");
  const pets = [visit, partner].flatMap((owner) => petIn(mating, owner) ?? []);
  for (const pet of pets) pet.pairing = null;
  endMating(visit, partner);
  const settled = pets.length === 2 ? ChatType.ChatMsgPetSecondCancel : ChatType.ChatMsgPetFirstCancel;
  return announce(visit, partner, mating, { settled, next: { type: ChatType.ChatMsgPetRefuse } });
}

/** A block also ends a pairing that has not bred yet: neither side could answer it any more. */
export function endPairing(visit: Visit, partner: Visit) {
  const mating = matingOf(visit, partner);
  if (mating && !mating.birth) cancel(visit, partner, mating);
}

/**
 * Ends the pairings of a player whose account is deleted. A partner gets their pet back, and a bred child; without a free
 * bed, the key to a pet box in its place.
 */
export function abandonPairings(visit: Visit) {
  for (const partner of partnersOf(visit).flatMap((uid) => visit.of(uid) ?? [])) {
    const mating = matingOf(visit, partner)!;
    const pet = petIn(mating, partner);
    endMating(visit, partner);
    // A starter who has confirmed has their child, and their pet is free already.
    if (!pet || (mating.birth && isStarter(mating, partner))) continue;
    if (mating.birth && partner.player.pets.children.length < beds) giveBirth(partner, [pet], mating.birth.genes);
    else {
      pet.pairing = null;
      if (mating.birth) handOver(partner, { take: () => insteadOfChild });
    }
  }
}
