import { showRewards } from "#core/flows/rewards/showRewards.ts";
import { send } from "#core/flows/send.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { claimWinnings } from "../fight/winnings.ts";
import { refreshData } from "../model/season.ts";
import { getPlayerTeamData } from "../model/team.ts";
import type { TaskStep } from "../pass/wire.ts";

/** Asks for a league fight and shows it, or only its result. Resolves at its end with the tasks that it has moved. */
export async function startFight(isSkipped: boolean): Promise<TaskStep[]> {
  const reply = await send("/pet-fight/match", {});
  refreshData(reply);
  const win = Number(reply.success) === 1;
  const { my = getPlayerTeamData(), enemy } = reply;
  const result = { win, isRecord: true, isHideReward: true, isStronger: my.score > enemy.score };
  if (isSkipped) await openView(ViewType.PetSmashBattleEndView, result).closed;
  else await openView(ViewType.PetSmashBattleView, reply).closed;
  return (isSkipped && win ? await claimUnseen() : reply.battlePassTaskAnimation) ?? [];
}

/** The rewards of a fight whose end has not offered them. If this fails, they wait in the league. */
async function claimUnseen() {
  const reply = await claimWinnings().catch(() => null);
  if (!reply) return;
  await showRewards(reply, ComRewardType.comReward3);
  return reply.battlePassTaskAnimation;
}
