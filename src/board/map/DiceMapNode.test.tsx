/*
 * Puts a real map on the stage, with the opening of views stubbed, and checks how the cells follow
 * the board's data and how the bubble behaves. Each test starts from the same four filled cells;
 * new data shows only after `updateGrid`.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Sprite, stage } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { pass } from "../../../test/time.ts";
import { QipanInfoData } from "../model/DiceProxy.ts";
import type { DiceGridType } from "../wire.ts";
import { DiceMapNode } from "./DiceMapNode.tsx";

let map: DiceMapNode;
const showView = vi.spyOn(UIView._ins, "showView").mockImplementation(() => {});

const board = (cells: Record<number, DiceGridType>) => {
  // Cells count from 1: the entry 5: "jigsaw" fills index 4, and cells without an entry become
  // "space".
  QipanInfoData.qipan = Array.from({ length: 62 }, (_, index) => cells[index + 1] ?? "space");
};
const pictureOf = (cell: number) => map.getGridByNum(cell).getComponent(Sprite)!.src.split("_").at(-1);
/** What lies on a cell, once it has landed. */
const itemOn = (cell: number) => {
  const image = map.getGridByNum(cell).find("DiceDropItem/Image");
  return image?.active ? image.getComponent(Sprite)!.src.split("_").at(-1) : null;
};

beforeEach(() => {
  showView.mockClear();
  // The data must be there before the map is added, because the map draws itself on loading.
  board({ 1: "gold", 2: "gold", 5: "jigsaw", 9: "attack" });
  stage.root.add(<DiceMapNode ref={(made) => (map = made)} x={375} y={667} />);
  // The notes lie outside the map's own tree, so they have to be added separately.
  stage.root.add(map.notes);
});
afterEach(() => stage.root.removeChildren());

it("drops items onto the cells that have changed, and removes collected ones", async () => {
  // Cell 1 holds gold but is green, as the first cell is whatever lies on it.
  expect([1, 2, 5, 9].map(pictureOf)).toEqual(["green", "gold", "space", "green"]);
  expect([itemOn(5), showView.mock.calls]).toEqual(["jigsaw", []]);
  map.updateGrid();
  expect(showView).not.toHaveBeenCalled();

  board({ 1: "gold", 2: "gold", 5: "bagGold2", 7: "fruit", 9: "attack" });
  map.updateGrid();
  // Only cells 5 and 7 differ from the last drawing in a way that lays an item, so there are two
  // tips.
  expect(showView.mock.calls.map(([view, , options]) => [view, options?.data])).toEqual([
    [ViewType.TipDrupItemView, "bagGold2"],
    [ViewType.TipDrupItemView, "fruit"],
  ]);
  // Until it lands, the picture hangs on the falling skeleton instead of the item's node, so none
  // is found here.
  expect([itemOn(5), itemOn(7)]).toEqual([null, null]);
  await pass(2.5);
  expect([itemOn(5), itemOn(7)]).toEqual(["gold2", "fruit"]);
  board({ 9: "attack" });
  map.updateGrid();
  await pass(1);
  // The rising copies destroy themselves after 0.6 seconds. No cell is "steal", so no victim's
  // head lies in this node either.
  expect([itemOn(5), itemOn(7), map.effectNode.children]).toEqual([null, null, []]);
});

it("explains a cell in one bubble, which moves with the map until the next touch closes it", async () => {
  const grid = map.getGridByNum(9);
  // A cell is anchored at its lower edge, so a point 50 above it lies on the picture. The half
  // second outlasts the bubble's tween of 0.4.
  const tap = async (place = grid.toWorld({ x: 0, y: 50 })) => {
    touchStart(1, place);
    touchEnd(1, place);
    await pass(0.5);
  };
  await tap();
  await tap();
  // The view is found again by the cell's name, so the second tap adds no second one.
  expect(map.notes.children.map(({ name, active }) => [name, active])).toEqual([["grid_9", true]]);
  const bubble = map.notes.children[0]!.find("effectNode")!;
  const { y } = bubble.toWorld();
  // The notes do not move with the map, so the bubble can only follow through its own `update`.
  map.node.y += 80;
  await pass(0.1);
  expect(bubble.toWorld().y).toBeCloseTo(y + 80);
  // A point far from the cell and the bubble closes it just as well.
  await tap({ x: 5, y: 5 });
  expect(map.notes.children[0]!.active).toBe(false);
});
