import { Signal } from "#engine";

/** The game leaves the screen, for another app or for an advert that covers it, and comes back. */
export const front = { left: new Signal(), returned: new Signal() };

/** Pages, also those inside of native shells, tell it themselves; mini-game hosts have calls of their own. */
export function watchPage() {
  globalThis.document?.addEventListener("visibilitychange", () =>
    (document.hidden ? front.left : front.returned).emit(),
  );
}
