import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { refreshData, smash } from "../model/season.ts";

/** The league's season pass, and the tasks that give points for it. */
export const leaguePass: Feature = {
  name: "leaguePass",
  dots: {
    petSmashDailyTask: () => Boolean(smash.Data.battlePassTaskDot[0]),
    petSmashSeasonTask: () => Boolean(smash.Data.battlePassTaskDot[1]),
    petSmashTask: () => smash.Data.battlePassTaskDot.some(Boolean),
  },
  pushes: {
    /** A task is done. */
    "petFight:bpTask": {
      content: { nowVal: "number", taskVal: "number" },
      run: (task) => {
        EventCenter.dispatchEvent(EventConst.PetSmashShowTaskTip, task);
        HttpServer._ins.getReq(ServerMsg.pet_fight_battle_pass_show, {}, (reply) => {
          refreshData(reply);
          EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
        });
      },
    },
  },
};
