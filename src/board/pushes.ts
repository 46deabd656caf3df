import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";

export const pushes: Feature["pushes"] = {
  /** Somebody in the guild has filled a box of the fruit order. */
  "guild:helpFruit": () =>
    HttpServer._ins.getReq(ServerMsg.fruit_show, {}, ({ fruit }) => {
      if (LoginData.qipanInfo) LoginData.qipanInfo.fruit = fruit;
      EventCenter.dispatchEvent(EventConst.RefreshFruitOrderBoxs);
    }),
};
