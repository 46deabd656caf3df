import type { LoginParams, LoginReply } from "#core/data/wire.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { i18n } from "#core/text/i18n.ts";
import { Component } from "#engine";
import type { LoadingScene } from "./LoadingScene.tsx";
import { resetGuide } from "./resetGuide.ts";
import { browserForm, signIn } from "./signIn.ts";

/** Signs in and opens the town in the browser. Also the base class of the native start. */
export class Loading extends Component {
  scene!: LoadingScene;
  /** The account to use when no shell provides one. */
  account = "";
  /** A browser's sign-in begins before there is a scene. */
  begun?: Promise<LoginReply>;
  preloadIsland!: () => void;
  protected isLogining = false;

  override async onLoad() {
    const form = browserForm(this.account);
    // On a slow line the scripts may have held it up until it was given up.
    await this.login(
      form,
      this.begun?.catch(() => signIn(form)),
    );
  }

  /** Signs in only once, even if the shell reports the account twice. */
  async login(form: LoginParams, begun?: Promise<LoginReply>): Promise<void> {
    if (this.isLogining) return;
    this.isLogining = true;
    this.scene.isLoginShown = false;
    // An earlier attempt may have left its failure there.
    this.scene.status = i18n.t("ui_set18");
    const reply = await (begun ?? signIn(form)).catch(() => null);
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
