import type { Rewards } from "#core/data/wire.ts";
import type { TextKey } from "../../core/texts.ts";

/** A list offers `offered` players: wanted ones and enemies first, then some of the `neighbours` closest in prestige. */
export const targets = { offered: 5, wanted: 2, enemies: 2, neighbours: 20 };

/** Gold is given in rolls, for a bet of 1. */
export const attack = { caught: 0.2, goldRolls: 3 };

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

export const safes = {
  caught: 0.15,
  /** What all four hold together. */
  goldRolls: 6,
  /** How that may be split among them. One is always empty: a perfect robbery leaves that one shut. */
  splits: [
    [0.5, 0.3, 0.2, 0],
    [0.4, 0.35, 0.25, 0],
    [0.6, 0.25, 0.15, 0],
  ],
  keys: 3,
  /** The victim loses at most this share of what lies in their tills. */
  tillShare: 0.2,
};

/** The help panel of the enemy list quotes these numbers. */
export const hostility = { ad: 2, attack: 3, steal: 5, listed: 100 };
export const warrant = { hours: 24, troubles: 8 };

/** How many incidents are kept for the details of notices. */
export const keptIncidents = 50;

/** How many raids are simulated for an absence. */
export const mischiefWhileAway = 2;

export const redBags = {
  candidates: 6,
  friends: 3,
  guildMembers: 2,
  /** Unopened bags that a player can hold; a further one is added to the last. */
  kept: 30,
  /** For a bet of 1. Sender and receiver get the same. */
  contents: [{ energy: 3 }, { diamond: 4 }, { petFood: 40 }] as Rewards[],
  /** How often a townsperson sends one, until `most` are waiting. */
  fromTownspeople: { minutes: 120, whileAway: 2, mostWaiting: 3 },
};
