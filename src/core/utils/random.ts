const letters = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";

export function getRandomRange(min: number, max: number, whole = false) {
  const value = min + Math.random() * (max - min);
  return whole ? Math.floor(value) : value;
}

/** A whole number from 0 to `count` - 1. */
export const anyBelow = (count: number) => Math.floor(Math.random() * count);

/** Undefined for an empty list. */
export const anyOf = <T>(list: readonly T[]) => list[anyBelow(list.length)];

/** A cryptographically random string: guests sign in with it. */
export function generateRamStr(length: number, alphabet = letters) {
  const limit = 256 - (256 % alphabet.length);
  let text = "";
  while (text.length < length) {
    for (const byte of crypto.getRandomValues(new Uint8Array(length))) {
      // Skips high bytes, which would bias the modulo towards the first letters.
      if (byte < limit && text.length < length) text += alphabet[byte % alphabet.length];
    }
  }
  return text;
}
