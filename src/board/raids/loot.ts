import { ViewManager } from "#core/flows/ViewManager.ts";
import { rewardPlace } from "#core/kit/rewards/rewardPlace.ts";
import { Const } from "#core/state/Const.ts";
import { formatNum, formatNumExp } from "#core/utils/numbers.ts";
import { stage } from "#engine";

const coins = 40;

/** With all its digits, unless it is too long for that. */
export const formatLoot = (gold: number) => (gold > 10_000_000 ? formatNum(gold) : formatNumExp(gold));

/** Coins fly from the middle of the screen to the gold counter. */
export function flyLoot() {
  ViewManager._ins.showFlyEffect(Const.urlSpineGold, coins, stage.centre, rewardPlace("gold"));
}
