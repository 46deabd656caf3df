/*
 * Splits the iOS setting at "@" into group and key, passes the Android one whole, and shows a
 * toast if the platform declines.
 */
import { platform } from "../../platform.ts";
import { LoginData } from "../../state/LoginData.ts";
import { i18n } from "../../text/i18n.ts";
import { TipDefeat } from "./TipDefeat.tsx";

/** Opens the players' group in the host. */
export function joinQQGroup() {
  const { qq_ios, qq_android } = LoginData.envConf;
  const [group = "", key = ""] = qq_ios.split("@");
  if (!platform.joinQQGroup({ group, key }, qq_android)) TipDefeat.show(i18n.t("tips42"));
}
