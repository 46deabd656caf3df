/*
 * Maps the names of server pushes to their effects: one passes ranking news on as two events, the
 * other lights the pass's dot in the login data.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";

export const pushes: Feature["pushes"] = {
  limitRank: {
    content: "numbers",
    // The dot becomes a boolean, while the place goes on as it came.
    run: ([dot, place]) => {
      EventCenter.dispatchEvent(EventConst.RefreshLimitRankOpenBtnRedTip, dot > 0);
      EventCenter.dispatchEvent(EventConst.RefreshLimitRankMainViewRank, place);
    },
  },

  "battlePass:dot": () => DataProxy.light(LoginData, "battlePassDot"),
};
