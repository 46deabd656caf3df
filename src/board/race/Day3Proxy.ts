import type { Rewards } from "#core/data/wire.ts";
import { submit } from "#core/flows/claim.ts";
import { send } from "#core/flows/send.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { QipanInfoData } from "../model/DiceProxy.ts";
import type { Day3MemberRecord } from "./wire.ts";

export const trophyIcon = "image/day3/trophy";

export const isRaceRunning = () => QipanInfoData.day3.endRemain > 0;

/** Whether a race is over and its reward for the rank not yet claimed. */
export const isRankRewardWaiting = () => !isRaceRunning() && Boolean(QipanInfoData.day3.rankRewards);

function readRace(done: (members: Day3MemberRecord[]) => void) {
  submit(
    ServerMsg.activity_day3_show,
    {},
    {
      method: "GET",
      onReply: ({ day3, day3Members }) => {
        QipanInfoData.day3 = day3;
        done(day3Members);
      },
    },
  );
}

/** Opens the ranking, the rank reward or the rules, whichever is due. `onRead` is called when the record is fresh. */
export function openRace(onRead?: () => void) {
  if (!isRaceRunning() && !isRankRewardWaiting()) return openView(ViewType.Day3RulesView);
  readRace((members) => {
    onRead?.();
    if (isRankRewardWaiting()) openView(ViewType.Day3RewardView);
    else openView(ViewType.Day3View, members);
  });
}

/** Closes the ranking and shows the rank reward, unless the player is in one of the given views. */
export function endRace(undisturbed: ViewType[] = []) {
  if (UIView._ins.isShow(ViewType.Day3View)) UIView._ins.destroyView(ViewType.Day3View);
  readRace(() => {
    const isBusy = undisturbed.some((view) => UIView._ins.isShow(view));
    if (isRankRewardWaiting() && !isBusy) openView(ViewType.Day3RewardView);
  });
}

/** Claims the current tier and adds its rewards to `rewardList`. Returns whether that has worked. */
export async function getRewards(rewardList: Rewards) {
  const reply = await send(ServerMsg.activity_day3_got_reward, {}, { quiet: true }).catch(() => null);
  if (!reply) return false;
  QipanInfoData.day3 = reply.day3;
  for (const [key, count] of Object.entries(reply.rewards)) rewardList[key] = (rewardList[key] ?? 0) + count;
  return true;
}
