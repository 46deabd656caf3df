/*
 * Plays the merge screen's panels in a started game, by taps on its nodes, and compares what the
 * client shows and counts with what the server holds. All tests share one veteran player and run
 * in order, so bag, board, level and totals left by one are the start of the next. The energy test
 * needs the first 1000 diamonds untouched; later ones read the total first and check only the
 * difference. onServer reads or edits the server's state behind the client's back, and failNext
 * spoils the next requests to a path, to show that a retry neither loses nor repeats a payment.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { MergeBoard } from "#merge/board/MergeBoard.tsx";
import { sourcesOf } from "#merge/collection/sources.ts";
import { openBoard } from "#merge/model/announcements.ts";
import { mergeData, refreshData } from "#merge/model/mergeData.ts";
import { mergeAction, syncBoard } from "#merge/model/moveQueue.ts";
import { cellWith, chestType, idOf, itemOf, mostBagSlots, nearestFree } from "#merge/rules/items.ts";
import { progressOf } from "../../server/merge/progress.ts";
import { bag, orders } from "../../server/merge/tables/board.ts";
import { producerLevels } from "../../server/merge/tables/chains.ts";
import { byDiamonds, byVideo, energyGift, freeGift } from "../../server/merge/tables/supplies.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(async () => {
  await game.start("1001", "veteran", ({ player }) => {
    player.vipUntil = 0;
    player.bag.diamond = 1000;
    // Overwrites the first two slots in place, so the bag keeps its number of slots and their ids.
    for (const [index, id] of [5104, 5206].entries()) Object.assign(player.merge.state.bags.list[index]!, itemOf(id));
    Object.assign(player.merge.found, { 5104: 2, 5206: 2 });
  });
  await game.goto("merge");
  await game.see("MergeView");
});
afterAll(() => game.stop());

/**
 * A function, since the client's number changes during a test and must be read anew each time.
 */
const energy = () => mergeData.mergeEnergy.energy;

// The free claim and the one after the video give the same amount, hence twice byVideo in the sum.
// Diamonds and money add one amount each.
it("gives energy free, for a video although its claim fails at first, for diamonds and for money", async () => {
  const showVideo = vi.spyOn(services as Required<typeof services>, "showVideo");
  const before = energy();
  await game.tap("MergeView/btnEnergy");
  for (const button of ["BtnFree", "BtnVideo", "BtnDiamond", "ePayBtn"]) {
    if (button === "BtnVideo") {
      // The video has been watched when this claim is refused. The second tap on the same button
      // must claim again without showing another one, so showVideo is counted once over both taps.
      game.failNext("/merge/got-energy", "refused");
      await game.tap(`MergeEnergy/${button}`);
      await game.play(1);
    }
    await game.tap(`MergeEnergy/${button}`);
    await game.takeRewards();
  }
  expect(showVideo).toHaveBeenCalledTimes(1);
  showVideo.mockRestore();
  expect(energy() - before).toBe(2 * byVideo.mergeEnergy + byDiamonds.mergeEnergy + energyGift.rewards.mergeEnergy);
  // Counts from the 1000 diamonds of the setup: one purchase takes some, and the gift bought with
  // money brings some back.
  expect(LoginData.diamond).toBe(1000 - byDiamonds.diamonds + energyGift.rewards.diamond);
  expect([game.text("MergeEnergy/Gift/Left"), mergeData.energyDot]).toEqual(["今日剩余2次", 0]);
  await game.tap("MergeEnergy/BtnClose");
});

// A second player sends the requests directly, without a client whose panels could hold them back,
// so it is the server that must refuse.
it("refuses a claim without its video, an atlas reward twice, and one for what was not found", async () => {
  const other = game.addPlayer(1002);
  const free = () => other.send("/merge/got-energy", { id: byVideo.id, rewardType: 0 });
  const atlas = (id: number) => other.send("/merge/got-unlock-atlas-rewards", { id });
  other.onServer(({ player }) => (player.merge.found[5101] = 1));
  await free();
  await atlas(5101);
  // The entries are functions, so each request leaves only when its turn comes. The first two
  // repeat what has just succeeded; 5108 was never marked as found.
  for (const again of [free, () => atlas(5101), () => atlas(5108)]) await expect(again()).rejects.toThrow("refused");
});

