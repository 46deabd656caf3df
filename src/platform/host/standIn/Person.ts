import type { Modal, ShareCard } from "../MiniGameHost.ts";

/** What becomes of adverts: not all that is asked for comes, and not all that comes is told once. */
export type AdPlan = "plays" | "fails" | "silent" | "slow" | "twice";

/** Whoever holds the phone: does what happens outside of the game. */
export interface Person {
  /** Watches an advert, and tells whether to its end. */
  watch(done: (isEnded: boolean) => void): void;
  /** Shares something, and comes back after a while. */
  share(card: Pick<ShareCard, "title">, back: () => void): void;
  answer(modal: Modal, done: (confirm: boolean) => void): void;
  /** Grants or refuses a permission or a reminder. */
  allow(what: string, done: (isAllowed: boolean) => void): void;
  /** The game is closed, or started anew. */
  leave(): void;
}
