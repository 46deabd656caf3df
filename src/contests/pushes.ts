import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";

export const pushes: Feature["pushes"] = {
  limitRank: {
    content: "numbers",
    run: ([dot, place]) => {
      EventCenter.dispatchEvent(EventConst.RefreshLimitRankOpenBtnRedTip, dot > 0);
      EventCenter.dispatchEvent(EventConst.RefreshLimitRankMainViewRank, place);
    },
  },

  "battlePass:dot": () => DataProxy.light(LoginData, "battlePassDot"),
};
