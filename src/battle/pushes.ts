/*
 * Handles the server's pushes for pet fights. One lights the activity's dot; the other shows a tip
 * for the task and reads the battle pass again.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { refreshData, smash } from "./model/season.ts";

export const pushes: Feature["pushes"] = {
  "petFight:dot": () => {
    // The dot is held both here and in the login record, so both are set.
    smash.Data.dot = 1;
    DataProxy.light(LoginData.activity.petFight, "dot");
  },
  /** A task of the battle pass is done. */
  "petFight:bpTask": {
    content: { nowVal: "number", taskVal: "number" },
    run: (task) => {
      EventCenter.dispatchEvent(EventConst.PetSmashShowTaskTip, task);
      // Red points are refreshed only after the merge, since they would otherwise be worked out
      // from the old record. The tip doesn't wait for this.
      HttpServer._ins.getReq(ServerMsg.pet_fight_battle_pass_show, {}, (reply) => {
        refreshData(reply);
        EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
      });
    },
  },
};
