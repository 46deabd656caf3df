import type { TextKey } from "../../core/texts.ts";

/** A list offers `offered` players: wanted ones and enemies first, then some of the `neighbours` closest in prestige. */
export const targets = {
  offered: 5,
  wanted: 2,
  enemies: 2,
  neighbours: 20,
  /** How likely a friend or guild member has a place, whose prestige differs by this factor at most. */
  companion: 0.4,
  alike: 2,
};

/** What an attack can do; it tries them in a random order. */
export const attackKinds = ["fire", "leak", "rubbish"] as const;

/** Gold is given in rolls, for a bet of 1. It grows by the share `prey` for each town on the list with less prestige. */
export const attack = { caught: 0.2, goldRolls: 2.5, prey: 0.1 };

export const advert = {
  stopped: 0.2,
  /** What each special visitor spends on arrival. */
  goldRolls: 1,
  mostKinds: 2,
  mostOfKind: 2,
  /** At most this many of one kind are shown leaving the boat, however high the bet. */
  mostShown: 5,
  /** `id` is the visitor's look on the island. */
  visitors: [
    { id: 11, name: "ad_visitor11" },
    { id: 12, name: "ad_visitor12" },
    { id: 13, name: "ad_visitor13" },
    { id: 14, name: "ad_visitor14" },
  ] satisfies { id: number; name: TextKey }[],
};

/** The help panel of the enemy list quotes these numbers. */
export const hostility = { ad: 2, attack: 3, steal: 5, listed: 100 };
/** Every `followMinutes`, a townsperson of the guild may make one of the troubles; most, but not all of them in the end. */
export const warrant = { hours: 24, troubles: 8, followMinutes: 10, followChance: 0.04 };

/** How many incidents are kept for the details of notices. */
export const keptIncidents = 50;

/** How many raids are simulated for an absence. */
export const mischiefWhileAway = 2;
