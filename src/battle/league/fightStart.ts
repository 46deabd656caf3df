import { EventCenter } from "#core/EventCenter.ts";
import { send } from "#core/flows/send.ts";
import { ComRewardType, ViewManager } from "#core/flows/ViewManager.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { refreshData } from "../model/PetSmashProxy.ts";
import type { TaskStep } from "../pass/wire.ts";

/** Asks for a league fight and shows it, or only its result. Resolves at its end with the tasks that it has moved. */
export async function startFight(isSkipped: boolean): Promise<TaskStep[]> {
  const reply = await send(ServerMsg.pet_fight_match, {});
  refreshData(reply);
  const win = Number(reply.success) === 1;
  if (isSkipped) await openView(ViewType.PetSmashBattleEndView, { win, isRecord: true, isHideReward: true }).closed;
  else await openView(ViewType.PetSmashBattleView, reply).closed;
  return (isSkipped && win ? await claimUnseen() : reply.battlePassTaskAnimation) ?? [];
}

/** The rewards of a fight whose end has not offered them. */
async function claimUnseen() {
  const reply = await send(ServerMsg.pet_fight_got_success_rewards, {}).catch(() => null);
  if (!reply) return;
  refreshData(reply);
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  await new Promise<void>((shown) => ViewManager._ins.showGotReward(reply, shown, ComRewardType.comReward3));
  return reply.battlePassTaskAnimation;
}
