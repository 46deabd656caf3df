import type { TextKey, TextValues } from "./texts.ts";

/** Ends a turn with a message for the player. Nothing that was done in the turn counts. */
export class Refusal extends Error {
  /** Codes below 10 mean a failed connection to the client's callbacks. */
  constructor(
    readonly key: TextKey,
    readonly values: TextValues = {},
    readonly code = 100,
  ) {
    super(key);
  }
}
