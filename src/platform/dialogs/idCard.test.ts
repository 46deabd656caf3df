/*
 * Checks how checkIdCard sorts identity numbers into adult, minor and invalid at a fixed moment.
 * The engine's clock is set for the whole file and put back afterwards.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { clock } from "#engine";
import { checkIdCard, NumberStatus } from "./idCard.ts";

const { now } = clock;
beforeAll(() => {
  // Months count from 0, so this is noon on 26 December 2026, local time.
  clock.now = new Date(2026, 11, 26, 12).getTime();
});
afterAll(() => {
  clock.now = now;
});

// Digits 7 to 14 hold the birth date: 20081226 turns 18 on the fixed day. The impossible dates
// carry correct check signs, so only the date can reject them.
it.each([
  ["born in 1949", "11010519491231002X", NumberStatus.Adult],
  ["turns 18 today", "110105200812260027", NumberStatus.Adult],
  ["turns 18 tomorrow", "110105200812270022", NumberStatus.Minor],
  ["born today", "110105202612260021", NumberStatus.Minor],
  ["born tomorrow", "110105202612270027", NumberStatus.NotNumber],
  ["born in month 13", "110105200013310024", NumberStatus.NotNumber],
  ["born on 30 February", "110105200002300023", NumberStatus.NotNumber],
  ["with a wrong check sign", "110105194912310021", NumberStatus.NotNumber],
  ["with a small x", "11010519491231002x", NumberStatus.NotNumber],
  ["with a sign too few", "11010519491231002", NumberStatus.NotNumber],
])("reads the number of somebody %s", (_who, number, status) => {
  expect(checkIdCard(number)).toBe(status);
});