it("puts two items of the bag on two cells, and sells a slot", async () => {
  const { diamond } = LoginData;
  await game.tap("MergeView/btnBag");
  // Spoils the first request that carries a move. Both items must still reach the server's board,
  // and the slot must still be paid just once.
  game.failNext("/merge/action", "unsent");
  for (const index of [0, 1]) await game.tap(await game.row("MergeBags", index, "icon"));
  await game.tap("MergeBags/BtnUnlock");
  await game.tap("ComAlert/BtnConfirm");
  await game.play(5);
  const { board, bags } = game.onServer(({ player }) => structuredClone(player.merge.state));
  expect(
    Object.values(board)
      .filter((cell) => cell.status === 0)
      .map(idOf),
  ).toEqual(expect.arrayContaining([5104, 5206]));
  // Type 0 is an empty slot. Five of them on the server mean that both items have left and that
  // the bought slot is there; the client must count five too.
  expect([bags.list.map(({ type }) => type), mergeData.bags.list.length]).toEqual([[0, 0, 0, 0, 0], 5]);
  expect(LoginData.diamond).toBe(diamond - bag.unlockCostDiamond);

  // A price that has changed is not paid, but shown.
  game.onServer(({ player }) => (player.merge.state.bags.unlockCostDiamond = 200));
  // The client still offers the old price here. The server's new one must stop the purchase, leave
  // the diamonds as they were and appear on the button.
  await game.tap("MergeBags/BtnUnlock");
  await game.tap("ComAlert/BtnConfirm");
  await game.play(2);
  expect(LoginData.diamond).toBe(diamond - bag.unlockCostDiamond);
  expect(game.text("MergeBags/BtnUnlock")).toBe("200");
  await game.tap("MergeBags/BtnClose");
});

it("sells no slot for a bag of full size", async () => {
  // Fills only the client's list, with empty slots up to the limit. The server's bag stays as it
  // is.
  mergeData.bags.list = Array.from({ length: mostBagSlots }, (_, index) => ({ id: index + 1, type: 0, lvl: 0 }));
  await game.tap("MergeView/btnBag");
  // Rows count from 0, so the row at index mostBagSlots would be the one after the last slot,
  // where a further slot would be offered.
  await expect(game.row("MergeBags", mostBagSlots)).rejects.toThrow("has no row");
  await game.tap("MergeBags/BtnClose");
  // Puts the server's real bag back in place of the invented one, which the later tests would
  // otherwise inherit.
  refreshData(game.onServer(progressOf));
});

it("upgrades a producer by hearts and diamonds, paying each step once, and announces its new level", async () => {
  const { heart, diamond, seconds } = producerLevels[0]!.step!;
  const before = { heart: LoginData.heart, diamond: LoginData.diamond };
  await game.tap("MergeView/boardBg/55");
  await game.tap("MergeView/selectHelp");
  const hearts = await game.see("MergeUpProduceView/BtnHeart");
  // The box is read before the first tap, so both taps hit the same spot, 20 units inside the
  // right edge, even when the first has already changed the panel.
  const { x, width, y, height } = hearts.worldBox;
  // A second tap there would speed the step up, for diamonds.
  for (let taps = 0; taps < 2; taps++) await game.tapAt({ x: x + width - 20, y: y + height / 2 });
  await game.see("MergeUpProduceView/BtnSpeedUp");
  // Lets the step that hearts paid for run out, so that the diamonds below pay for another one.
  await game.play(seconds + 2);
  // The first request fails as lost and the one after it as unsent. Two taps and the repeated
  // sending must together cost one diamond price.
  game.failNext("/merge/action", "lost", "unsent");
  for (let taps = 0; taps < 2; taps++) await game.tap("MergeUpProduceView/BtnDiamond");
  await game.until(() => LoginData.diamond < before.diamond, 20);
  expect([before.heart - LoginData.heart, before.diamond - LoginData.diamond]).toEqual([heart, diamond]);
  // Must be asked before the last steps: it is the free cell nearest to the producer, where the
  // sample of the new level is expected to land. Afterwards that cell is taken.
  const sample = nearestFree(mergeData, "55")!;
  // Spies on the prototype, because the board already exists and its instance is not at hand. The
  // real method still runs.
  const flyIn = vi.spyOn(MergeBoard.prototype as unknown as { flyIn(key: string): void }, "flyIn");
  for (let steps = 0; steps < 2; steps++) {
    // The next step has a price of its own.
    await game.play(1);
    await game.tapTwice("MergeUpProduceView/BtnDiamond");
  }
  await game.tap("MergeUnlockIconView/BtnClose");
  // The sample lies on the predicted cell and has flown in once, although the last steps were
  // tapped twice each.
  expect([idOf(mergeData.board[sample]!), flyIn.mock.calls.map(([key]) => key)]).toEqual([5101, [sample]]);
  flyIn.mockRestore();
  await game.until(() => !game.find("MergeUnlockIconView"));
  expect(game.text("MergeUpProduceView/Now/Level")).toBe("当前5级");
  await game.tap("MergeUpProduceView/BtnClose");
});

it("shows a source's running step when it is opened again, and its end from any reply", async () => {
  await game.tap("MergeView/boardBg/43");
  await game.tap("MergeView/selectHelp");
  await game.tap("MergeGoodsInfo/Source0");
  await game.tap("MergeUpProduceView/BtnHeart");
  await game.tap("MergeUpProduceView/BtnClose");
  await game.tap("MergeGoodsInfo/Source0");
  await game.see("MergeUpProduceView/BtnSpeedUp");
  // Replaces the entries at index 2 and 3 with 1 and 0, on the server alone. The open panel learns
  // that the step is over from the reply to syncBoard, and offers hearts again.
  game.onServer(({ player }) => player.merge.state.board[55]!.produce!.upgradeVals.splice(2, 2, 1, 0));
  syncBoard();
  await game.see("MergeUpProduceView/BtnHeart");
  await game.tap("MergeUpProduceView/BtnClose");
  await game.tap("MergeGoodsInfo/BtnClose");
});

