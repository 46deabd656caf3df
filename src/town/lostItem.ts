/*
 * Asks the server for the lost-item quest, stores it in the shared island data and then calls
 * back.
 */
import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { islandData } from "./model/IslandProxy.ts";

/** Fetches what a visitor has lost. */
export function showLostItem(done: () => void) {
  HttpServer._ins.getReq(ServerMsg.lost_item_show, {}, ({ lostItem }) => {
    islandData.lostItem = lostItem;
    done();
  });
}
