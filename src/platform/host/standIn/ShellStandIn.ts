/*
 * Acts as the native app around the page: `call` finds a method in a table, and most outcomes come
 * back later through the page's `NativeToJs`, `GoogleToJs` or `TolvoManageToJs`. Adverts follow
 * the plan in `ads`, and payments run through methods that are added to the table for the same
 * store. While the person watches a video or shares, `front.left` and `front.returned` enclose the
 * absence.
 */
import { Global } from "#core/state/Global.ts";
import { isPVQ, isTW } from "#core/utils/channel.ts";
import { clock, guard, stage } from "#engine";
import { front } from "../../front.ts";
import type { AppShell, ShellFiles } from "../AppShell.ts";
import type { AdPlan, Person } from "./Person.ts";
import { StandInMediation } from "./StandInMediation.ts";
import { StandInPatch, screenWidth } from "./StandInPatch.tsx";
import { StandInStore } from "./StandInStore.ts";
import { shellPayments } from "./shellPayments.ts";

const bannerHeight = 50;

/** A stand-in for the native app: the methods that the game calls, and their callbacks. */
export class ShellStandIn implements AppShell {
  version = "1.0.0";
  device = "stand-in";
  /** A test account of the game server. */
  account = "1001";
  ads: AdPlan = "plays";
  readonly mediation: StandInMediation;
  readonly store: StandInStore;
  private banner?: StandInPatch;

  constructor(
    private person: Person,
    readonly system: AppShell["system"] = "Android",
    readonly files?: ShellFiles,
  ) {
    this.mediation = new StandInMediation(person, () => this.ads);
    this.store = new StandInStore(person);
    // The table is a field, so it already exists when the constructor's body runs. A payment
    // method with the same key would replace the entry there.
    Object.assign(this.methods, shellPayments(this.store));
  }

  /** The implemented methods; calls to others are only recorded. */
  private methods: Record<string, (...args: string[]) => string | boolean | undefined> = {
    "AppActivity.initSDK": () => this.soon(() => NativeToJs.initSucess()),
    "AppActivity.tapLogin": () => this.soon(() => NativeToJs.loginSucess(`${this.account}===`)),
    "AppActivity.gameStart": () => this.soon(() => this.signIn()),
    "AppController.gameStart:": () => this.soon(() => this.signIn()),
    "AppActivity.facebookLogin": () =>
      this.soon(() => NativeToJs.faceBookLogin(JSON.stringify({ token: this.account, userId: this.account }))),
    "AppController.bandingApple:": () => this.soon(() => GoogleToJs.twIOSBindingSuccess(this.account, this.account)),
    "AppActivity.getLanguage": () => "zh",
    "AppActivity.getCountry": () => "cn",
    "AppActivity.quitGame": () => this.restart(),
    "AppActivity.share": (card) => this.share(card),
    "AppActivity.facebookShare": (card) => this.share(card),
    "AppActivity.showVideo": () => this.playVideo(NativeToJs),
    "AppActivity.showAd": () => this.playVideo(GoogleToJs),
    "AppController.showAd:": () => this.playVideo(GoogleToJs),
    "TolvoManage.showAd": () => this.playVideo(TolvoManageToJs),
    "AppActivity.showBannerAd": () => this.showBanner(stage.height / (stage.width / screenWidth) - bannerHeight),
    "AppActivity.hideBanner": () => void this.banner?.hide(),
    "TolvoManage.showBannerAdTop": () => this.showBanner(0),
  };

  /** The "pvq" shell signs the player in unasked, as soon as the page can be called. */
  launch() {
    if (!isPVQ()) return this;
    // Tries again every 300 ms until the page has set `TolvoManageToJs`; a call before that would
    // have nobody to receive it.
    this.soon(() => (globalThis.TolvoManageToJs ? TolvoManageToJs.loginSucess(this.account) : this.launch()));
    return this;
  }

  call(className: string, method: string, _signature: string, args: string[]) {
    // The key joins both names, and the colon of an iOS method belongs to it: "AppController" and
    // "showAd:" give "AppController.showAd:". An unknown key returns undefined.
    const run = this.methods[`${className}.${method}`];
    if (!run) console.debug(`[shell] ${className}.${method}`, ...args);
    return run?.(...args);
  }

  /** Each channel has its own sign-in callback. */
  private signIn() {
    const { account } = this;
    // The order of the cases matters: "taptap" is settled first, then everything outside `isTW`,
    // and only the rest depends on the system. With the account "1001", "taptap" receives
    // "1001===".
    if (Global.channel === "taptap") NativeToJs.loginSucess(`${account}===`);
    else if (!isTW()) NativeToJs.iosAppLoginSuccess(account, "token", account, account, "sign");
    else if (this.system === "iOS") GoogleToJs.twIOSLoginSuccess(account, account);
    else GoogleToJs.loginSuccess(account);
  }

  restart(): undefined {
    this.person.leave();
  }

  /**
   * The delay lets `call` return before its callback arrives. The result is undefined, so table
   * entries can return it directly.
   */
  private soon(run: () => void, ms = 300): undefined {
    clock.after(ms, run);
  }

  /** An advert covers the game while it plays. */
  private playVideo(told: { videoSuccess(revenue: string): void; videoFail(): void }): undefined {
    // No callback follows here, neither a success nor a failure.
    if (this.ads === "silent") return;
    this.soon(
      () => {
        if (this.ads === "fails") {
          told.videoFail();
          return;
        }
        front.left.emit();
        this.person.watch((isEnded) => {
          // An advert closed early counts as a failure, just like one that never played. The
          // result is told before `returned`, so the game receives it while still in the
          // background.
          const tell = () => (isEnded ? told.videoSuccess("0.01") : told.videoFail());
          guard(tell);
          if (this.ads === "twice") guard(tell);
          front.returned.emit();
        });
      },
      this.ads === "slow" ? 12_000 : 300,
    );
  }

  /**
   * `top` counts from the upper edge in the patch's points. On a stage of 750 by 1334 with a
   * `screenWidth` of 375, the bottom banner would get 667 - 50 = 617. The margins of 37.5 centre
   * it on a width of 375.
   */
  private showBanner(top: number): undefined {
    this.banner ??= new StandInPatch("广告", { left: 37.5, top, width: 300, height: bannerHeight });
    this.banner.show();
  }

  /**
   * A call without an argument shares an empty card.
   */
  private share(card = "{}"): undefined {
    front.left.emit();
    this.person.share(JSON.parse(card), () => front.returned.emit());
  }
}
