/*
 * Signs a guest in under a stored or new id, and joins a QQ group through the platform.
 */
import { clock, host } from "#engine";
import { Const } from "../data/Const.ts";
import { Global } from "../data/Global.ts";
import { LoginData } from "../data/LoginData.ts";
import { EventCenter } from "../EventCenter.ts";
import { TipDefeat } from "../kit/toasts/TipDefeat.tsx";
import { platform } from "../platform.ts";
import { EventConst } from "../tables/EventConst.ts";
import { i18n } from "../text/i18n.ts";
import { generateRamStr } from "./random.ts";

/** Signs in a guest: the same guest account each time on the same device. */
export function twVisitorLogin() {
  const known = platform.getRandomUser();
  const id = known || host.storage.getItem("randomUser") || `${Math.floor(clock.now)}${generateRamStr(12)}`;
  // Written back even when found, so the platform's id, which takes precedence, replaces a
  // differing one in storage.
  host.storage.setItem("randomUser", id);
  if (!known) platform.saveRandomUser(id);
  // Set before the event so that its listeners can already read it.
  host.storage.setItem("twLastLoginWay", Const.visitor);
  Global.lastLogin = Const.visitor;
  EventCenter.dispatchEvent(EventConst.TwLoginSuccess, { guest: 1, user: id });
}

export function joinQQGroup() {
  const { qq_ios, qq_android } = LoginData.envConf;
  // "123@abc" gives group 123 and key abc; without an "@" the key is empty.
  const [group = "", key = ""] = qq_ios.split("@");
  if (!platform.joinQQGroup({ group, key }, qq_android)) TipDefeat.show(i18n.t("tips42"));
}
