import { ChatType } from "#social/chat/wireKinds.ts";
import { minute, secondsTo } from "../../core/clock.ts";
import type { Visit } from "../../core/visit.ts";
import { postToWorld, updateWorldMessage } from "../../social/chat/world.ts";
import type { Pet } from "../state.ts";
import { cardOf } from "./parents.ts";
import { pairingTimes } from "./tables.ts";

/* A pet offered to everybody in the world chat. The first answer takes the post. */

export function matingWorld({ player, now }: Visit) {
  const { petId, msg, nextAt } = player.pets.post;
  return { petId, msg, remain: secondsTo(nextAt, now) };
}

/** The pet of the player's live post; with `postId`, only if it is that post. */
export function postedPet({ player: { pets } }: Visit, postId = pets.post.id) {
  return postId === pets.post.id ? pets.adults.find(({ id }) => id === pets.post.petId) : undefined;
}

export function postPet(visit: Visit, pet: Pet, msg: string) {
  const { pets } = visit.player;
  const id = (pets.post.id ?? 0) + 1;
  const draft = { type: ChatType.WorldMsgPetMating, content: cardOf(pet, msg), params: `postId=${id}` };
  const messageId = postToWorld(visit, draft).id;
  pet.pairing = { state: "offered", fid: 0 };
  pets.post = { id, messageId, petId: pet.id, msg, nextAt: visit.now + pairingTimes.postMinutes * minute };
}

export function addViewer({ player: { pets } }: Visit, uid: number) {
  pets.post.viewers = [...new Set(pets.post.viewers).add(uid)];
}

/** Ends the live post, if there is one, and frees its pet. */
export function closePost(visit: Visit) {
  const { post } = visit.player.pets;
  const pet = postedPet(visit);
  if (pet) pet.pairing = null;
  if (post.messageId) updateWorldMessage(visit, post.messageId, { type: ChatType.WorldMsgPetMatingInvalid });
  post.petId = 0;
}
