import type { CoinsReply, RewardsListEntry } from "#core/data/wire.ts";
import type { PetArrival } from "../reveal/wire.ts";
import type { PetAdultData, PetsReply, SoldPet } from "../wire.ts";

export interface PetBoxConfig {
  id: number;
  /** The box's reward key. */
  type: string;
  /** "petBoxKey1" to "petBoxKey3", or "colorStone". */
  costType: string;
  costNum: number;
  /** The colour stones that come with it. */
  colorStone: number;
  /** Its place in the first group; set by the client. */
  index?: number;
}

/** What every box reply carries. Other features' replies with keys lack the rest. */
export interface BoxState extends CoinsReply {
  colorStone?: number;
  /** "free" or "video" when the first box can be opened so. */
  firstStatus?: string;
  /** How often a video has opened it today. */
  videoOpens?: number;
  enterDot?: number;
}

export interface PetBoxShowReply extends BoxState {
  list1: PetBoxConfig[];
  list2: PetBoxConfig[];
  /** For the warning of a full roster; the pet home may not have been open yet. */
  samePetLimit: number;
}

/** `addColorStone` selects the flight of the stones gained: 1, 4, 10 or 40, or 0 for none. */
export type OpenReply = PetsReply & BoxState & { addColorStone: number };

export interface ManyOpenReply extends OpenReply {
  addPetList: (PetAdultData & { uuid: number })[];
  delPetList: (SoldPet & { uuid: number })[];
  /** What the released pets gave. */
  rewardsList: RewardsListEntry[];
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pet-box/show": { reply: PetBoxShowReply };
    "/pet-box/open": { params: { id: number; rewardType?: number }; reply: OpenReply & { rollPets: PetArrival[] } };
    "/pet-box/open-v2": { params: { id: number; openCnt: number }; reply: ManyOpenReply };
  }
}
