import { Component, RichText } from "#engine";
import { platform } from "../../platform.ts";
import { LoginData } from "../../state/LoginData.ts";
import { i18n } from "../../text/i18n.ts";
import { TipDefeat } from "../../view/toasts/TipDefeat.tsx";

/** Enables the links that notices and mails may hold: `<RichText string={…} components={[use(RichTextClick)]} />`. */
export class RichTextClick extends Component {
  override onLoad() {
    const text = this.getComponent(RichText);
    if (text) text.handlers = { ...text.handlers, joinQQGroup };
  }
}

/** Opens the players' group in the host. */
function joinQQGroup() {
  const { qq_ios, qq_android } = LoginData.envConf;
  const [group = "", key = ""] = qq_ios.split("@");
  if (!platform.joinQQGroup({ group, key }, qq_android)) TipDefeat.show(i18n.t("tips42"));
}
