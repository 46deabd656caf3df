import { EventCenter } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { RequestFailed } from "#core/net/failures.ts";
import type { Reply } from "#core/net/wire.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { refreshData } from "../model/PetSmashProxy.ts";
import type { TaskStep } from "../pass/wire.ts";

/** Gets the tasks that the fight has moved. */
type Over = (tasks?: TaskStep[]) => void;

function claimUnseen(over: Over) {
  claim(
    ServerMsg.pet_fight_got_success_rewards,
    {},
    {
      style: ComRewardType.comReward3,
      onReply: (reply) => {
        refreshData(reply);
        EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
      },
      onShown: (reply) => over(reply.battlePassTaskAnimation),
      onFail: () => over(),
    },
  );
}

function showFight(reply: Reply<"/pet-fight/match">, isSkipped: boolean, over: Over) {
  const win = Number(reply.success) === 1;
  const next = () => (isSkipped && win ? claimUnseen(over) : over(reply.battlePassTaskAnimation));
  const calls = { closeCall: next, failCall: next };
  if (isSkipped) {
    const data = { win, isRecord: true, isHideReward: true };
    UIView._ins.showView(ViewType.PetSmashBattleEndView, LayerType.uiLayer, { data, ...calls });
  } else UIView._ins.showView(ViewType.PetSmashBattleView, LayerType.uiLayer, { data: reply, ...calls });
}

/** Asks for a league fight and shows it, or only its result. Resolves at its end with the tasks that it has moved. */
export const startFight = (isSkipped: boolean) =>
  new Promise<TaskStep[]>((resolve, reject) => {
    const onReply = (reply: Reply<"/pet-fight/match">) => {
      showFight(reply, isSkipped, (tasks = []) => resolve(tasks));
      refreshData(reply);
    };
    submit(ServerMsg.pet_fight_match, {}, { onReply, onFail: (code) => reject(new RequestFailed(code)) });
  });