it("takes the price of a move whose reply was lost, when a reply without totals confirms the move", async () => {
  const { diamond } = LoginData;
  // The producer on 55 has gone up a level by now, so its next step is priced by the second entry.
  const { diamond: price } = producerLevels[1]!.step!;
  game.failNext("/merge/action", "lost");
  mergeAction({ type: "upgradeProduce", pos1: "55", useDiamond: 1 }, true);
  await game.settle();
  // Hands the client progress that contains the move but no diamond total. The client must then
  // subtract the price itself, and only once.
  refreshData(game.onServer(progressOf));
  await game.play(6);
  expect(LoginData.diamond).toBe(diamond - price);
});

it("announces a discounted order after a claim, and scrolls it into sight", async () => {
  // The next order made is then number discountEvery, the one that gets a discount and is looked
  // up by that number below.
  game.onServer(({ player }) => (player.merge.ordersMade = orders.discountEvery - 1));
  await game.tap("MergeView/getBtn");
  await game.takeRewards();
  await game.see("MergeUnlockItemView");
  await game.play(1);
  await game.tapAt({ x: 375, y: 100 });
  await game.until(() => !game.find("MergeUnlockItemView"));
  const { x } = openBoard()!.orders.getOrderItemPos(orders.discountEvery)!;
  // Accepts a position between 125 and 625.
  expect(Math.abs(x - 375)).toBeLessThan(250);
});

it("pays for a found level in the atlas, and then shows it", async () => {
  const before = energy();
  await game.tap("MergeView/btnAtlas");
  await game.tap("MergeAtlas/item4104/BtnClaim");
  await game.see("MergeAtlas/item4104/Title");
  expect(energy() - before).toBe(4);
  await game.play(3);
  await game.tap("MergeAtlas/BtnClose");
});

it("lists the three best producers as the sources of their goods", () => {
  // Cells 11 to 15 hold 4104, 4106, 4103, 4105 and 4106. The two 4106 come first, in the order of
  // their cells 12 and 15, then 4105 on 14; 4104 and 4103 fall outside the three.
  const board = Object.fromEntries([4104, 4106, 4103, 4105, 4106].map((id, at) => [11 + at, cellWith(itemOf(id))]));
  const chain = mergeData.atlas.find(({ type }) => type === 51);
  expect(sourcesOf({ ...mergeData, board }, chain)).toMatchObject([{ pos: "12" }, { pos: "15" }, { pos: "14" }]);
  // The same board yields no source once syncElementLvl is empty.
  expect(sourcesOf({ ...mergeData, board, syncElementLvl: {} }, chain)).toEqual([]);
});

it("names a chest as the source of a part only while the player lacks its producer", () => {
  const chain = mergeData.atlas.find(({ type }) => type === 42);
  // Bag and board are replaced, so the given item is the only one the player has. With 4201 a
  // chest is named; with 4204 the list is empty.
  const sources = (id: number) =>
    sourcesOf({ ...mergeData, bags: { ...mergeData.bags, list: [] }, board: { 11: cellWith(itemOf(id)) } }, chain);
  expect([sources(4201)[0]?.type, sources(4204)]).toEqual([chestType, []]);
});

it("points at a pack, sells its chest, and hands out the day's free gift", async () => {
  // The number of boxes is kept so that slice can later show just those that the purchase has
  // added.
  const [before, boxes] = [energy(), mergeData.mergeRewardBoxes.length];
  DataProxy.gotoAimNew("mergeWelfare_hand", { id: 1206 });
  await game.see("MergeWelfareView/FingerItem");
  expect(game.find("MergeWelfareView/BtnClose")).toBeNull();
  await game.tap("MergeWelfareView/BtnFree");
  await game.takeRewards();
  expect(energy() - before).toBe(freeGift.mergeEnergy);
  await game.tap(await game.row("MergeWelfareView", 5, "payBtn"));
  await game.takeRewards();
  expect(mergeData.mergeRewardBoxes.slice(boxes).map(idOf)).toEqual([1206]);
  await game.tap("MergeWelfareView/BtnClose");
});

it("points a beginner at an order that has become ready, for two seconds", async () => {
  game.onServer(({ player: { merge } }) => {
    merge.ordersDone = 0;
    Object.assign(merge.found, { 5206: 2, 5207: 2 });
    // Every order wants 5207, which the two 5206 on cells 63 and 64 merge into, so whichever order
    // is looked at becomes ready.
    for (const order of merge.state.orders) order.need = [itemOf(5207)];
    for (const key of [63, 64]) merge.state.board[key] = cellWith(itemOf(5206));
  });
  // The client must know the changed orders and cells before it merges, or it would work with its
  // old board.
  syncBoard();
  await game.settle();
  mergeAction({ type: "merge", pos1: "63", pos2: "64" }, true);
  await game.see("MergeView/info/FingerItem");
  await game.play(2.5);
  expect(game.find("MergeView/info/FingerItem")).toBeNull();
});
