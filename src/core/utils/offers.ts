import { Global } from "../data/Global.ts";
import { LoginData } from "../data/LoginData.ts";
import { services } from "../plugins.ts";

/** Shows the building pack once after it was unlocked, when the player comes back from building. */
export function buildPackShow() {
  const pack = LoginData.paid?.limitGift?.buildPack;
  if (!Global.buildPackShow || !pack || pack.endRemain <= 0) return;
  Global.buildPackShow = false;
  services.showLimitBuildPackGiftAlert?.();
}
