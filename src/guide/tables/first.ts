import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { UIView } from "#core/view/UIView.tsx";
import { auto, type GuideTables, manual, noFinger, pictured, says, talk, tap, undimmed } from "./steps.ts";
import { at } from "./targets.ts";

const firstRow = at("BuildCreateView", "offlie_btn");
const firstShop = () => ComponentManager._ins.IslandComponent?.nodeMaps.get("mainBuild1");
/** After a restart the camera is on the next building site. */
function lookAtFirstShop() {
  const shop = firstShop();
  if (shop) EventCenter.dispatchEvent(EventConst.IslandFocusBuild, shop.toWorld());
}

/** The tap that ended the talk may have hit a reward instead of the pop-up's background. */
const closeRewards = () => UIView._ins.destroyView(ViewType.ComReward2);

/** From the opening to the first upgrades, in the order of `GuideFirstStep`. */
export const firstGuide: GuideTables = {
  [GuideEventType.GuideFirst]: [
    talk("guide_1_1"),
    talk("guide_1_2"),
    tap(at("InvestView", "BtnGotReward"), manual, undimmed),
    tap(at("ComReward2", "bgMask"), says("guide_1_3"), undimmed, noFinger, auto, {
      spares: at("ComReward2", "PrizePlate"),
    }),
    tap(at("MainButton", "menu_btn_build"), { onShow: closeRewards }),
    tap(firstRow, undimmed),
    tap(firstRow, undimmed),
    talk("guide_1_4", auto),
    tap(firstRow, undimmed),
    talk("guide_1_5", auto),
    tap(at("BuildCreateView", "GetRewardBtn"), pictured(at("BuildCreateView", "Shine"))),
    talk("guide_1_6"),
    talk("guide_1_7", auto),
    tap(firstShop, manual, noFinger, { onShow: lookAtFirstShop }),
    talk("guide_1_8", auto),
    tap(at("BuildLevelUpView", "BtnUpgrade"), manual, auto),
    talk("guide_1_9", auto),
    tap(at("BuildLevelUpView", "BtnClose")),
  ],
};
