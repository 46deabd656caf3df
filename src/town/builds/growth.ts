import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { Node } from "#engine";
import type { Growth } from "../wire.ts";

/** Stores the costs and gains of a building step, except the prestige. */
export function takeGrowth(reply: Growth) {
  const { addRank, addSpeed, addSpeedRank } = reply;
  Global.addRank += addRank;
  Object.assign(LoginData, { addSpeed, addSpeedRank });
  if (reply.dailyRemain) LoginData.dailyRemain = reply.dailyRemain;
  DataProxy.refreshCoinsData(reply, true);
  DataProxy.refreshSpeed(reply, true);
}

/** Stores the new prestige, which flies to its counter from the `promised` node. */
export function takePrestige(reply: Growth, promised?: Node) {
  const { prestige } = reply;
  if (prestige <= LoginData.prestige) return;
  DataProxy.refreshPrestige(reply);
  if (promised?.activeInTree) {
    SoundManager._ins.playEffect(SoundType.got_prestige);
    ViewManager._ins.showPrestigeAction(promised, { scale: 1.5, hasSound: true, argument: prestige });
  } else EventCenter.dispatchEvent(EventConst.RefreshPrestige, prestige);
}

/** Shows how many ranking places the player has gained by building. */
export function tellRank() {
  if (Global.addRank > 0) ViewManager._ins.showRankUp();
}
