import type { Flag, Head } from "#core/data/wire.ts";
import type { PetArrival } from "../reveal/wire.ts";
import type { PetsReply } from "../wire.ts";

export interface PetBoostSupporter extends Head {
  /** The fraction that it adds to the pedigree. */
  add: number;
  isNew: boolean;
}

export interface PetBoostData {
  list: PetBoostSupporter[];
  needCnt: number;
  /** Today's pet has been collected. */
  finish: boolean;
  pet?: { pedigree: [now: number, highest: number] };
  species: number;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pet/boost/show": { reply: PetBoostData };
    "/pet/boost/got": { reply: PetsReply & PetArrival & { loginDot?: Flag[] } };
  }
}
