import type { Growth } from "#town/wire.ts";
import type { Visit } from "../core/visit.ts";
import type { Person } from "../people/feature.ts";
import { speedOf } from "./income.ts";

/** How many of the townspeople somebody has overtaken. */
const overtaken = ({ world }: Visit, what: (person: Person) => number, before: number, now: number) =>
  world.townspeople.filter((person) => what(person) >= before && what(person) < now).length;

/** Lets something be built, and tells with its reply what the town has gained by it. */
export function grow<T extends object>(visit: Visit, build: () => T): T & Growth {
  const { town, bag } = visit.player;
  const measure = () => ({ speed: speedOf(town, visit.now), prestige: bag.prestige ?? 0 });
  const before = measure();
  const reply = build();
  const { speed, prestige } = measure();
  return {
    ...reply,
    gold: bag.gold ?? 0,
    wood: bag.wood ?? 0,
    prestige,
    addRank: overtaken(visit, (person) => person.prestige, before.prestige, prestige),
    speed,
    addSpeed: speed - before.speed,
    addSpeedRank: overtaken(visit, (person) => person.speed, before.speed, speed),
  };
}
