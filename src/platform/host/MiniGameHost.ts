/** What a mini-game was started or called back with. It comes from a link: nothing in it is to be trusted. */
export interface Launch {
  query?: Record<string, unknown>;
  /** The place in the host from which the player came. */
  scene?: number;
}

export interface SystemInfo {
  SDKVersion: string;
  screenWidth: number;
  screenHeight: number;
  windowWidth: number;
  /** Of the device, such as "iOS 17.2". */
  system: string;
}

/** What a shared card shows; the query comes back as the launch query of whoever opens it. */
export interface ShareCard {
  title: string;
  imageUrl: string;
  query: string;
}

export interface Modal {
  title: string;
  content: string;
  confirmText: string;
  /** Without it there is no second button. */
  cancelText?: string;
}

export interface HostToast {
  title: string;
  icon?: string;
  image?: string;
  duration?: number;
}

/** A place on the screen, in the host's own points. */
export interface HostPlace {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** Something that the host draws above the game. */
export interface HostButton {
  show(): void;
  hide(): void;
  destroy(): void;
}

export interface HostProfile {
  nickName: string;
  avatarUrl: string;
}

export interface UserInfoButton extends HostButton {
  /** Without `userInfo` the player has refused. */
  onTap(listener: (result: { userInfo?: HostProfile }) => void): void;
}

export interface HostBanner extends HostButton {
  style: { left: number; top: number; realWidth: number; realHeight: number };
  onResize(listener: () => void): void;
  onError(listener: (error: unknown) => void): void;
}

/** One for each advert unit: whoever asks again for the same unit gets the same object, with its listeners. */
export interface HostVideo {
  load(): Promise<void>;
  /** Answers when the advert has begun to play. */
  show(): Promise<void>;
  /** Some versions of the hosts tell no result for an advert that was watched. */
  onClose(listener: (result?: { isEnded: boolean }) => void): void;
  offClose(listener: (result?: { isEnded: boolean }) => void): void;
  onError(listener: (error: unknown) => void): void;
  offError(listener: (error: unknown) => void): void;
}

export interface UpdateManager {
  onCheckForUpdate(listener: (result: { hasUpdate: boolean }) => void): void;
  onUpdateReady(listener: () => void): void;
  onUpdateFailed(listener: () => void): void;
  /** Starts the mini-game anew with the version that was loaded. */
  applyUpdate(): void;
}

export interface MiniProgram {
  appId: string;
  path: string;
  extraData: Record<string, unknown>;
  envVersion: string;
}

/** The chat with the maker's customer service, which begins with a card. */
export interface ServiceCard {
  /** Where in the game the player was. */
  source: string;
  showCard: boolean;
  title: string;
  path: string;
  image: string;
}

/** The area in which the host lets a script of ours draw the player's friends, without telling us about them. */
export interface OpenDataContext {
  postMessage(message: { viewType: string } & Record<string, unknown>): void;
}

/** Results of a video of the "qq" host: "close", "error", and others on the way there. */
export interface DybVideoResult {
  state: string;
  isEnded?: boolean;
}

/** A payment as the game server has prepared it; the host reads the fields that it knows. */
export interface HostPayment {
  /** The order's id. */
  customId: string;
  buyQuantity: number;
}

/** The part of the "qq" host that belongs to the publisher there. */
export interface Dyb {
  /** The code 1 means paid. */
  submitOrder(payment: HostPayment, listener: (result: { code: number }) => void): void;
  getDybUserInfo(): Promise<{ user: { openid: string; sign: string } }>;
  createVideoAd(unit: string, listener: (result: DybVideoResult) => void): void;
  createRole(role: { server_id: number; server_name: string; nickname: string }): Promise<unknown>;
}

/**
 * All that the game asks of the mini-game hosts "wx", "qq" and "tt". A host's start file puts an object of this kind on
 * the page as `miniGameHost` before it loads the game. Questions are answered once; listeners are told again and again.
 */
export interface MiniGameHost {
  getSystemInfo(): Promise<SystemInfo>;
  getLaunchOptionsSync(): Launch | undefined;
  /** The player has come back to the game, or has left it. */
  onShow(listener: (launch: Launch) => void): void;
  onHide(listener: () => void): void;
  getUpdateManager?(): UpdateManager;
  onMemoryWarning?(listener: () => void): void;
  collectGarbage?(): void;
  exitMiniProgram(): Promise<void>;
  gameToMiniProgram(program: MiniProgram): Promise<void>;

