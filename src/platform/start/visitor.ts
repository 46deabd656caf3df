/*
 * Settles on a guest id, stores it, and then announces the login with an event that carries it.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { platform } from "#core/platform.ts";
import { Const } from "#core/state/Const.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { generateRamStr } from "#core/utils/random.ts";
import { clock, host } from "#engine";

/** Signs in a guest: the same guest account each time on the same device. */
export function twVisitorLogin() {
  const known = platform.getRandomUser();
  // The host's id wins over the stored one. Only when both are missing is one made, from the
  // clock's milliseconds and 12 random characters.
  const id = known || host.storage.getItem("randomUser") || `${Math.floor(clock.now)}${generateRamStr(12)}`;
  host.storage.setItem("randomUser", id);
  if (!known) platform.saveRandomUser(id);
  host.storage.setItem("twLastLoginWay", Const.visitor);
  Global.lastLogin = Const.visitor;
  EventCenter.dispatchEvent(EventConst.TwLoginSuccess, { guest: 1, user: id });
}
