/*
 * Plays the merge game through its requests, on a stocked board with known amounts in the bag.
 * Most tests send batches of moves and check the answer, reaching into the state only to set up a
 * rare case or to compare the board. They cover refused moves, two devices, producers, chests,
 * order hints, prices and the passing of time.
 */
import { expect, it } from "vitest";
import { cellWith, idOf, itemOf, nearestFree, upgradeSteps } from "#merge/rules/items.ts";
import type { MergeAction } from "#merge/rules/types.ts";
import { testGame } from "../testGame.ts";
import { growTown } from "../town/growTown.ts";
import { mergeDotOf } from "./progress.ts";
import { firstBoard, orders } from "./tables/board.ts";
import { stockBoard } from "./veteran.ts";

function stocked() {
  const server = testGame();
  server.visit((visit) => {
    stockBoard(visit);
    Object.assign(visit.player.bag, { gold: 1000, diamond: 100, heart: 80, prestige: 0 });
  });
  // The counter lives outside `play`, so numbers keep rising from batch to batch and no move is
  // taken for a repeat of an earlier one.
  let seq = 0;
  const send = (actionList: string) => server.ask("/merge/action", { actionList });
  const play = (...moves: MergeAction[]) => send(JSON.stringify(moves.map((move) => ({ ...move, seq: ++seq }))));
  return { ...server, send, play };
}

it.each<[string, MergeAction]>([
  ["a merge of different items", { type: "merge", pos1: "34", pos2: "43" }],
  ["a merge from under a veil", { type: "merge", pos1: "42", pos2: "34" }],
  ["a swap with a veiled item", { type: "move", pos1: "34", pos2: "42" }],
  ["a move under a cloud", { type: "move", pos1: "34", pos2: "11" }],
  ["an item that the producer does not have next", { type: "generate", newUuid: 5108, pos1: "55", pos2: "56" }],
  ["one cell for two needs", { type: "finishOrder", id: 1, posList: ["34", "34"] }],
  ["the sale of a producer", { type: "sell", pos1: "55" }],
  ["goods claimed as a reward", { type: "gotElementReward", pos1: "43" }],
  ["a cloud without the prestige", { type: "unlock", id: 4 }],
  ["a level-up before its steps", { type: "speedUpProduceFinish", pos1: "55" }],
])("refuses %s and changes nothing", (_, move) => {
  const { play } = stocked();
  // An empty batch answers with the current state, which serves as the picture before the move.
  const before = structuredClone(play());
  const { errTip, ...after } = play(move);
  expect(errTip).not.toBe("");
  // `errTip` and `lastSeq` are set aside because only the refused move brings an error and a
  // number of its own; the rest has to match exactly.
  expect({ ...after, errTip: "", lastSeq: 0 }).toEqual(before);
});

it("takes no move that the player made before another device's, and takes a repeat as played", () => {
  const { send, visit } = stocked();
  const move = (by: string, seq: number, pos1: string) => send(JSON.stringify([{ type: "sell", pos1, seq, by }]));
  move("phone", 1, "43");
  move("tablet", 2, "34");
  const before = visit(({ player }) => structuredClone(player.merge.state.board));
  // The tablet has already played number 2, so the phone's own number 2 was made on a board that
  // has since changed.
  expect(() => move("phone", 2, "35")).toThrow("changed_elsewhere");
  // Number 1 from the phone counts as played although it now names another cell; the comparison
  // below shows that 35 was not sold.
  expect(move("phone", 1, "35").errTip).toBe("");
  expect(visit(({ player }) => player.merge.state.board)).toEqual(before);
});

it("sells a producer only while another of its chain is as high, and puts no parts of it into chests", () => {
  const { play, visit } = stocked();
  // Both make the same goods; the higher one stays.
  visit(({ player: { merge } }) => (merge.state.board[56] = cellWith(itemOf(4105))));
  expect(play({ type: "sell", pos1: "56" }).errTip).not.toBe("");
  // With the higher producer on 56, the one on 55 may go, and it pays gold.
  expect(play({ type: "sell", pos1: "55" }).rewardsList).toMatchObject([{ type: "gold" }]);
  const chests = ["34", "35", "43", "44", "63", "64"];
  visit(({ player: { merge } }) => {
    for (const key of chests) merge.state.board[key] = cellWith(itemOf(1202));
  });
  const { board } = play();
  // 41 is the type of the producer just sold, as in 4105; none of the six chests may contain it.
  expect(chests.flatMap((key) => board[key]!.rewardList!).filter((id) => itemOf(id).type === 41)).toEqual([]);
});

it("knows every item of the first board", () => {
  const { ask } = stocked();
  const known = ask("/merge/show", { actionList: "null" }).atlas.flatMap(({ list }) => list.map(({ id }) => id));
  // Zeros are empty cells, and some ids are stored as negative numbers, so the sign is dropped
  // before the lookup.
  expect(firstBoard.flat().filter((id) => id && !known.includes(Math.abs(id)))).toEqual([]);
});

// `__proto__` and `toString` exist on ordinary objects, so a plain lookup by name would find
// something; such a list has to be refused as a whole.
it.each(["{}", '[{"type":"sell","pos1":"__proto__","seq":1}]', '[{"type":"toString","seq":1}]'])(
  "refuses the list %s",
  (list) => {
    expect(() => stocked().send(list)).toThrow("tips16");
  },
);

