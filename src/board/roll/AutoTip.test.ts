/*
 * Checks when AutoTip asks for its tip, by tapping repeatedly under a chosen energy, unlock state
 * and day.
 */
import { beforeEach, expect, it } from "vitest";
import { LoginData } from "#core/state/LoginData.ts";
import { FileCtl } from "#core/utils/FileCtl.ts";
import { clock } from "#engine";
import { AutoTip } from "./AutoTip.ts";

let tip: AutoTip;

/** The taps, out of `taps`, at which the tip shows. */
const shownAt = (taps: number) =>
  Array.from({ length: taps }, (_, index) => index + 1).filter(() => {
    const isShown = tip.tap();
    if (isShown) tip.note();
    return isShown;
  });

beforeEach(() => {
  FileCtl.removeUserValue("AutoDice_Tip_Data");
  LoginData.systemUnlock.unlocked = ["autoDice"];
  // Just above 30, the highest energy in the steps; the comparison is strict, so 30 would suppress
  // the third tip.
  LoginData.energy = 31;
  tip = new AutoTip();
});

it("shows the tip to a player who keeps tapping, three times a day and later each time", () => {
  // Taps restart after each tip: 2, then 2 + 2 = 4, then 4 + 5 = 9.
  expect(shownAt(30)).toEqual([2, 4, 9]);
  clock.now += 24 * 60 * 60_000;
  expect(shownAt(3)).toEqual([2]);
});

it("shows no tip at low energy, or before the auto-roll is unlocked", () => {
  LoginData.energy = 20;
  expect(shownAt(10)).toEqual([]);
  LoginData.energy = 31;
  LoginData.systemUnlock.unlocked = [];
  tip = new AutoTip();
  expect(shownAt(10)).toEqual([]);
});
