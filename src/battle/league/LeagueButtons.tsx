/*
 * Lays out the round buttons of the league's main view and holds the ways into the views behind
 * them. Rewards, help and gifts open directly, ranks and history open with a server reply, and the
 * tasks wait for the season pass to be fetched and stored. What the peak button does is left to
 * the caller through `onPeak`. The gift button depends on the `switch` in the paid data, as it
 * stands when the buttons are built.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { HudButton } from "#core/kit/index.ts";
import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import { Node, type NodeProps } from "#engine";
import { mainImage, takeSeason } from "../model/PetSmashProxy.ts";

/** Fetches the season pass, then opens its view or that of its tasks. */
export async function openWithPass(view: typeof ViewType.PetSmashBattlePassView | typeof ViewType.PetSmashTaskView) {
  // The view opens only after the pass is stored. If the request rejects, the error goes to the
  // caller and the view stays closed.
  takeSeason(await ask("/pet-fight/battle-pass-show", {}));
  openView(view);
}

/**
 * The tip is told to hide before the request goes out, so it doesn't wait for the server's answer.
 */
function openTasks() {
  EventCenter.dispatchEvent(EventConst.PetSmashHideTaskTip);
  return openWithPass(ViewType.PetSmashTaskView);
}

const openRanks = () => openWithReply(ServerMsg.pet_fight_rank, ViewType.PetSmashRankView);
export const openHistory = () => openWithReply(ServerMsg.pet_fight_show_history, ViewType.PetSmashHistoryView);

/** The two columns of round buttons beside the grade. */
export const LeagueButtons = ({ onPeak, ...place }: NodeProps & { onPeak: () => void }) => (
  <Node {...place}>
    <HudButton name="BtnRank" icon={mainImage("rank")} text="ui_pets326" x={-305} onClick={openRanks} />
    <HudButton
      name="BtnReward"
      icon={mainImage("reward")}
      text="ui_pets237"
      x={-305}
      y={-135}
      onClick={() => openView(ViewType.PetSmashRewardView)}
    />
    <HudButton
      name="BtnHelp"
      icon={mainImage("rules")}
      text="ui_pets325"
      x={-305}
      y={-270}
      onClick={() => openView(ViewType.PetSmashHelpView)}
    />
    <HudButton
      name="BtnTask"
      icon={mainImage("task")}
      text="ui_pets328"
      dot="petSmashTask"
      x={305}
      onClick={openTasks}
    />
    <HudButton
      name="BtnPeak"
      icon={mainImage("peak")}
      text="ui_pets460"
      dot="petPeak"
      x={305}
      y={-135}
      onClick={onPeak}
    />
    <HudButton
      name="BtnGift"
      icon={mainImage("gift")}
      text="ui_shop220"
      x={305}
      y={-270}
      active={Boolean(LoginData.paid?.switch)}
      onClick={() => openView(ViewType.PetFightGiftView)}
    />
  </Node>
);
