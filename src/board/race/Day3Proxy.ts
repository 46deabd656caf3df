import type { Day3, Rewards } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { send } from "#core/flows/send.ts";
import { ask } from "#core/net/ask.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { QipanInfoData } from "../model/DiceProxy.ts";

export const trophyIcon = "image/day3/trophy";

export const isRaceRunning = () => QipanInfoData.day3.endRemain > 0;

/** Whether a race is over and its reward for the rank not yet claimed. */
export const isRankRewardWaiting = () => !isRaceRunning() && Boolean(QipanInfoData.day3.rankRewards);

/** Stores a race that the server has told, and redraws what shows it. A damaged reply may lack it. */
export function takeRace(day3: Day3 | undefined) {
  if (day3) QipanInfoData.day3 = day3;
  EventCenter.dispatchEvent(EventConst.ActivityDay3Refresh);
}

/** Whether a reward of the running race is reached and not yet claimed. */
export const isTierReached = ({ star, needStar, endRemain } = QipanInfoData.day3) => endRemain > 0 && star >= needStar;

/** Stores the race of a move or a raid, and notes what the end of the roll has to show. */
export function dealActivityDay3(day3: Day3 | null | undefined) {
  if (!day3) return;
  const before = QipanInfoData.day3;
  // A tier may be left over from a fly that was interrupted, or whose claim failed.
  Global.day3GetStar ||= before.star !== day3.star || isTierReached(day3);
  if (before.endRemain < 1 && day3.endRemain > 0) {
    Global.day3Open = true;
    // The race button opens without the first stars: they are still to fly there.
    takeRace({ ...day3, star: 0 });
  }
  QipanInfoData.day3 = day3;
}

/** Opens the ranking, the rank reward or the rules, whichever is due. */
export async function openRace() {
  if (isRaceRunning() || isRankRewardWaiting()) {
    const reply = await ask("/activity-day3/show", {});
    takeRace(reply.day3);
    if (isRankRewardWaiting()) return void openView(ViewType.Day3RewardView);
    if (isRaceRunning()) return void openView(ViewType.Day3View, reply);
  }
  openView(ViewType.Day3RulesView);
}

/** Claims the current tier and adds its rewards to `rewardList`. Returns whether that has worked. */
export async function getRewards(rewardList: Rewards) {
  const reply = await send("/activity-day3/got-reward", {}, { quiet: true }).catch(() => null);
  if (!reply) return false;
  QipanInfoData.day3 = reply.day3 ?? QipanInfoData.day3;
  for (const [key, count] of Object.entries(reply.rewards)) rewardList[key] = (rewardList[key] ?? 0) + count;
  return true;
}
