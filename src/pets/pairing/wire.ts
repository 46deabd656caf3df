import type { Flag } from "#core/data/wire.ts";
import type { PrivateEvent, PrivatePet } from "#social/chat/wire.ts";
import type { PetChildData, PetsReply } from "../wire.ts";

/** What a step of a pairing with another player has changed. */
export type PairingReply = PetsReply &
  Pick<PrivateEvent, "pet" | "mateStatus" | "privateMsgList"> & {
    addChild?: PetChildData;
    params?: string;
    loginDot?: Flag[];
  };

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pet/mate/by-self": { params: { petId1: number; petId2: number }; reply: PairingReply };
    "/pet/mate/send-msg": { params: { petId: number; msg: string }; reply: PetsReply };
    "/pet/mate/send-private": { params: { petId: number; fid: number; msg: string }; reply: PairingReply };
    /** `postId` comes from the `params` of a post in the world chat. */
    "/pet/mate/pre": { params: { fid: number; postId?: number }; reply: { canMate: number; pet?: PrivatePet } };
    "/pet/mate/confirm-new": { params: { fid: number; petId: number; postId?: number }; reply: PairingReply };
    "/pet/mate/got-child": { params: { fid: number }; reply: PairingReply };
    /** With `fid` it ends the pairing with that player; otherwise it withdraws the offer of `petId`. */
    "/pet/mate/cancel": { params: { petId?: number; fid?: number }; reply: PairingReply };
  }
}
