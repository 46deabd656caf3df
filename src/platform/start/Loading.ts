import type { LoginParams, LoginReply } from "#core/data/wire.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ask } from "#core/net/ask.ts";
import { Global } from "#core/state/Global.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { Component } from "#engine";
import type { LoadingScene } from "./LoadingScene.tsx";
import { resetGuide } from "./resetGuide.ts";

export const browserForm = (account: string): LoginParams => ({
  user_id: account,
  token: "",
  language: Global.language,
});

/** Signs in, without showing anything. */
export const askFor = (form: LoginParams) => ask(ServerMsg.user_login, form, "POST");

/** Signs in and opens the town in the browser. Also the base class of the native start. */
export class Loading extends Component {
  scene!: LoadingScene;
  /** The account to use when no shell provides one. */
  account = "";
  /** The browser's sign-in may have begun before there was a scene. */
  signIn?: Promise<LoginReply>;
  preloadIsland!: () => void;
  protected isLogining = false;

  override async onLoad() {
    await this.login(browserForm(this.account), this.signIn);
  }

  /** Signs in only once, even if the shell reports the account twice. */
  async login(form: LoginParams, begun?: Promise<LoginReply>): Promise<void> {
    if (this.isLogining) return;
    this.isLogining = true;
    this.scene.isLoginShown = false;
    // An earlier attempt may have left its failure there.
    this.scene.status = i18n.t("ui_set18");
    const reply = await (begun ?? askFor(form)).catch(() => null);
    if (reply) return this.dealLoginData(reply);
    this.isLogining = false;
    return this.loginFailed(form);
  }

  protected async loginFailed(form: LoginParams) {
    await this.scene.askToRetry(i18n.t("ui_set19"));
    return this.login(form);
  }

  protected dealLoginData(reply: LoginReply) {
    DataProxy.dealLoginData(reply);
    resetGuide();
    this.preloadIsland();
  }
}