  showModal(modal: Modal): Promise<{ confirm: boolean }>;
  showToast(toast: HostToast): Promise<void>;
  setClipboardData(text: string): Promise<void>;

  /** By scope: true was granted, false refused; what was never asked is missing. */
  getSetting(withSubscriptions: boolean): Promise<{ authSetting: Record<string, boolean> }>;
  getUserInfo(): Promise<{ userInfo: { nickName: string; avatarUrl: string } }>;
  getOpenDataContext(): OpenDataContext;
  setUserCloudStorage(entries: { key: string; value: string }[]): Promise<void>;

  showShareMenu(): Promise<void>;
  /** What the host's own share button sends. */
  onShareAppMessage(card: ShareCard): void;
  shareAppMessage(card: ShareCard): void;
  onShareMessageToFriend?(listener: (result: { success: boolean }) => void): void;
  setMessageToFriendQuery?(query: { shareMessageToFriendScene: number }): void;

  createBannerAd(options: { adUnitId: string; style: { left: number; top: number; width: number } }): HostBanner | null;
  createInterstitialAd(unit: string): { show(): Promise<void> } | null;
  createUserInfoButton(options: HostPlace): UserInfoButton;
  createFeedbackButton(options: HostPlace & { type: string; text: string }): HostButton;
  createGameClubButton(options: HostPlace & { type: string; text: string; icon: string }): HostButton;
}

/** What "wx" and "tt" have in common. */
export interface CodeHost extends MiniGameHost {
  /** Answers a code for which the game server learns who the player is. `force` lets those sign in who have not yet. */
  login(force: boolean): Promise<{ code: string }>;
  onError(listener: (error: { message: string; stack?: string }) => void): void;
  createRewardedVideoAd(unit: string): HostVideo;
  openSetting(): Promise<unknown>;
  authorize(scope: string): Promise<Record<string, string>>;
  /** A folder below the host's folder for our data. */
  deleteFolder(name: string): Promise<void>;
}

export interface WXHost extends CodeHost {
  requestMidasPayment(payment: HostPayment): Promise<void>;
  openCustomerServiceConversation(card: ServiceCard): Promise<void>;
  previewImage(addresses: string[]): void;
  /** Answers by template. */
  requestSubscribeMessage(templates: string[]): Promise<Record<string, string>>;
  requestSubscribeWhatsNew(msgType: number): Promise<{ confirm: boolean }>;
  getWhatsNewSubscriptionsSetting(msgType: number): Promise<{ status: number }>;
}

/** Records the game's screen. */
export interface GameRecorder {
  /** Stops by itself after `duration` seconds. */
  start(options: { duration: number }): void;
  stop(): void;
  onStart(listener: () => void): void;
  onStop(listener: (clip: { videoPath: string }) => void): void;
  onError(listener: () => void): void;
}

export interface VideoShare {
  channel: "video";
  query: string;
  templateId: string;
  title: string;
  desc: string;
  extra: { videoPath: string; videoTopics: string[] };
}

export interface TTHost extends CodeHost {
  getGameRecorderManager(): GameRecorder;
  /** Fails with `{ errNo }`. */
  shareVideo(share: VideoShare): Promise<void>;
  createContactButton(options: HostPlace & { type: "image"; image: string }): HostButton;
  requestGamePayment(payment: HostPayment): Promise<void>;
  /** Opens the page on which players on iOS pay. */
  openAwemeCustomerService(payment: HostPayment): Promise<void>;
  /** The player has finished a text on the host's keyboard. */
  onKeyboardComplete(listener: (result: { value: string }) => void): void;
}

export interface QQHost extends MiniGameHost {
  dyb: Dyb;
}
