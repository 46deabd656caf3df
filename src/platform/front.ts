import { Signal } from "#engine";

/** Emitted when the game goes to the background (another app, a full-screen advert) and when it returns. */
export const front = { left: new Signal(), returned: new Signal() };

/** Browsers and native shells report it by the page's visibility; mini-game hosts have their own callbacks. */
export function watchPage() {
  globalThis.document?.addEventListener("visibilitychange", () =>
    (document.hidden ? front.left : front.returned).emit(),
  );
}
