import type { IslandBuild, Rewards } from "#core/data/wire.ts";
import type { PetsReply, RecycleBinData } from "../wire.ts";

/** One level, ten, or all that the grade allows. */
export const levelSteps = [1, 10, -1] as const;

/** `islandBuilds` comes when the pet has left a shop of the current island. */
export type RefundReply = PetsReply & { rewards: Rewards; islandBuilds?: IslandBuild[] };

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pet/upgrade": { params: { petId: number; bet: number }; reply: PetsReply };
    "/pet/lock": { params: { petId: number; lock: number }; reply: PetsReply };
    "/pet/rename": { params: { petId: number; name: string } };
    "/pet/reset": { params: { petId: number }; reply: RefundReply };
    "/pet/sell": { params: { petId: number }; reply: RefundReply & RecycleBinData };
    "/pet/put-in-trask-can": { params: { id: number }; reply: PetsReply & { islandBuilds?: IslandBuild[] } };
    "/pet/take-out-from-trask-can": { params: { id: number }; reply: PetsReply & RecycleBinData };
    "/pet/unlock-trash-can": { reply: PetsReply & RecycleBinData };
  }
}
