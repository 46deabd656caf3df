import type { Flag, Rewards } from "#core/data/wire.ts";
import type { PetsReply, Quality } from "../wire.ts";

export interface PetPhoto {
  id: number;
  species: number;
  quality: Quality;
  /** The points that it gives on the wall. */
  score: number;
}

export interface PetPhotoData extends PetsReply {
  /** What the button does: 1 add, 2 replace, 3 nothing. */
  status: number;
  endRemain: number;
  luckyPet: number;
  luckyPetAdd: number;
  wallPets: PetPhoto[];
  wallLimit: number;
  /** The album. */
  colPets: PetPhoto[];
  score: number;
  /** The score at which the track begins. */
  startScore: number;
  rewardsLevel: number;
  rewardsList: { id: number; needScore: number; rewards: Rewards; got: boolean }[];
  /** The photo that has just moved onto the wall, and the one that it has pushed into the album. */
  upId?: number;
  downId?: number;
  petcollectDot: Flag;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pet/collect/show": { reply: PetPhotoData };
    "/pet/collect/put-on-wall": { reply: PetPhotoData };
    "/pet/collect/got-rewards": { params: { id: number }; reply: PetPhotoData };
  }
}
