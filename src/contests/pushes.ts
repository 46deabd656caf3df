import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";

export const pushes: Feature["pushes"] = {
  limitRank: ([dot, place]) => {
    EventCenter.dispatchEvent(EventConst.RefreshLimitRankOpenBtnRedTip, dot > 0);
    EventCenter.dispatchEvent(EventConst.RefreshLimitRankMainViewRank, place);
  },
};
