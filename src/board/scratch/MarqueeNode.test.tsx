/*
 * Steps the engine's clock by hand to check which winner MarqueeNode shows over time, for five,
 * one and no winners.
 */
import { afterEach, beforeAll, expect, it } from "vitest";
import { i18n } from "#core/text/i18n.ts";
import { clock, RichText, stage } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { MarqueeNode } from "./MarqueeNode.tsx";

beforeAll(() => i18n.init("zh"));
afterEach(() => stage.root.removeChildren());

/** The visible winner after every 3 seconds. */
function winners(count: number, turns: number) {
  QipanInfoData.lottery.marquee = Array.from({ length: count }, (_, index) => ({ name: `P${index}`, diamond: 5 }));
  const node = stage.root.add(<MarqueeNode />);
  return Array.from({ length: turns }, () => {
    // The ticker fades the node around each text, so the parent's opacity tells which row is
    // visible.
    const shown = node.findComponents(RichText).find((text) => text.node.parent!.opacity > 250);
    const winner = shown?.string.match(/P\d/)?.[0];
    // 60 steps of 50 ms make 3 seconds, one full turn: 2 of rest and 1 of scrolling.
    for (let frame = 0; frame < 60; frame++) clock.step(50);
    return winner;
  });
}

it("shows all winners in turn, and keeps showing a single one", () => {
  // Eight turns cover several rounds of the ticker and the wrap from P4 to P0.
  expect(winners(5, 8)).toEqual(["P0", "P1", "P2", "P3", "P4", "P0", "P1", "P2"]);
  stage.root.removeChildren();
  expect(winners(1, 3)).toEqual(["P0", "P0", "P0"]);
  stage.root.removeChildren();
  expect(winners(0, 1)).toEqual([undefined]);
});
