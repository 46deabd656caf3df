import type { LoginParams, LoginReply } from "#core/data/wire.ts";
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { platform as port } from "#core/platform.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { isTW } from "#core/utils/channel.ts";
import { openView } from "#core/view/openView.ts";
import { Button, clock, host, Node } from "#engine";
import { NumberStatus } from "../dialogs/idCard.ts";
import { UserVerifiedView } from "../dialogs/UserVerifiedView.tsx";
import { mediated } from "../native/connect.ts";
import { gameStart } from "../native/gameStart.ts";
import { callAndroid, reportCreateRole, shell } from "../native/shell.ts";
import { settings } from "../settings.ts";
import { chechUpdate } from "../update/chechUpdate.ts";
import { explainAge } from "./explainAge.ts";
import { Loading } from "./Loading.ts";
import { credentialForm, findRoad } from "./roads.tsx";

/** How long a failure shows before the sign-in buttons return, in milliseconds. */
const failureTime = 600;

/** The channels that must show an age rating. */
const chineseChannels = ["taptap", "zr", "zoru_save", "pvq"];

/** Starts a native build, whose shell provides the account. */
export class NativeLoading extends Loading {
  private road = findRoad();
  /** The end of the buttons' rest. */
  private rest: number | null = null;

  override async onLoad() {
    if (chineseChannels.includes(Global.channel)) this.scene.onAgeClick = explainAge;
    if (await chechUpdate(this.scene)) this.startGame();
  }

  private handlers: Handlers = {
    [EventConst.onInitSuccess]: this.initFinish,
    [EventConst.showLogin]: this.showLogin,
    [EventConst.RefreshTWLoadUI]: this.restButtons,
    [EventConst.testRunScene]: () => this.preloadIsland(),
    [EventConst.onLoginSuccess]: (credential: string) => this.login(credentialForm(credential)),
    ...Object.fromEntries(
      Object.entries(this.road.accounts).map(([name, formOf]) => [
        name,
        (account: never) => this.login(formOf(account)),
      ]),
    ),
  };

  private startGame() {
    EventCenter.onEvents(this.handlers, this);
    Global.lastLogin = host.storage.getItem("twLastLoginWay") || "visitor";
    this.scene.loginNode.add(<Node>{this.road.buttons?.(this)}</Node>);
    callAndroid("AppActivity", "initSDK");
    // A shell that signs in by itself may never say that it is ready.
    if (shell.system === "iOS" || !this.road.buttons) this.initFinish();
  }

  override onDestroy() {
    EventCenter.offEvents(this.handlers, this);
  }

  /** The shell is ready to sign the player in. */
  private initFinish() {
    const { isRemembered } = this.road;
    const signsInItself = isRemembered && shell.system === "iOS" && host.storage.getItem("iosLogined");
    if (signsInItself && !Global.isAudit) this.awaitShell();
    else this.showLogin();
  }

  /** The shell may have reported the account before the listener was added, or may have lost it. */
  private awaitShell() {
    if (!this.road.buttons) return;
    gameStart();
    clock.after(this.road.rest ?? 5000, () => this.isValid && this.showLogin());
  }

  /** Without buttons it only takes the progress away until the shell reports. */
  private showLogin() {
    if (!this.isLogining) this.scene.isLoginShown = true;
  }

  /** Starts the shell's sign-in. It reports nothing when the player cancels. */
  ask(run: () => void) {
    this.restButtons();
    run();
  }

  private restButtons() {
    this.useButtons(false);
    this.rest = clock.after(this.road.rest ?? 5000, () => this.isValid && this.useButtons(true));
  }

  private useButtons(interactable: boolean) {
    clock.cancel(this.rest);
    for (const button of this.scene.loginNode.findComponents(Button)) button.interactable = interactable;
  }

  protected override async loginFailed(form: LoginParams) {
    if (!this.road.buttons) return super.loginFailed(form);
    this.useButtons(true);
    this.scene.status = i18n.t("ui_set19");
    if (!isTW() || shell.system !== "iOS") await this.until(clock.wait(failureTime));
    this.showLogin();
  }

  protected override dealLoginData(reply: LoginReply) {
    const { isNew, newUser } = reply;
    if (isNew) port.logEvent("register", 1);
    if (newUser) reportCreateRole();
    port.logEvent("login", 1);
    port.logEvent("purchase", LoginData.totalPaid);
    if (settings.realName && UserVerifiedView.getVerifiedStatus() !== NumberStatus.Adult) this.askWhoPlays(reply);
    else this.enter(reply);
  }

  /** Until the real-name check is passed, only the token is used, to send the answer to the server. */
  private async askWhoPlays(reply: LoginReply): Promise<void> {
    LoginData.token = reply.token;
    let isAdult = false;
    await openView(ViewType.UserVerifiedView, { successCall: () => (isAdult = true) }).closed;
    if (isAdult) return this.enter(reply);
    if (this.road.buttons) {
      this.isLogining = false;
      return this.showLogin();
    }
    await this.scene.askToRetry(i18n.t("ui_set19"));
    return this.askWhoPlays(reply);
  }

  private enter(reply: LoginReply) {
    super.dealLoginData(reply);
    if (this.road.isRemembered) host.storage.setItem("iosLogined", "1");
    if (isTW()) services.purchases?.getProductConfFromGooglePlay();
    callAndroid("AppActivity", "isNewVersion");
    if (shell.system === "iOS") mediated?.start();
  }
}