it("drops a sample beside an upgraded producer, but not where a later move of the batch goes", () => {
  const { play, visit } = stocked();
  const nearest = visit(({ player: { merge } }) => {
    // Fills in the finished steps directly, so that the level-up can be completed without paying
    // for them.
    merge.state.board[55]!.produce!.upgradeVals[2] = upgradeSteps;
    // Asked before the batch, this is the cell a sample would take first, and the second move of
    // the batch heads for it.
    return nearestFree(merge.state, "55")!;
  });
  const { addPos, board, errTip } = play(
    { type: "speedUpProduceFinish", pos1: "55" },
    { type: "move", pos1: "43", pos2: nearest },
  );
  // No error means the move got its cell, and the one added position holds the sample, 5101. The
  // next answer no longer reports it.
  expect([errTip, addPos!.map((key) => idOf(board[key]!))]).toEqual(["", [5101]]);
  expect(play().addPos).toEqual([]);
});

it.each([
  [0, 1],
  [orders.hinted, 0],
])("after %i orders, answers the move that makes an order ready with showHand %i", (done, showHand) => {
  const { play, visit } = stocked();
  visit(({ player: { merge } }) => {
    merge.ordersDone = done;
    // All orders ask for the same item, so its arrival on the board makes an order ready whichever
    // one is looked at.
    for (const order of merge.state.orders) order.need = [itemOf(5206)];
  });
  expect([play({ type: "merge", pos1: "63", pos2: "64" }).showHand, play().showHand]).toEqual([0, 0]);
  visit(({ player: { merge } }) => (merge.state.bags.list[0] = { ...merge.state.bags.list[0]!, ...itemOf(5206) }));
  // The hint comes only with the move that makes the order ready; the empty batch after it gets 0
  // again. Once `orders.hinted` orders are done it does not come at all.
  expect([play({ type: "moveToBoard", id: 1, pos1: "56" }).showHand, play().showHand]).toEqual([showHand, 0]);
});

it("cools an empty producer, keeps that in the bag, and refills it there and the energy with time", () => {
  const { play, passHours } = stocked();
  // Twenty rounds use up the producer's stock. Each item is sold at once, which frees cell 56 for
  // the next; at 100 gold apiece they take the gold from 1000 to 3000.
  for (let made = 0; made < 20; made++)
    play({ type: "generate", newUuid: 5101, pos1: "55", pos2: "56" }, { type: "sell", pos1: "56" });
  const cooling = play({ type: "moveToBag", pos1: "55" }, { type: "moveToBoard", id: 1, pos1: "56" });
  expect(cooling).toMatchObject({
    gold: 3000,
    mergeEnergy: { energy: 80 },
    board: { 56: { produce: { remain: 120 } } },
  });
  play({ type: "moveToBag", pos1: "56" });
  // An eighth of an hour is 450 seconds. Three points of energy at 120 seconds each use 360, and
  // the 90 left over leave 30 until the next, hence 83 and 30. The same time outlasts the
  // producer's 120 seconds of cooling, although it lies in the bag.
  passHours(0.125);
  expect(play({ type: "moveToBoard", id: 1, pos1: "56" })).toMatchObject({
    mergeEnergy: { energy: 83, energyRemainSecond: 30 },
    board: { 56: { produce: { nowCnt: 20 } } },
  });
});

it("pays more gold for the same item in a larger town, as its atlas says", () => {
  const sale = (progress: number) => {
    const { visit, ask, play } = stocked();
    visit((one) => growTown(one, progress));
    const { atlas } = ask("/merge/show", { actionList: "null" });
    const { sellNum } = atlas.flatMap(({ list }) => list).find(({ id }) => id === 5101)!;
    // The atlas price and the gold paid are worked out in separate requests, so this catches a
    // scale applied to only one of them.
    expect(play({ type: "sell", pos1: "34" }).rewardsList).toEqual([{ type: "gold", val: sellNum }]);
    return sellNum;
  };
  // Each call starts a game of its own, so the first sale cannot influence the second.
  expect(sale(0.8)).toBeGreaterThan(100 * sale(0));
});

it("raises a producer after four steps, paid in hearts or diamonds", () => {
  const { play, passHours } = stocked();
  const pay = (useDiamond: number) => play({ type: "upgradeProduce", pos1: "55", useDiamond });
  pay(1);
  pay(0);
  // After two steps a third is refused until `speedUpProduceUpgrade` has been played; the refused
  // one does not count towards the four.
  expect(pay(0).errTip).not.toBe("");
  play({ type: "speedUpProduceUpgrade", pos1: "55" });
  pay(1);
  pay(0);
  // The second wait is passed by time instead. The two steps paid in hearts take 80 down to 40,
  // and everything paid in diamonds comes to 23.
  passHours(1);
  expect(play({ type: "speedUpProduceFinish", pos1: "55" })).toMatchObject({
    heart: 40,
    diamond: 77,
    board: { 55: { lvl: 5 } },
  });
});

it("marks the entry for a claim, or else for energy that has filled up meanwhile", () => {
  const { ask, visit, passHours } = testGame();
  expect(ask("/merge/show", { actionList: "null" }).mergeDot).toBe(1);
  ask("/merge/got-energy", { id: "1", rewardType: "0" });
  // Set below full by hand, so that with the claim made neither reason for a dot is left.
  visit(({ player }) => (player.merge.state.mergeEnergy.energy = 90));
  expect(visit(mergeDotOf)).toBe(0);
  // At one point per 120 seconds an hour is worth 30, more than enough to fill up from 90.
  passHours(1);
  expect(visit(mergeDotOf)).toBe(2);
});
