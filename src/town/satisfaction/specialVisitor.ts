import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { takeBoosts } from "../boosts/takeBoosts.ts";
import { islandData, refreshIslandData } from "../model/IslandProxy.ts";
import { GuestStatus } from "../rules/statuses.ts";

/** The special visitors' looks are numbered after this one. */
const lastPlainLook = 10;

/** Re-reads the special visitor's state. One who is on the way comes by boat; one who has arrived has filled the tills. */
export function rereadSpecialVisitor() {
  const { islandIdx: islandId } = islandData;
  HttpServer._ins.postReq(ServerMsg.island_visitor_got_reward, { islandId }, (reply) => {
    if (islandData.islandIdx !== islandId) return;
    const { status, arriveId } = reply.specialVisitor;
    const isNews = status !== islandData.specialVisitor.status;
    refreshIslandData(reply);
    EventCenter.dispatchEvent(EventConst.RefreshSatisfaction);
    if (isNews && status === GuestStatus.onTheWay) {
      EventCenter.dispatchEvent(EventConst.IslandRoleCreate, [[[arriveId, lastPlainLook + arriveId]]]);
    }
    if (isNews && status === GuestStatus.arrived)
      HttpServer._ins.getReq(ServerMsg.show_speed, { islandId }, takeBoosts);
  });
}
