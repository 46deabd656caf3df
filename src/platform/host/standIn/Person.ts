import type { Modal, ShareCard } from "../MiniGameHost.ts";

/** How adverts behave: they can fail, never report, load slowly or report twice. */
export type AdPlan = "plays" | "fails" | "silent" | "slow" | "twice";

/** The simulated player, who does what happens outside the game. */
export interface Person {
  /** Watches an advert, and reports whether to its end. */
  watch(done: (isEnded: boolean) => void): void;
  /** Shares something, and comes back after a while. */
  share(card: Pick<ShareCard, "title">, back: () => void): void;
  answer(modal: Modal, done: (confirm: boolean) => void): void;
  /** Grants or refuses a permission or a reminder. */
  allow(what: string, done: (isAllowed: boolean) => void): void;
  /** The game is closed or restarted. */
  leave(): void;
}
