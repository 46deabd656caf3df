import { DataProxy } from "#core/data/DataProxy.ts";
import { Global } from "#core/data/Global.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewManager } from "#core/view/ViewManager.ts";
import type { Node } from "#engine";
import type { Growth } from "../wire.ts";

/** Takes what a step of building has cost and brought, but for the prestige. */
export function takeGrowth(reply: Growth) {
  const { addRank, addSpeed, addSpeedRank } = reply;
  Global.addRank += addRank;
  Object.assign(LoginData, { addSpeed, addSpeedRank });
  if (reply.dailyRemain) LoginData.dailyRemain = reply.dailyRemain;
  DataProxy.refreshCoinsData(reply, true);
  DataProxy.refreshSpeed(reply, true);
}

/** Takes new prestige, which flies to its counter from where the player saw it promised. */
export function takePrestige(reply: Growth, promised?: Node) {
  const { prestige } = reply;
  if (prestige <= LoginData.prestige) return;
  DataProxy.refreshPrestige(reply);
  if (promised?.activeInTree) {
    SoundManager._ins.playEffect(SoundType.got_prestige);
    ViewManager._ins.showPrestigeAction(promised, { scale: 1.5, hasSound: true, argument: prestige });
  } else EventCenter.dispatchEvent(EventConst.RefreshPrestige, prestige);
}

/** Tells how many places all that building has brought the player in the ranking. */
export function tellRank() {
  if (Global.addRank > 0) ViewManager._ins.showRankUp();
}
