/**
 * Computes an MD5 digest in one call. The input is padded to whole blocks of 64 bytes, each block
 * is mixed into a state of four 32-bit words, and the final state is written as 32 hexadecimal
 * digits.
 */
const shifts = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];

type State = [number, number, number, number];

/** Shells get MD5 from the system; browsers offer only newer hashes. */
export function md5(bytes: Uint8Array): string {
  // Adds room for one marker byte and eight length bytes: 55 bytes give 64, and 56 give 128.
  const padded = new Uint8Array(Math.ceil((bytes.length + 9) / 64) * 64);
  padded.set(bytes);
  padded[bytes.length] = 0x80;
  const words = new DataView(padded.buffer);
  // The length is counted in bits and, like the words read below, stored with the low byte first.
  words.setBigUint64(padded.length - 8, BigInt(bytes.length * 8), true);
  let state: State = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476];
  for (let block = 0; block < padded.length; block += 64) {
    let [a, b, c, d] = state;
    for (let step = 0; step < 64; step++) {
      const round = step >> 4;
      const mixed = [(b & c) | (~b & d), (d & b) | (~d & c), b ^ c ^ d, c ^ (b | ~d)][round]!;
      const word = words.getUint32(block + 4 * ([step, 5 * step + 1, 3 * step + 5, 7 * step][round]! % 16), true);
      // The four terms add up exactly in a double, so cutting to 32 bits once at the end is
      // enough.
      const sum = (a + mixed + word + Math.floor(Math.abs(Math.sin(step + 1)) * 2 ** 32)) | 0;
      // Each round cycles through its own four shifts: step 17 is in round 1 and takes entry 5,
      // which is 9.
      const shift = shifts[4 * round + (step % 4)]!;
      [a, b, c, d] = [d, (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0, b, c];
    }
    state = [(state[0] + a) | 0, (state[1] + b) | 0, (state[2] + c) | 0, (state[3] + d) | 0];
  }
  // Writes the low byte first, so 0x67452301 becomes "01234567".
  const digits = (word: number) => [0, 8, 16, 24].map((bit) => ((word >>> bit) & 255).toString(16).padStart(2, "0"));
  return state.flatMap(digits).join("");
}
