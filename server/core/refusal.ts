import type { TextKey, TextValues } from "./texts.ts";

/** Aborts a turn with a message for the player. Nothing of the turn is saved. */
export class Refusal extends Error {
  /** Avoid codes below 10: the client's error callbacks take them for network failures. */
  constructor(
    readonly key: TextKey,
    readonly values: TextValues = {},
    readonly code = 100,
  ) {
    super(key);
  }
}
