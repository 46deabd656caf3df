const letters = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";

export function getRandomRange(min: number, max: number, whole = false) {
  const value = min + Math.random() * (max - min);
  return whole ? Math.floor(value) : value;
}

/** A normally distributed number. */
export function boxMuller(mean = 0, deviation = 1) {
  // 1 - random is never 0, which has no logarithm.
  const radius = Math.sqrt(-2 * Math.log(1 - Math.random()));
  return mean + radius * Math.cos(2 * Math.PI * Math.random()) * deviation;
}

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
