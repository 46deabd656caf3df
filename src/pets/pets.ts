/*
 * Hands the pet list and dot of a reply to `DataProxy`, each only if present, and announces a dot
 * that has come.
 */
import { DataProxy } from "#core/data/DataProxy.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { PetsReply } from "./wire.ts";

/** Takes what a reply tells of the pets. */
export function takePets({ adultList, petDot }: PetsReply) {
  if (adultList) DataProxy.dealLoginData({ adultList });
  if (!petDot) return;
  DataProxy.dealLoginData({ petDot });
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}
