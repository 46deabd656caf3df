import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import type { BattlePlayer, FightReply } from "./wire.ts";

export function localPlayer(): BattlePlayer {
  const { uid, name, headImg, nowAvatarFrame, gender, prestige } = LoginData;
  return { uid, name, headImg, nowAvatarFrame, gender, prestige };
}

/** Plays back a fight outside the league, without search and boxes. Resolves at its end, also when it cannot be shown. */
export const playFight = ({ history, myTeam, enemyTeam, enemyPlayer, success }: FightReply): Promise<void> =>
  openView(ViewType.PetSmashBattleView, {
    history,
    my: myTeam,
    enemy: enemyTeam,
    enemyPlayer,
    success,
    isRecord: true,
    isJumpPvpAni: true,
    isHideReward: true,
  }).closed;
