import type { Rewards } from "#core/data/wire.ts";
import type { PetChildData } from "#pets/wire.ts";

export const beds = 3;

/** What a mail brings, which cannot hold a pet. */
export const insteadOfChild: Rewards = { petBoxKey2: 1 };

/** One step of raising a child, and the seconds to wait before it. */
export type Care = Pick<PetChildData, "action" | "costType" | "costNum"> & { wait: number };

export const upbringings = {
  /** The guide's puppy: free, and without waiting. */
  first: [
    { action: 1, costType: "petFood", costNum: 0, wait: 0 },
    { action: 4, costType: "petToy", costNum: 0, wait: 0 },
  ],
  /** The food adds up to 270, from which the client offers to feed all at once. */
  usual: [
    { action: 1, costType: "petFood", costNum: 60, wait: 0 },
    { action: 4, costType: "petToy", costNum: 1, wait: 60 },
    { action: 2, costType: "petFood", costNum: 90, wait: 180 },
    { action: 3, costType: "petFood", costNum: 0, wait: 300 },
    { action: 2, costType: "petFood", costNum: 120, wait: 600 },
  ],
} satisfies Record<string, Care[]>;

/** The puppy that waits in every new player's nursery. */
export const firstPuppy = { species: 10020, quality: "R" } as const;

/** The dog that joins when the first puppy has grown up. */
export const firstPartner = { species: 10040, quality: "N" } as const;
