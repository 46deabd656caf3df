/*
 * Does the player's daily round of sign-in, energy, sharing, tasks and mail. Where the server
 * reports progress, the entries that are complete but not yet collected are picked out; elsewhere
 * the ids come from the rule tables and are simply tried. Tasks and flowers go in two passes,
 * finishing first and then collecting against a score that is looked up again.
 */
import { energyWindows } from "../../../server/daily/energy/tables.ts";
import { directShareRewardsBig } from "../../../server/daily/sharing/tables.ts";
import { signCumulativeConfig } from "../../../server/daily/welfare/tables.ts";
import type { Mayor } from "../Mayor.ts";

export function signIn(mayor: Mayor) {
  // A refused sign-in ends the function, so the cumulative rewards are tried only right after a
  // successful one.
  if (!mayor.tries("claim", "/player/sign")) return;
  for (const { id } of signCumulativeConfig) mayor.tries("claim", "/player/got-sign-cumulative-rewards", { id });
}

export function freeEnergy(mayor: Mayor) {
  // The ids sent count from 1, so the window at index 0 is asked for as id 1.
  for (const index of energyWindows.keys()) mayor.tries("claim", "/daily-energy/got", { id: index + 1, rewardType: 0 });
  mayor.watches("/video/add-rewards", { type: "energy" });
}

export const onlineReward = (mayor: Mayor) => void mayor.tries("claim", "/online-reward/got-reward");

export function sharing(mayor: Mayor) {
  if (!mayor.onceToday("sharing")) return;
  mayor.repeats("choice", "/invite/direct-share");
  for (const { id } of directShareRewardsBig) mayor.tries("claim", "/invite/direct-share-big", { id });
}

export function dailyTasks(mayor: Mayor) {
  for (const { id, got, cnt, num } of mayor.look("/daily-task/show").dailyTask.list)
    if (!got && cnt >= num) mayor.tries("tap", "/daily-task/finish", { id });
  // The first reply predates the tasks just finished, so the score has to be fetched again before
  // it is compared with the rewards.
  const { score, rewardList } = mayor.look("/daily-task/show").dailyTask;
  for (const { id, got, needScore } of rewardList)
    if (!got && score >= needScore) mayor.tries("claim", "/daily-task/got-reward", { id });
}

export function flowerWeek(mayor: Mayor) {
  const days = mayor.look("/red-flower/show").taskList.filter(({ unlock }) => unlock);
  for (const { uuid, got, now, need } of days.flatMap(({ list }) => list))
    if (!got && now >= need) mayor.tries("tap", "/red-flower/got-task", { uuid });
  const { redFlowerCoin, flowerRewardsList } = mayor.look("/red-flower/show");
  for (const { id, got, need } of flowerRewardsList)
    if (!got && redFlowerCoin >= need) mayor.tries("claim", "/red-flower/got-rewards", { id });
}

export function mail(mayor: Mayor) {
  for (const { id, isDone } of mayor.player.mail.box) if (!isDone) mayor.tries("choice", "/mail/get", { id });
}
