import type { Head, Rewards } from "#core/data/wire.ts";
import type { PetsReply } from "../wire.ts";

export interface PetRollSlot {
  id: number;
  /** Its first key is the prize; a pet is "pet_adult", optionally followed by "_" grade and "_" species. */
  rewards?: Rewards;
  /** The chance, from 0 to 1. */
  pro: number;
}

export interface PetRollShowReply extends PetsReply {
  list: PetRollSlot[];
  /** The coins for each invited player. */
  invitePetCoin: number;
}

export interface PetRollInvites extends PetsReply {
  petRollInvite: (Head & { got: boolean })[];
  /** How many may still be collected today. */
  inviteRemain: number;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pet/roll/show": { reply: PetRollShowReply };
    "/pet/roll/roll": { params: { bet: number }; reply: PetsReply & { rollId: number; trainDot?: number } };
    "/pet/roll/show-invite": { reply: PetRollInvites };
    "/pet/roll/got-invite-rewards": { params: { fid: number }; reply: PetRollInvites };
  }
}
