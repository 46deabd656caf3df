import { minute } from "../../core/clock.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { growthTime } from "../../games/cards/effects.ts";
import { finalScore, gradeOf } from "../attributes.ts";
import type { Parent } from "../breeding.ts";
import { addChild, childRecord } from "../nursery/beds.ts";
import type { Genes, Pet } from "../state.ts";
import { pairingTimes } from "./tables.ts";

export const isFree = ({ now }: Visit, pet: Pet) => !pet.pairing && pet.restsUntil <= now;

/** The adult that a request names; refuses one that is pairing or resting. */
export function freePet(visit: Visit, id: string | undefined): Pet {
  const pet = byId(visit.player.pets.adults, id);
  if (!isFree(visit, pet)) throw new Refusal(pet.pairing ? "ui_pets51" : "ui_pets93");
  return pet;
}

export const asParent = ({ player }: Visit, pet: Pet): Parent => ({
  species: pet.species,
  score: finalScore(pet, player.pets),
});

/** The content of a chat card that shows the pet. */
export function cardOf(pet: Pet, msg?: string) {
  const { quality, plus } = gradeOf(pet);
  return { msg, species: pet.species, quality, qualityLvl: plus };
}

/** Puts the child into a bed and sends its parents to rest; refuses without a free bed. Townspeople raise none. */
export function giveBirth(visit: Visit, parents: Pet[], genes: Genes) {
  const { player, now } = visit;
  for (const pet of parents) pet.pairing = null;
  if (isTownsperson(player.uid)) return undefined;
  for (const pet of parents) pet.restsUntil = now + pairingTimes.restMinutes * minute;
  const child = addChild(player.pets, genes, now);
  child.dueAt = now + growthTime(player, child.dueAt - now);
  return childRecord(visit, child);
}
