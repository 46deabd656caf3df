/*
 * Gives newborn pets a numbered bed and works out what each child still needs. A child stores only
 * the name of its upbringing and how many steps are done; the remaining steps are sliced from the
 * table on demand, so the next action, its price and the food total cannot disagree. Waits in the
 * table are seconds, while `dueAt` is in milliseconds.
 */
import type { PetChildData } from "#pets/wire.ts";
import { secondsTo } from "../../core/clock.ts";
import { sumBy } from "../../core/numbers.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { staff } from "../../shop/privileges/tables.ts";
import { revealSteps } from "../attributes.ts";
import { newPet } from "../breeding.ts";
import { petRecord } from "../records.ts";
import type { Child, Genes, Pets } from "../state.ts";
import { beds, type Care, upbringings } from "./tables.ts";

/** Puts a newborn into the first free bed; refuses when there is none. */
export function addChild(pets: Pets, genes: Genes, now: number, upbringing: Child["upbringing"] = "usual"): Child {
  const taken = pets.children.map(({ bed }) => bed);
  // Beds count from 1, so a bed that is found is truthy and only a full nursery gives undefined.
  // With beds 1 and 3 taken, the child gets 2.
  const bed = Array.from({ length: beds }, (_, index) => index + 1).find((number) => !taken.includes(number));
  if (!bed) throw new Refusal("ui_petBedsFull");
  const dueAt = now + 1000 * upbringings[upbringing][0]!.wait;
  const bonus = (pets.breederUntil ?? 0) > now ? staff.breeder.skills.addPedigree : 0;
  // Pedigree is a fraction and the bonus is in hundredths: 0.97 with a bonus of 5 makes 102,
  // capped at 100, so 1.
  const pedigree = bonus ? Math.min(100, Math.round(genes.pedigree * 100) + bonus) / 100 : genes.pedigree;
  const child = {
    pet: newPet(pets, { ...genes, pedigree }),
    bed,
    upbringing,
    stepsDone: 0,
    dueAt,
    basePedigree: genes.pedigree,
  };
  pets.children.push(child);
  return child;
}

/** The steps that a child still needs, the next one first. */
export const careLeft = ({ upbringing, stepsDone }: Child): Care[] => upbringings[upbringing].slice(stepsDone);

/** What all of them cost together. Feeding all at once spares the toys. */
export const foodLeft = (child: Child) =>
  sumBy(careLeft(child), ({ costType, costNum }) => (costType === "petFood" ? costNum : 0));

export function childRecord(visit: Visit, child: Child): PetChildData {
  const { pet, bed, upbringing, stepsDone, dueAt, basePedigree } = child;
  // Needs at least one step left, so a child that has finished must leave `children` before the
  // list is built.
  const { action, costType, costNum } = careLeft(child)[0]!;
  return {
    ...petRecord(visit, pet),
    ...revealSteps(pet),
    idx: bed,
    stage: [stepsDone, upbringings[upbringing].length],
    remain: secondsTo(dueAt, visit.now),
    action,
    costType,
    costNum,
    allFood: foodLeft(child),
    basePedigree,
  };
}

export const childList = (visit: Visit) => visit.player.pets.children.map((child) => childRecord(visit, child));
