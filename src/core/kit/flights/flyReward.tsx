import { Sprite, tween, type Vec2 } from "#engine";
import { EventCenter } from "../../EventCenter.ts";
import { Const } from "../../state/Const.ts";
import type { RewardEntry } from "../../state/Global.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { showChangeEffect } from "../../utils/nodes.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { UIView } from "../../view/UIView.tsx";
import { rewardPlace } from "../rewards/rewardPlace.ts";
import { flightGroup } from "./flightGroup.tsx";
import { flyCurrency } from "./flyPieces.tsx";
import { popShred } from "./gush.tsx";

/** Currencies burst into pieces; how many depends on how much they are worth. */
const currencies: Record<string, [url: string, pieces: number]> = {
  gold: [Const.urlSpineGold, 20],
  wood: [Const.urlSpineWood, 20],
  diamond: [Const.urlSpineDiamond, 15],
  energy: [Const.urlSpineEnergy, 20],
};

/** These have a counter, but fly to it only in the hopping style. */
const staysPut = (type: string) => type === "prestige" || type.includes("doubleGoldCard");

/** Flies a reward from a point on the stage to its counter. Without a counter on screen nothing flies. */
export function flyReward({ type }: RewardEntry, from: Vec2) {
  const { node, ...place } = rewardPlace(type);
  if (!node || staysPut(type)) {
    // No landing will refresh the counters.
    EventCenter.dispatchEvent(EventConst.RefreshCoins);
    if (type === "energy") EventCenter.dispatchEvent(EventConst.RefreshEnergy);
    if (type === "prestige") EventCenter.dispatchEvent(EventConst.RefreshPrestige);
    return;
  }
  const landed = () => {
    if (node.isValid) showChangeEffect(node);
    if (type.includes("popularizeCoin")) EventCenter.dispatchEvent(EventConst.RefreshPopularizeCoin);
  };
  const currency = currencies[type];
  if (currency) {
    flyCurrency(...currency, from, place, landed);
    return;
  }
  const group = flightGroup("Reward");
  const icon = group.add(<Sprite src={getRewardObj(type).icon} fit={[112, 104]} {...group.toLocal(from)} />);
  const end = group.toLocal(place);
  tween(icon)
    .to(0.33, { ...end, scale: 0.2 }, "sineOut")
    .call(() => {
      group.destroy();
      popShred(end.x, end.y, UIView._ins.layerMap.topLayer);
      landed();
      EventCenter.dispatchEvent(EventConst.RefreshCoins);
    })
    .start();
}
