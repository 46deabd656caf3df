/*
 * Redeems a code in lower case, expects the same code in upper case to be refused, and tries
 * empty, markup and overlong input.
 */
import { expect, it } from "vitest";
import { testGame } from "../../testGame.ts";

it("pays a gift code once, whatever its case", () => {
  const { ask } = testGame();
  const redeem = (code: string) => ask("/player/redeem/get-reward", { redeem: code });
  expect(redeem("welcome").rewards.diamond).toBe(50);
  expect(() => redeem("WELCOME")).toThrow("ui_set44");
  for (const code of ["", "<b>", "x".repeat(999)]) expect(() => redeem(code)).toThrow("ui_set_bad_code");
});
