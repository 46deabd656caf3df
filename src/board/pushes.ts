import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { QipanInfoData } from "./model/DiceProxy.ts";

export const pushes: Feature["pushes"] = {
  /** Somebody in the guild has filled a box of the fruit order. */
  "guild:helpFruit": () =>
    HttpServer._ins.getReq(ServerMsg.fruit_show, {}, ({ fruit }) => {
      QipanInfoData.fruit = fruit;
      EventCenter.dispatchEvent(EventConst.RefreshFruitOrderBoxs);
    }),
};
