/**
 * Host-specific functions, with the defaults of a plain browser. A host overrides them with `Object.assign(platform, {
 * … })`.
 */
export const platform = {
  /** The device's language. */
  getLanguage: () => "en",
  /** The launch options, such as `?shareCode=…` in the page's URL. */
  launchOptions: (): Record<string, string> => Object.fromEntries(new URLSearchParams(globalThis.location?.search)),
  /** Whether the game's files can be had at the moment. */
  isOnline: () =>
    fetch(globalThis.location?.href ?? "", { method: "HEAD", cache: "no-store" }).then(
      () => true,
      () => false,
    ),
  quitGame() {},
  /** Restarts the game. */
  restart: () => globalThis.location?.reload(),
  /** Sends an event to the host's analytics. */
  logEvent(_name: string, _value: number) {},
  /** Sends a milestone to the install-attribution service. */
  afLog(_milestone: string) {},
  /** The guest id that the host keeps, even after the game's storage was cleared. */
  getRandomUser: () => "",
  saveRandomUser(_id: string) {},
  /** The signed-in social profile as JSON, or an empty text. */
  getFBUserInfo: () => "",
  /** Whether the host can share at all; see `canShare` for the channels that do. */
  hasShares: true,
  /** Opens the players' group; false when the host cannot. */
  joinQQGroup: (_ios: { group: string; key: string }, _androidKey: string): boolean => false,
};
