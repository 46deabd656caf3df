/**
 * What the client asks of the machine that it runs on. These are the answers of a plain browser; a host puts its own in
 * with `Object.assign(platform, { … })`.
 */
export const platform = {
  /** The device's language. */
  getLanguage: () => "en",
  /** What the game was started with, such as `?shareCode=…` of the page's address. */
  launchOptions: (): Record<string, string> => Object.fromEntries(new URLSearchParams(globalThis.location?.search)),
  quitGame() {},
  /** Starts the game anew. */
  restart: () => globalThis.location?.reload(),
  /** Tells a step of the player to the host's own statistics. */
  logEvent(_name: string, _value: number) {},
  /** Tells a milestone of the player to the service that counts where players come from. */
  afLog(_milestone: string) {},
  /** The visitor whom the host remembers, also after the game's storage was cleared. */
  getRandomUser: () => "",
  saveRandomUser(_id: string) {},
  /** The signed-in social profile as JSON, or an empty text. */
  getFBUserInfo: () => "",
  /** Opens the players' group; false when the host cannot. */
  joinQQGroup: (_ios: { group: string; key: string }, _androidKey: string): boolean => false,
};
