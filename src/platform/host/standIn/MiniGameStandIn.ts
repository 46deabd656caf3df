/*
 * Plays a mini-game host inside the page: whatever needs a human goes to a `Person`, payments go
 * to a `StandInStore`, native buttons become patches, and the remaining calls are answered at once
 * or only logged. The public fields `account`, `launch`, `update` and `ads` steer the outcomes and
 * are read during the calls, so they can be changed on a running instance. Trips out of the game
 * emit `events.hide` first and `events.show` once the player is back; listeners registered through
 * methods such as `onShow` hear them.
 */
import { Toast } from "#core/view/toasts/Toast.tsx";
import { clock, Signal, stage } from "#engine";
import type { AnyMiniGameHost } from "../findHost.ts";
import type {
  DybVideoResult,
  HostPayment,
  HostPlace,
  HostToast,
  Launch,
  Modal,
  ServiceCard,
  ShareCard,
  UserInfoButton,
} from "../MiniGameHost.ts";
import type { AdPlan, Person } from "./Person.ts";
import { StandInFriends } from "./StandInFriends.tsx";
import { StandInPatch, screenWidth } from "./StandInPatch.tsx";
import { StandInRecorder } from "./StandInRecorder.ts";
import { StandInStore } from "./StandInStore.ts";
import { StandInVideo } from "./StandInVideo.ts";

/**
 * Makes a host function that logs its argument and resolves with undefined, so a caller that
 * awaits it goes on as after a success.
 */
const note = (what: string) => async (detail?: unknown) => console.debug(`[host] ${what}`, detail ?? "");

/** A stand-in for a mini-game host, including its refusals and missing callbacks. */
export class MiniGameStandIn implements AnyMiniGameHost {
  /** A test account of the game server; without one the sign-in fails. */
  account = "1001";
  ads: AdPlan = "plays";
  launch: Launch = {};
  SDKVersion = "3.0.0";
  system = "Android 14";
  readonly store: StandInStore;
  /** The outcome of the check for a new version. */
  update: "none" | "ready" | "failed" = "none";
  /** The events that the host emits. */
  readonly events = {
    show: new Signal<[launch: Launch]>(),
    hide: new Signal(),
    friend: new Signal<[result: { success: boolean }]>(),
    typed: new Signal<[result: { value: string }]>(),
    fault: new Signal<[error: { message: string; stack?: string }]>(),
  };
  private recorder = new StandInRecorder();
  /**
   * The game learns of a sent card only when the person comes back, and the result is then a
   * success; no failure is emitted here.
   */
  private friends = new StandInFriends((name) =>
    this.person.share({ title: `分享给${name}` }, () => this.events.friend.emit({ success: true })),
  );
  private videos = new Map<string, StandInVideo>();
  /**
   * A scope is missing until `authorize` has asked for it. After that the answer, true or false,
   * stays for the life of this instance.
   */
  private authSetting: Record<string, boolean> = {};

  constructor(private person: Person) {
    this.store = new StandInStore(person);
  }

  login = async () => {
    // Rejects with a plain object as the host does, not with an Error, so callers find `errMsg`
    // but no `message` or stack.
    if (!this.account) throw { errMsg: "login:fail" };
    return { code: this.account };
  };

  getLaunchOptionsSync = () => this.launch;
  getSystemInfo = async () => {
    // Gives the simulated screen the proportions of the stage. With a `screenWidth` of 375, a
    // stage of 750 by 1334 would make it 667 high.
    const screenHeight = Math.round((screenWidth * stage.height) / stage.width);
    return { SDKVersion: this.SDKVersion, screenWidth, screenHeight, windowWidth: screenWidth, system: this.system };
  };

  onShow = (listener: (launch: Launch) => void) => this.events.show.on(listener);
  onHide = (listener: () => void) => this.events.hide.on(listener);
  onError = (listener: (error: { message: string; stack?: string }) => void) => this.events.fault.on(listener);
  onKeyboardComplete = (listener: (result: { value: string }) => void) => this.events.typed.on(listener);
  onShareMessageToFriend = (listener: (result: { success: boolean }) => void) => this.events.friend.on(listener);

  /**
   * Listeners are told synchronously while they register, from the value that `update` has at that
   * moment; a later change does not reach them. "failed" also reports `hasUpdate: true` first,
   * because the failure concerns the download and not the check.
   */
  getUpdateManager = () => ({
    onCheckForUpdate: (tell: (result: { hasUpdate: boolean }) => void) => tell({ hasUpdate: this.update !== "none" }),
    onUpdateReady: (tell: () => void) => this.update === "ready" && tell(),
    onUpdateFailed: (tell: () => void) => this.update === "failed" && tell(),
    applyUpdate: () => this.person.leave(),
  });
  exitMiniProgram = async () => this.person.leave();
  gameToMiniProgram = () => this.visit("其他应用");
  deleteFolder = note("deletes a folder");

  showModal = (modal: Modal) =>
    new Promise<{ confirm: boolean }>((resolve) => this.person.answer(modal, (confirm) => resolve({ confirm })));
  showToast = async ({ title, duration }: HostToast) => Toast.show(title, duration);
  setClipboardData = note("copies");

  getSetting = async () => ({ authSetting: this.authSetting });
  openSetting = note("opens the settings");
  async authorize(scope: string) {
    // Only a missing scope is asked for. A stored false is not nullish, so `??=` keeps it and a
    // second call throws without bothering the player again.
    this.authSetting[scope] ??= await this.ask(scope);
    if (!this.authSetting[scope]) throw { errMsg: "authorize:fail auth deny" };
    return { [scope]: "ok" };
  }
  getUserInfo = async () => ({ userInfo: { nickName: "镇长", avatarUrl: "" } });
  getOpenDataContext = () => this.friends;
  getGameRecorderManager = () => this.recorder;
  shareVideo = async () => this.recorder.publish();
  setUserCloudStorage = note("stores in the cloud");

