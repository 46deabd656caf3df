import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { deepClone } from "#core/utils/StaticFunc.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { BattlePlayer, FightReply } from "./wire.ts";

export function localPlayer(): BattlePlayer {
  const { uid, name, headImg, nowAvatarFrame, gender, prestige } = LoginData;
  return { uid, name, headImg, nowAvatarFrame, gender, prestige };
}

/** Plays back a fight outside the league, without search and boxes. `done` is called also when the playback cannot open. */
export function playFight({ history, myTeam, enemyTeam, enemyPlayer, success }: FightReply, done: () => void) {
  const data = {
    ...deepClone({ history, my: myTeam, enemy: enemyTeam, enemyPlayer }),
    success: success === 1,
    isRecord: true,
    isJumpPvpAni: true,
    isHideReward: true,
  };
  UIView._ins.showView(ViewType.PetSmashBattleView, LayerType.uiLayer, { data, closeCall: done, failCall: done });
}
