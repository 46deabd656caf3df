/*
 * Takes the requests that feed a child and moves it through its steps until it leaves its bed as
 * an adult. Each request finds a child that is due, reads the steps to take, charges for them and
 * hands them to `care`, which counts them and either sets the next waiting time or lets the child
 * grow up. The steps must be read before they are counted, since `careLeft` depends on
 * `stepsDone`.
 */
import { tickTolerance } from "../../core/clock.ts";
import type { Feature, Handlers } from "../../core/feature.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { charge } from "../../core/wallet.ts";
import { growthTime } from "../../games/cards/effects.ts";
import { genesOfQuality, newPet } from "../breeding.ts";
import { businessRecord, maybeStartBusiness } from "../business/feature.ts";
import { changePets, welcome } from "../replies.ts";
import { adopt } from "../roster.ts";
import type { Child } from "../state.ts";
import { careLeft, childList, foodLeft } from "./beds.ts";
import { type Care, firstPartner } from "./tables.ts";

function dueChild({ player, now }: Visit, petId: string | undefined): Child {
  const id = whole(petId);
  const child = player.pets.children.find(({ pet }) => pet.id === id);
  if (!child) throw new Refusal("tips16");
  // Accepts a request that comes early by up to `tickTolerance`.
  if (child.dueAt - tickTolerance > now) throw new Refusal("ui_pets77");
  return child;
}

function growUp(visit: Visit, child: Child) {
  const { pets } = visit.player;
  // No two children share a bed, so the bed number identifies the child.
  pets.children = pets.children.filter(({ bed }) => bed !== child.bed);
  const arrival = welcome(visit, child.pet);
  visit.did("raisePet");
  // The guide goes on with a pairing, which takes a second dog.
  if (child.upbringing === "first")
    adopt(visit, newPet(pets, genesOfQuality(visit.random, firstPartner.quality, firstPartner)));
  else maybeStartBusiness(visit);
  return arrival;
}

function care(visit: Visit, child: Child, steps: Care[]) {
  for (const { costType } of steps) visit.did(costType === "petToy" ? "play" : "feed");
  child.stepsDone += steps.length;
  const [next] = careLeft(child);
  // The wait runs from this request, not from the old `dueAt`. After the second usual step, 180
  // seconds go into `growthTime` as 180000.
  if (next) child.dueAt = visit.now + growthTime(visit.player, 1000 * next.wait);
  // With no step left the child grows up here, before `childList` below reads the nursery; a
  // finished child has no next step to show.
  const reply = changePets(visit, () => (next ? {} : growUp(visit, child)));
  return { ...reply, childList: childList(visit), isInit: isInit(visit), petBusiness: businessRecord(visit) };
}

/** 1 while the guide's puppy is still in its bed. */
export const isInit = ({ player }: Visit) =>
  flagOf(player.pets.children.some(({ upbringing }) => upbringing === "first"));

const handlers = {
  "/pet/feed": (visit, { petId }) => {
    const child = dueChild(visit, petId);
    const step = careLeft(child)[0]!;
    // Comes before `care`, so an error thrown here leaves `stepsDone` unchanged.
    charge(visit, { [step.costType]: step.costNum });
    return care(visit, child, [step]);
  },

  /** Takes food only: the client offers it by the food in stock, and then hides the single step. */
  "/pet/feed-all": (visit, { petId }) => {
    const child = dueChild(visit, petId);
    // Only the next step has to be due; the waits of the later ones are skipped. From the start of
    // a usual upbringing this takes five steps for 270 food.
    const steps = careLeft(child);
    charge(visit, { petFood: foodLeft(child) });
    return care(visit, child, steps);
  },
} satisfies Handlers;

/** The beds in which puppies grow up. */
export const nursery = {
  places: { feed: "pet" },
  handlers,
} satisfies Feature;
