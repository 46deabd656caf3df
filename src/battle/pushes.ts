import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";

export const pushes: Feature["pushes"] = {
  "petFight:dot": () => DataProxy.light(LoginData.activity.petFight, "dot"),
  /** A task of the battle pass is done. */
  "petFight:bpTask": {
    content: {},
    run: (task) => {
      EventCenter.dispatchEvent(EventConst.PetSmashShowTaskTip, task);
      HttpServer._ins.getReq(ServerMsg.pet_fight_battle_pass_show, {}, ({ dot }) => {
        const { petFight } = LoginData.activity;
        if (petFight) petFight.dot = dot;
        EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
      });
    },
  },
};
