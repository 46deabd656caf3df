/*
 * Feeds findFault whole settings objects and expects null when nothing is wrong, or else the exact
 * sentence naming the setting and its value.
 */
import { expect, it } from "vitest";
import { findFault } from "../../tools/settings.ts";

it.each([
  [{}, null],
  [{ VITE_CHANNEL: "wx", VITE_TEST_ACCOUNT: "1002", VITE_TEST_PAYMENT: "false" }, null],
  [{ VITE_TEST_ACCOUNT: "me" }, 'VITE_TEST_ACCOUNT is "me"; it must be a number of up to six digits.'],
  [{ VITE_TEST_PAYMENT: "yes" }, 'VITE_TEST_PAYMENT is "yes"; it must be true or false.'],
])("reads the settings %o", (settings, fault) => {
  expect(findFault(settings)).toBe(fault);
});
