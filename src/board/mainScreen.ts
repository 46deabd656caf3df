import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openWithReply } from "#core/view/openView.ts";
import { diceRoll } from "./diceRoll.ts";
import { DiceProxy } from "./model/DiceProxy.ts";

export const entries: Feature["entries"] = [
  {
    name: "m_wanted",
    place: "menu",
    order: 70,
    icon: "image/main/enemies",
    text: "ui_set_enter6",
    onTap: () => openWithReply(ServerMsg.attack_enemy_rank, ViewType.AttackRankView),
  },
];

/** Opens the board when an event there was left unfinished. */
function takeUp() {
  return new Promise<void>((over) =>
    ViewManager._ins.viewToDice(() => {
      SoundManager._ins.playEffect(SoundType.steal_ht);
      diceRoll.resume();
      const end = () => {
        EventCenter.offEvent(EventConst.EndRollEffectEventFunc, end, diceRoll);
        over();
      };
      if (diceRoll.stage === "rest") over();
      else EventCenter.onEvent(EventConst.EndRollEffectEventFunc, end, diceRoll);
    }),
  );
}

export const greetings: Feature["greetings"] = [
  { order: 50, show: () => DiceProxy.pendingEvent() !== undefined && takeUp() },
];
