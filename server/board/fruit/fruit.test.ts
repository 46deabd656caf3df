/*
 * Tests packing, sending and guild help for the fruit order with two veterans who own plenty of
 * fruit. `boxes` is the first player's order at the start, and later calls of `/fruit/show` reveal
 * how it changed.
 */
import { expect, it } from "vitest";
import { FruitBoxStatus } from "#board/fruit/wire.ts";
import { withVeterans } from "../../testGame.ts";
import { giveFruit } from "./help.ts";

function veterans() {
  const game = withVeterans(1001, 1002);
  for (const uid of [1001, 1002]) {
    game.visit((visit) => {
      Object.assign(visit.player.bag, { fruit1: 20, fruit2: 20, fruit3: 20, fruit4: 20 });
    }, uid);
  }
  return { ...game, boxes: game.ask("/fruit/show").fruit.boxes };
}

it("packs each box once, and pays once when the plane is back", () => {
  const { ask, boxes, passHours } = veterans();
  for (const { id } of boxes) {
    ask("/fruit/fill", { id: String(id) });
    expect(() => ask("/fruit/fill", { id: String(id) })).toThrow();
  }
  // Everything is packed, but the plane is still away.
  expect(() => ask("/fruit/got-all-rewards")).toThrow();
  passHours(4);
  // A new order is already there, yet its boxes stay closed until the old rewards are collected.
  const next = { id: String(ask("/fruit/show").fruit.boxes.at(-1)!.id) };
  expect(() => ask("/fruit/fill", next)).toThrow("fruit12");
  expect(ask("/fruit/got-all-rewards").rewards).toMatchObject({ diamond: 10, energy: 15 });
  expect(() => ask("/fruit/got-all-rewards")).toThrow();
});

it("lets an order ask once, and another member give once", () => {
  const { ask, visit, boxes, pushes } = veterans();
  const { id, fruitId, need } = boxes[0]!;
  ask("/fruit/ask-to-guild", { id: String(id) });
  // Another box of the same order, so the limit holds for the order and not for the box.
  expect(() => ask("/fruit/ask-to-guild", { id: String(id + 1) })).toThrow();
  const askId = visit(({ player }) => player.fruit.ask!.id);
  const give = (uid: number) => visit((helper) => giveFruit(helper, 1001, askId), uid);
  // Players cannot answer their own request; this must not close it for the helper.
  expect(() => give(1001)).toThrow();
  give(1002);
  expect(() => give(1002)).toThrow();
  // The helper's fruit pays for the box; bags count from 0 and fruit ids from 1.
  expect(ask("/fruit/show", {}, 1002).fruit.bags[fruitId - 1]).toBe(20 - need);
  expect(ask("/fruit/show").fruit.boxes[0]!.status).toBe(FruitBoxStatus.CanThanks);
  expect(pushes).toContainEqual(expect.objectContaining({ type: "guild:helpFruit", toUid: 1001 }));
});

it("answers a player without a guild, and keeps the order's request until they have one", () => {
  const { ask, visit, boxes } = veterans();
  const params = { id: String(boxes[0]!.id) };
  const gid = visit(({ player }) => {
    // Without fruit the box stays short, so its status depends on the guild alone.
    Object.assign(player.bag, { fruit1: 0, fruit2: 0, fruit3: 0, fruit4: 0 });
    const { guildId } = player;
    player.guildId = 0;
    return guildId;
  });
  // The request is answered instead of refused, but nothing is sent.
  expect(ask("/fruit/ask-to-guild", params).fruit.boxes[0]!.status).toBe(FruitBoxStatus.NotEnough);
  visit(({ player }) => (player.guildId = gid));
  // Back in the guild, the order still has its one request.
  expect(ask("/fruit/show").fruit.boxes[0]!.status).toBe(FruitBoxStatus.CanAsk);
});
