/*
 * Offers the ways to the community and to customer service, and copies the player's id. Inside a
 * mini-game host there are two more buttons, one of which is covered by a native button of the
 * host. The two code buttons lead to WXJoinGroupView, which picks its picture by the string passed
 * to it. Copying goes through the Android shell or the platform's clipboard, depending on the
 * channel and system.
 */
import { Dialog, Name, TextButton } from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { isMiniGame, isZR } from "#core/utils/channel.ts";
import { compareVersion } from "#core/utils/start.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { type Button, Layout, Sprite, use } from "#engine";
import { HostOverlay } from "../miniGame/HostOverlay.ts";
import { callAndroid, shell } from "../native/shell.ts";
import { platform } from "../platform.ts";
import { settings } from "../settings.ts";

/** The oldest host version that has game clubs. */
const oldestWithClub = "2.0.3";
const size: [number, number] = [440, 96];

/** Links to the players' community and shows the id that customer service asks for. */
export class WXExchangeView extends BaseView {
  /**
   * Set only inside a mini-game host, where render creates the button.
   */
  private clubButton!: Button;

  override render() {
    const isHosted = isMiniGame();
    return (
      <Dialog title="club1" onClose={() => this.close()} spacing={18}>
        <Sprite src="image/dialogs/community" />
        <Layout type="row" align="center" spacing={24} height={80}>
          <Name text="club2" values={{ 1: LoginData.uid }} />
          <TextButton name="BtnCopy" text="club3" isSmall colour="blue" onClick={() => this.onCopyClick()} />
        </Layout>
        {isHosted && (
          // The host's own button lies over this one and handles the tap.
          <TextButton
            name="btn1"
            text="club4"
            colour="orange"
            size={size}
            ref={(button) => (this.clubButton = button)}
            onClick={() => {}}
          />
        )}
        <TextButton name="btn2" text="club5" colour="orange" size={size} onClick={() => this.openGroup("")} />
        {isHosted && (
          <TextButton
            name="btn3"
            text="club6"
            colour="orange"
            size={size}
            onClick={() => platform.api.gameToMiniProgram?.(settings.newsProgram)}
          />
        )}
        <TextButton name="btn4" text="club7" colour="orange" size={size} onClick={() => this.openGroup("player")} />
      </Dialog>
    );
  }

  /**
   * "player" selects the players' group; the empty string falls through to customer service.
   */
  private openGroup(data: string) {
    UIView._ins.showView(ViewType.WXJoinGroupView, undefined, { data });
  }

  override onEffectComplete() {
    // isMiniGame() has to be tested first, as clubButton is unset elsewhere. A host at 2.0.2 stops
    // here and its button does nothing; one at 2.0.3 gets the overlay.
    if (!isMiniGame() || compareVersion(Global.WxSystemInfo.SDKVersion, oldestWithClub) < 0) return;
    this.clubButton.node.addComponent(
      use(HostOverlay, { create: (place) => platform.api.createGameClubButton?.(place) }),
    );
  }

  /**
   * The toast on Android appears at once, since no result of the shell's call is awaited. On the
   * other way, the platform's callbacks choose between success and failure.
   */
  private onCopyClick() {
    const id = String(LoginData.uid);
    if (isZR() && shell.system === "Android") {
      callAndroid("AppActivity", "copyText", id);
      TipSuccess.show(i18n.t("tips26"));
      return;
    }
    const { api } = platform;
    api.setClipboardData(
      id,
      () => api.showToast({ title: i18n.t("club11"), icon: "success", duration: 1500 }),
      () => TipDefeat.show(i18n.t("tips58")),
    );
  }
}
