/** The options that a mini-game was launched or resumed with. They come from a link, so never trust them. */
export interface Launch {
  query?: Record<string, unknown>;
  /** The host's code for where the player came from. */
  scene?: number;
}

export interface SystemInfo {
  SDKVersion: string;
  screenWidth: number;
  screenHeight: number;
  windowWidth: number;
  /** The device's operating system, such as "iOS 17.2". */
  system: string;
}

/** A share card; its query becomes the launch query of the player who opens it. */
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

/** A screen rectangle, in the host's points. */
export interface HostPlace {
  left: number;
  top: number;
  width: number;
  height: number;
}

/** A native button that the host draws above the game. */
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

/** One instance per advert unit: asking again for the same unit returns the same object, with its listeners. */
export interface HostVideo {
  load(): Promise<void>;
  /** Resolves when the advert starts to play. */
  show(): Promise<void>;
  /** Some host versions pass no result for an advert that was watched. */
  onClose(listener: (result?: { isEnded: boolean }) => void): void;
  offClose(listener: (result?: { isEnded: boolean }) => void): void;
  onError(listener: (error: unknown) => void): void;
  offError(listener: (error: unknown) => void): void;
}

export interface UpdateManager {
  onCheckForUpdate(listener: (result: { hasUpdate: boolean }) => void): void;
  onUpdateReady(listener: () => void): void;
  onUpdateFailed(listener: () => void): void;
  /** Restarts the mini-game with the downloaded version. */
  applyUpdate(): void;
}

export interface MiniProgram {
  appId: string;
  path: string;
  extraData: Record<string, unknown>;
  envVersion: string;
}

/** The card that opens a chat with customer service. */
export interface ServiceCard {
  /** Where in the game the player was. */
  source: string;
  showCard: boolean;
  title: string;
  path: string;
  image: string;
}

/** The host's sandbox in which our script draws the player's friends without exposing their data to the game. */
export interface OpenDataContext {
  postMessage(message: { viewType: string } & Record<string, unknown>): void;
}

/** A video event of the "qq" host: "close", "error", or an intermediate state. */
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

/** The publisher's API within the "qq" host. */
export interface Dyb {
  /** The code 1 means paid. */
  submitOrder(payment: HostPayment, listener: (result: { code: number }) => void): void;
  getDybUserInfo(): Promise<{ user: { openid: string; sign: string } }>;
  createVideoAd(unit: string, listener: (result: DybVideoResult) => void): void;
  createRole(role: { server_id: number; server_name: string; nickname: string }): Promise<unknown>;
}

/**
 * The API of the mini-game hosts "wx", "qq" and "tt". A host's start file sets `miniGameHost` on the page before it
 * loads the game. Calls return promises; events take listeners.
 */
export interface MiniGameHost {
  getSystemInfo(): Promise<SystemInfo>;
  getLaunchOptionsSync(): Launch | undefined;
  /** The game has come to the foreground, or gone to the background. */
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

  /** By scope: true is granted, false refused; a scope that was never requested is missing. */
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
  /**
   * Returns a code that the game server exchanges for the player's identity. `force` prompts signed-out users to sign
   * in.
   */
  login(force: boolean): Promise<{ code: string }>;
  onError(listener: (error: { message: string; stack?: string }) => void): void;
  createRewardedVideoAd(unit: string): HostVideo;
  openSetting(): Promise<unknown>;
  authorize(scope: string): Promise<Record<string, string>>;
  /** Deletes a folder inside the host's data folder. */
  deleteFolder(name: string): Promise<void>;
}

export interface WXHost extends CodeHost {
  requestMidasPayment(payment: HostPayment): Promise<void>;
  openCustomerServiceConversation(card: ServiceCard): Promise<void>;
  previewImage(addresses: string[]): void;
  /** The results are keyed by template. */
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
  /** The player has confirmed a text on the host's keyboard. */
  onKeyboardComplete(listener: (result: { value: string }) => void): void;
}

export interface QQHost extends MiniGameHost {
  dyb: Dyb;
}
