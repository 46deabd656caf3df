import type { Decoration } from "#town/wire.ts";
import type { TextKey } from "../core/texts.ts";

interface Facility {
  /** By kind on every island: 101 bench, 102 toilet, 105 coin machine, 106 lights, 108 statue. */
  id: number;
  name: TextKey;
  /** How many shops must stand before it, and what it costs. */
  needBuild: number;
  gold: number;
}

export const facilities: Facility[] = [
  { id: 101, name: "island1_public1", needBuild: 1, gold: 5_000 },
  { id: 102, name: "island1_public2", needBuild: 2, gold: 10_000 },
  { id: 105, name: "island1_public5", needBuild: 3, gold: 20_000 },
  { id: 106, name: "island1_public6", needBuild: 4, gold: 40_000 },
  { id: 108, name: "island1_public8", needBuild: 5, gold: 80_000 },
];

/** The first thing that a new mayor has to do. */
export const firstTask: Decoration & { name: TextKey } = {
  id: 1,
  type: 1,
  name: "island1_build1_1",
  costType: "gold",
  costNum: 1_000,
  prestige: 2,
};

/** A day of the town: it lasts an hour, and is bright between the other two. */
export const dayClock = { conf: 3600, begin: 1050, end: 2850 };

/** Strengths of the advert buffs, in percent. */
export const videoBuffNum = { gold1: 70, gold2: 60, output: 2, serverTime: 50, visitor1: 50, visitor2: 20 };
