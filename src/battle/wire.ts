import type { Flag, TimedEvent } from "#core/data/wire.ts";
import type { PropertyName } from "./fight/wire.ts";
import type { PetLineup } from "./league/wire.ts";

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    /** By nature: what it adds to a pet's abilities, as fractions. */
    natureAddConfig: Record<number, Partial<Record<PropertyName, number>>>;
    /** By nature: which abilities of a team it raises, and how much by the number of such pets. */
    teamNatureAddConfig: Record<number, { type: PropertyName[]; add: Record<number, number> }>;
    /** The picker also opens from the town, before the league has been fetched. */
    petFightTeam: PetLineup;
    /** The league's tickets. */
    petTicket: number;
  }

  interface Activities {
    petFight?: TimedEvent & { unlock: Flag; unlockNeedPet: number };
    petPeak?: { guessDot: Flag; exchangeDot: Flag; isShow: Flag; statusInfo: object };
  }
}

declare module "#core/net/wire.ts" {
  interface Pushes {
    "petFight:dot": "";
  }
}
