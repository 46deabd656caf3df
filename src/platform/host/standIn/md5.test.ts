/*
 * Checks the MD5 function against Node's own digest on random input.
 */
import { createHash, randomBytes } from "node:crypto";
import { expect, it } from "vitest";
import { md5 } from "./md5.ts";

// The lengths surround the padding limit: 55 bytes still fit one block, 56 need a second.
it.each([0, 55, 56, 64, 1000])("hashes %i bytes as a device does", (length) => {
  const bytes = randomBytes(length);
  expect(md5(bytes)).toBe(createHash("md5").update(bytes).digest("hex"));
});
