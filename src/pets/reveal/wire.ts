import type { Rewards } from "#core/data/wire.ts";
import type { PetAdultData, PetData, RevealSteps, SoldPet } from "../wire.ts";

/** A new adult, and the pet that had to make room for it. */
export interface PetArrival extends RevealSteps {
  addAdult: PetAdultData;
  delAdult: SoldPet | null;
  /** What the release of `delAdult` gave. */
  rewards: Rewards;
}

export interface PetRevealData extends PetData, Partial<Omit<PetArrival, "addAdult">> {
  qualityLvl?: number;
  /** The player's prestige with this pet. */
  prestige?: number;
  isStartBusiness?: boolean;
  /** A training result: shown at once, without the score bar. */
  isUR?: boolean;
  /** The player has skipped the box animation, which skips the reveal's too. */
  jumpAni?: boolean;
}
