/*
 * Draws a button with a dot that leads to `ShareToFriendView`, but asks the host for its
 * permission first.
 */
import { Dot, HudButton } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { Component, Node } from "#engine";
import { platform } from "#platform/platform.ts";

const scope = "scope.WxFriendInteraction";

/** Opens the sharing with single friends, once the host permits it. */
export class ShareToFriendGate extends Component {
  private dot!: Dot;

  override render() {
    return (
      <Node size={[110, 122]}>
        <HudButton name="BtnShare" icon="image/main/invite" text="ui_share12" onClick={() => this.ask()} />
        <Dot ref={(dot) => (this.dot = dot)} count x={34} y={44} />
      </Node>
    );
  }

  /**
   * The setting has three states. True opens the view at once, false means an earlier refusal and
   * offers the host's settings, and a missing value asks for the permission and opens the view
   * through the callback.
   */
  private ask() {
    const { api } = platform;
    const open = () => {
      // The host answers later, when this gate may be gone; the view opens all the same.
      if (this.isValid) this.dot.count = false;
      openView(ViewType.ShareToFriendView);
    };
    const modal = {
      title: i18n.t("ui_share7"),
      content: i18n.t("ui_share8"),
      confirmText: i18n.t("ui_share9"),
      cancelText: i18n.t("ui_main10"),
    };
    api.getSetting?.(({ authSetting }) => {
      if (authSetting[scope]) open();
      else if (authSetting[scope] === false) api.showModal({ ...modal, onConfirm: () => api.openSetting?.() });
      else api.authorize?.(scope, open);
    });
  }
}
