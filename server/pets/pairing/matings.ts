import type { PetAdultData } from "#pets/wire.ts";
import type { Conversation, PrivatePet } from "#social/chat/wire.ts";
import { MateStatus } from "#social/chat/wireKinds.ts";
import type { Visit } from "../../core/visit.ts";
import { adultRecord } from "../records.ts";
import type { Genes } from "../state.ts";

/** A pairing of two players: one offers a pet, the other answers with one, the first confirms, the second collects. */
export interface Mating {
  starter: number;
  /** By uid; the responder's is missing until they have answered. */
  petIds: Record<number, number>;
  /** The chat card of the step that is waiting. */
  cardId: number;
  /** The players who had opened the post that it began with. */
  viewers?: number[];
  /** Set once the starter has confirmed. Their pet may be gone by the time that the child is collected. */
  birth?: { genes: Genes; starterPet: PetAdultData };
}

declare module "../../core/state.ts" {
  interface Collections {
    /** By both uids, the smaller first: two players have one pairing at a time. */
    mating: Mating;
  }
}

const keyOf = (one: Visit, other: Visit) => [one.player.uid, other.player.uid].sort((a, b) => a - b).join(":");

export const matingOf = (one: Visit, other: Visit) => one.records("mating").get(keyOf(one, other));
export const saveMating = (one: Visit, other: Visit, mating: Mating) =>
  one.records("mating").set(keyOf(one, other), mating);
export const endMating = (one: Visit, other: Visit) => one.records("mating").delete(keyOf(one, other));

/** The uids of all with whom the player has a pairing. */
export function partnersOf(visit: Visit): number[] {
  const { uid } = visit.player;
  const pairs = [...visit.records("mating").keys()].map((key) => key.split(":").map(Number));
  return pairs.filter((pair) => pair.includes(uid)).flatMap((pair) => pair.filter((other) => other !== uid));
}

/** The pet that a player has put in. */
export const petIn = ({ petIds }: Pick<Mating, "petIds">, { player }: Visit) =>
  player.pets.adults.find(({ id }) => id === petIds[player.uid]);

export const isStarter = ({ starter }: Pick<Mating, "starter">, { player }: Visit) => starter === player.uid;

/** Whether the next step is this player's. */
export const isTurnOf = (mating: Mating, visit: Visit) =>
  isStarter(mating, visit) === (Object.keys(mating.petIds).length === 2 && !mating.birth);

/** Both pets as `visit` sees them. */
export function contextOf(mating: Omit<Mating, "cardId">, visit: Visit, partner: Visit): PrivatePet {
  const recordOf = (owner: Visit) => {
    const pet = petIn(mating, owner);
    if (pet) return adultRecord(owner, pet);
    return (isStarter(mating, owner) && mating.birth?.starterPet) || { id: 0 as const };
  };
  return { startUID: mating.starter, myPet: recordOf(visit), friendPet: recordOf(partner) };
}

export function mateStatusOf(visit: Visit, partner: Visit): MateStatus {
  const mating = matingOf(visit, partner);
  if (!mating) return MateStatus.none;
  if (!isStarter(mating, visit) || isTurnOf(mating, visit)) return MateStatus.underWay;
  return mating.birth ? MateStatus.awaitingCollection : MateStatus.offered;
}

/** The pairing's share of a private conversation. */
export function pairingWith(visit: Visit, partner: Visit): Pick<Conversation, "pet" | "mateStatus"> {
  const mating = matingOf(visit, partner);
  return { pet: mating && contextOf(mating, visit, partner), mateStatus: mateStatusOf(visit, partner) };
}