  async requestSubscribeMessage(templates: string[]) {
    // One answer covers the whole list: refusing templates "a" and "b" gives "reject" for both.
    const isAllowed = await this.ask("订阅提醒");
    return Object.fromEntries(templates.map((template) => [template, isAllowed ? "accept" : "reject"]));
  }
  requestSubscribeWhatsNew = async () => ({ confirm: await this.ask("订阅新动态") });
  getWhatsNewSubscriptionsSetting = async () => ({ status: 1 });
  /**
   * For the source "pay" the card's path is JSON whose `ticket` is the order's id. As the function
   * is async, a path that does not parse rejects the promise instead of throwing at the caller.
   */
  openCustomerServiceConversation = async ({ source, path }: ServiceCard) =>
    source === "pay" ? this.payOutside(JSON.parse(path).ticket) : note("opens the customer service")();
  previewImage = note("shows pictures");

  requestMidasPayment = ({ customId }: HostPayment) => this.store.ask(customId);
  /**
   * Fields are initialised from top to bottom, so this alias has to stay below
   * `requestMidasPayment`; above it, it would be undefined.
   */
  requestGamePayment = this.requestMidasPayment;
  openAwemeCustomerService = async ({ customId }: HostPayment) => this.payOutside(customId);

  showShareMenu = note("opens the share menu");
  onShareAppMessage = note("has something to share");
  setMessageToFriendQuery = note("prepares cards for friends");
  /**
   * The player returns with the same launch options as before, since opening the card is what
   * would deliver its query, not sending it.
   */
  shareAppMessage = (card: ShareCard) => {
    this.events.hide.emit();
    this.person.share(card, () => this.events.show.emit(this.launch));
  };

  createRewardedVideoAd(unit: string) {
    // Keeps one object per unit, as `HostVideo` requires, so listeners added earlier are still
    // there on the next request. The getter lets an existing video see a later change of `ads`.
    const video = this.videos.get(unit) ?? new StandInVideo(this.person, () => this.ads);
    this.videos.set(unit, video);
    return video;
  }
  createInterstitialAd = () => ({ show: note("shows an advert between two screens") });
  createBannerAd = ({ style }: { style: { left: number; top: number; width: number } }) =>
    new StandInPatch("广告", { ...style, height: 80 });
  createUserInfoButton(place: HostPlace): UserInfoButton {
    let listener: Parameters<UserInfoButton["onTap"]>[0] = () => {};
    const patch = new StandInPatch("用户信息", place, async () => listener(await this.getUserInfo()));
    return Object.assign(patch, { onTap: (next: typeof listener) => (listener = next) });
  }
  createContactButton = (place: HostPlace) => new StandInPatch("客服", place, note("opens the customer service"));
  createFeedbackButton = (place: HostPlace) => new StandInPatch("反馈", place);
  createGameClubButton = (place: HostPlace) => new StandInPatch("游戏圈", place, () => this.visit("游戏圈"));

  readonly dyb = {
    // Goes through `login`, so an empty `account` makes this fail too.
    getDybUserInfo: async () => ({ user: { openid: (await this.login()).code, sign: "signed" } }),
    submitOrder: ({ customId }: HostPayment, tell: (result: { code: number }) => void) =>
      this.store.charge(customId, { onPaid: () => tell({ code: 1 }), onUnpaid: () => tell({ code: 0 }) }),
    createRole: note("creates a role"),
    createVideoAd: (_unit: string, tell: (result: DybVideoResult) => void) => this.playDybVideo(tell),
  };

  /**
   * Reports one advert as a series of states. "fails" gives just "error"; "silent" gives nothing
   * at all, so a caller without its own timeout waits forever; the other plans give "show" and
   * then "close" with `isEnded`. "slow" delays the first report from 300 ms to 12 seconds, and
   * "twice" repeats "close".
   */
  private playDybVideo(tell: (result: DybVideoResult) => void) {
    if (this.ads === "silent") return;
    clock.after(this.ads === "slow" ? 12_000 : 300, () => {
      if (this.ads === "fails") {
        tell({ state: "error" });
        return;
      }
      tell({ state: "show" });
      this.person.watch((isEnded) => {
        tell({ state: "close", isEnded });
        if (this.ads === "twice") tell({ state: "close", isEnded });
      });
    });
  }

  /** Simulates leaving the game for another page of the host, and coming back. */
  private async visit(title: string) {
    // The hide has to come before the dialog, as the game is in the background while it is open.
    // The dialog is not awaited, so the returned promise resolves before the player is back, and
    // either button brings the game back.
    this.events.hide.emit();
    this.person.answer({ title, content: "你暂时离开了游戏", confirmText: "回到游戏" }, () =>
      this.events.show.emit({}),
    );
  }

  /** The game learns of such a payment only by reading its state when the player is back, a few seconds later. */
  private payOutside(order: string) {
    // Paid and unpaid orders return in the same way, with an empty launch, so the event tells the
    // game nothing about the outcome.
    const back = () => clock.after(3500, () => this.events.show.emit({}));
    this.events.hide.emit();
    this.store.charge(order, { onPaid: back, onUnpaid: back });
  }

  private ask = (what: string) => new Promise<boolean>((resolve) => this.person.allow(what, resolve));
}
