/*
 * Plays the merge game on client and server together and checks that both hold the same board. A
 * move changes `mergeData`, waits in `pendingMoves` and is sent in a batch that the server
 * replays; injected failures must neither lose a move nor count it twice. The tests continue on
 * the board that the previous one has left, above all with the producer that the guided run
 * creates in cell 55, so their order matters. The last test repeats the comparison over a long
 * seeded run of random moves.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { mergeData } from "#merge/model/mergeData.ts";
import { mergeAction, mergeActionUpdate, speedUpForVideo } from "#merge/model/moveQueue.ts";
import { pendingMoves } from "#merge/model/pendingMoves.ts";
import { cellKeys, findPair, idOf, infoOf, nearestFree, servingKeys } from "#merge/rules/items.ts";
import type { MergeAction, MergeState } from "#merge/rules/types.ts";
import { Random } from "../../server/core/random.ts";
import { atlasOf } from "../../server/merge/atlas.ts";
import { replay } from "../../server/merge/replay.ts";
import { newMergePart } from "../../server/merge/state.ts";
import { followGuide } from "../driver/guides.ts";
import { Game } from "../driver.ts";

const game = new Game();
beforeAll(() =>
  game.start("1001", "veteran", (visit) => {
    const { player } = visit;
    // Has to come first, since it replaces the whole part, including the `found` entries written
    // below.
    player.merge = newMergePart();
    player.unlocks.opened = player.unlocks.opened.filter((system) => system !== "autoMerge");
    player.bag.prestige = 1660;
    // The announcement of a new item would end a run of auto merge, and cover the board.
    for (const { id } of atlasOf(visit).flatMap(({ list }) => list)) player.merge.found[id] = 2;
    // Whoever has paid merges automatically without trials.
    player.payments.totalPaid = 0;
  }),
);
afterAll(() => game.stop());

const cell = (key: string) => `MergeView/boardBg/${key}`;
const drag = (from: string, to: string) => game.drag(cell(from), cell(to));
const idAt = (key: string) => idOf(mergeData.board[key]!);
/**
 * A copy, so that a result keeps its values while the server plays on.
 */
const onServer = () => game.onServer(({ player }) => structuredClone(player.merge.state));
/**
 * Keeps what both sides must agree on. Running times such as `remain` are left out, because they
 * differ from moment to moment, and orders are sorted, because their sequence does not count.
 */
const layoutOf = ({ board, bags, orders }: MergeState) => ({
  board: Object.values(board).map((one) => [idOf(one), one.status, one.produce?.list, one.rewardList]),
  bag: bags.list.map(idOf),
  orders: orders.map(({ id }) => id).sort(),
});

/**
 * Sends what is queued and waits until nothing is pending. Compared earlier, moves still on their
 * way would look like differences.
 */
async function expectSameBoard() {
  mergeActionUpdate();
  await game.until(() => pendingMoves.list.length === 0);
  expect(layoutOf(mergeData)).toEqual(layoutOf(onServer()));
}

it("guides a player from the first merge to the first order", async () => {
  const hearts = LoginData.heart;
  services.setGuideStep?.(GuideEventType.GuideMerge, 2);
  await game.goto("merge");
  await game.see("MergeView");
  // The first drag empties 54, so the third can only move the item from 44 there. The last one
  // then merges it into 55.
  const mergeUpToTree = async () => {
    await drag("54", "55");
    await drag("45", "44");
    await drag("44", "54");
    await drag("54", "55");
  };
  await followGuide(game, GuideEventType.GuideMerge, { until: 7, at: { 3: mergeUpToTree } });
  await game.play(2);
  // An id is the type times 100 plus the level, so 4104 is type 41 at level 4.
  expect([idAt("55"), LoginData.heart - hearts, mergeData.mergeEnergy.energy]).toEqual([4104, 2, 98]);
  await followGuide(game, GuideEventType.GuideMerge);
  await game.play(3);
  // A reward may cover the board at this point, and a tap beside it closes it.
  if (game.findAll("ComReward2").length) await game.tapAt({ x: 375, y: 100 });
  await game.play(3);
});

it("produces on taps, and charges one trial for a long run of auto merge", async () => {
  await game.tap(cell("55"));
  for (let taps = 0; taps < 10; taps++) await game.tap(cell("55"));
  await game.tap("MergeView/eAutoBtn");
  await game.until(() => !findPair(mergeData));
  // One trial is charged for the whole run, however many merges it made.
  expect(LoginData.mergeOneBond.remainTrial).toBe(2);
  await expectSameBoard();
});

it("lifts a cloud, frees, locks and sells an item, and stores another", async () => {
  await game.play(2);
  await game.tap("MergeView/cloud1");
  await game.until(() => idAt("82") === 2201);
  await game.tap(cell("72"));
  // The second tap would sell what the first has paid for, and then unlock what is to be kept.
  await game.tapTwice("MergeView/selectBtnUnlock");
  await game.play(1);
  // The second of the two taps must be ignored, or the item would be unlocked again at once. After
  // a pause, a single tap does unlock it, which the sale needs.
  await game.tapTwice("MergeView/lockBtn");
  expect(onServer().board[72]).toMatchObject({ type: 42, status: 3 });
  await game.play(1);
  await game.tap("MergeView/lockBtn");
  await game.tap("MergeView/selectBtnSell");
  await game.drag(cell("73"), "MergeView/btnBag");
  // An empty cell has id 0: 72 has been sold, and the item from 73 lies in the bag.
  expect([idAt("72"), idAt("73"), idOf(onServer().bags.list[0]!)]).toEqual([0, 0, 4201]);
});

it("places a box and takes an item out of it", async () => {
  game.onServer(({ player }) => player.merge.state.mergeRewardBoxes.push({ type: 12, lvl: 1 }));
  // The box exists only on the server so far. A sync brings it over, and `true` sends the move at
  // once instead of leaving it in the queue.
  mergeAction({ type: "sync" }, true);
  await game.tap("MergeView/rewardBoxNode");
  const key = cellKeys.find((one) => idAt(one) === 1201)!;
  await game.tap(cell(key));
  await game.tap(cell(key));
  await expectSameBoard();
  expect(onServer().board[key]!.rewardList).toHaveLength(3);
});

it("fetches a producer when its cool-down and its upgrade step end", async () => {
  game.onServer(({ player }) => {
    const produce = player.merge.state.board[55]!.produce!;
    // An empty producer with 5 s to wait, so its cool-down ends within the test.
    Object.assign(produce, { nowCnt: 0, list: [], remain: 5 });
    produce.upgradeVals[3] = 10;
    const { bags, board } = player.merge.state;
    // A second producer of the same kind lies in the bag, as a clone, so that the two do not share
    // their stock and times.
    bags.list.push({ ...structuredClone(board[55]!), id: 99 });
  });
  mergeAction({ type: "sync" }, true);
  await game.tap(cell("55"));
  await game.see("MergeView/selectBtnSpeed");
  // There are two now, but the speed-up's place is not for selling.
  expect(game.find("MergeView/selectBtnSell")).toBeNull();
  // The test makes no move here: the client has to fetch the refilled producer by itself.
  await game.until(() => mergeData.board[55]!.produce!.nowCnt === 20);
  expect(game.text("MergeView/eUpProgressTime")).toContain("升级中");
  await game.until(() => mergeData.board[55]!.produce!.upgradeVals[2] === 1);
});

it("gives what a watched video brings, though another device has moved the producer meanwhile", async () => {
  const to = nearestFree(mergeData, "55")!;
  game.onServer(({ player }) => Object.assign(player.merge.state.board[55]!.produce!, { nowCnt: 0, remain: 5000 }));
  mergeAction({ type: "sync" }, true);
  await game.play(0.5);
  // Takes the next sequence number and goes straight into the server's replay, so the client does
  // not know of it and still sees the producer in 55.
  const move = { type: "move", pos1: "55", pos2: to, seq: mergeData.lastSeq + 1, by: "tablet" };
  game.onServer((visit) => replay(visit, JSON.stringify([move])));
  speedUpForVideo("55");
  // The request named 55, yet the cool-down must end where the producer stands now.
  await game.until(() => !onServer().board[to]!.produce!.remain);
  // Brings the producer back to 55, where the following tests expect it.
  mergeAction({ type: "move", pos1: to, pos2: "55" }, true);
  await expectSameBoard();
});

it("sends ten moves with the eleventh, and keeps them from another account", async () => {
  await expectSameBoard();
  // Requests of earlier tests are skipped by this count.
  const before = game.sent("/merge/action").length;
  for (let moves = 0; moves < 10; moves++) mergeAction({ type: "sync" });
  // The queue belongs to an account. With another uid it must look empty, and with the old one the
  // ten moves must be there again.
  LoginData.uid++;
  expect(pendingMoves.list).toEqual([]);
  LoginData.uid--;
  // The eleventh move triggers the sending without `true`, and all eleven travel in one request.
  mergeAction({ type: "sync" });
  await game.play(0.5);
  expect(
    game
      .sent("/merge/action")
      .slice(before)
      .map(({ actionList }) => JSON.parse(actionList ?? "").length),
  ).toEqual([11]);
});

// If only the batch is refused, the client takes the server's state and the move is gone: the
// target holds 0. If `/merge/show` is refused too, the batch stays queued and succeeds later, so
// 4104 arrives. The rows cannot be swapped, because the second leaves 55 empty.
it.each([
  ["drops a batch that the server refuses", ["/merge/action"], 0],
  ["keeps a batch while the server refuses everything", ["/merge/action", "/merge/show"], 4104],
] as const)("%s", async (_, paths, arrived) => {
  const free = nearestFree(mergeData, "55")!;
  for (const path of paths) game.failNext(path, "refused");
  mergeAction({ type: "move", pos1: "55", pos2: free }, true);
  await game.until(() => pendingMoves.list.length === 0, 20);
  expect([idAt(free), idOf(onServer().board[free]!)]).toEqual([arrived, arrived]);
});

it("opens the board although the server refuses the stored moves", async () => {
  await game.tap("MergeView/BtnClose");
  // Made after the board was closed and not sent at once, so this move is still stored when the
  // board opens again.
  mergeAction({ type: "sync" });
  game.failNext("/merge/show", "refused");
  await game.goto("merge");
  await game.see("MergeView");
  await game.play(1);
  await game.tap("MergeView/BtnClose");
});

/** A move of any kind; the rules refuse many of them. */
function randomMove(random: Random): MergeAction {
  const [pos1, pos2] = [random.pick(cellKeys), random.pick(cellKeys)];
  const { produce, rewardList } = mergeData.board[pos1]!;
  // On a full board there is no free cell. Any other position will do then, as a refused move is
  // simply not counted.
  const free = nearestFree(mergeData, pos1) ?? pos2;
  const pair = findPair(mergeData);
  const order = mergeData.orders.length ? random.pick(mergeData.orders) : undefined;
  // Stock is nearly always used up first. One time in ten the choice falls through to the lines
  // below.
  if (produce?.list[0] && random.chance(0.9)) return { type: "generate", newUuid: produce.list[0], pos1, pos2: free };
  if (rewardList?.[0]) return { type: "generateByRewardList", newUuid: rewardList[0], pos1, pos2: free };
  if (produce?.remain) return { type: "speedUpByGold", pos1 };
  // Each chance applies only to what the earlier lines have let through. For a cell with neither
  // stock, rewards nor a cool-down, and with a pair and an order on the board, a merge has 5%, an
  // order 0.95 × 2% = 1.9% and a plain move 0.931 × 10%, about 9.3%.
  if (pair && random.chance(0.05)) return { type: "merge", pos1: pair.from, pos2: pair.to };
  if (order && random.chance(0.02))
    return {
      type: "finishOrder",
      id: order.id,
      posList: servingKeys(mergeData, order).filter((key) => key !== undefined),
    };
  if (random.chance(0.1)) return { type: "move", pos1, pos2 };
  if (random.chance(0.1)) return { type: "moveToBoard", id: random.whole(1, 4), pos1 };
  if (random.chance(0.9)) return { type: "gotBox", pos1 };
  return {
    type: random.pick(["sell", "moveToBag", "gotElementReward", "lockAuto", "unlockAuto", "unlockElement"] as const),
    pos1,
  };
}

it("holds the server's board after 2,000 random moves with failing requests, each counted once", async () => {
  // A fixed seed repeats the same series of random numbers in each run.
  const random = new Random(7);
  // More energy than 2,000 moves can use at one each, so producing does not stop for lack of it.
  game.onServer(({ player }) => (player.merge.state.mergeEnergy.energy = 5000));
  mergeAction({ type: "sync" });
  await expectSameBoard();
  // Read after the boards agree, so the difference at the end covers this run's moves only.
  const first = mergeData.lastSeq;
  let generated = 0;
  let gained = 0;
  // Has no step of its own: `made` grows only for accepted moves, so refused ones do not shorten
  // the run.
  for (let made = 0; made < 2000; ) {
    const move = randomMove(random);
    // Looked up before the move, because collecting removes the item from the board.
    const item = move.type === "gotElementReward" ? infoOf(mergeData, mergeData.board[move.pos1]!) : undefined;
    // A truthy result means that the rules have refused the move, so it must not enter the sums.
    if (mergeAction(move, random.chance(0.1))) continue;
    made++;
    if (item?.sellType === "mergeEnergy") gained += item.sellNum;
    if (move.type === "generate") generated++;
    if (random.chance(0.03))
      game.failNext("/merge/action", random.pick(["lost", "unsent", "rubbish", "status"] as const));
    // Time passes only now and then, so requests and their failures fall between moves and several
    // moves share a batch.
    if (random.chance(0.25)) await game.play(0.02);
  }
  // A failure set up near the end may still strike, so sending is repeated, at most 50 times.
  for (let tries = 0; tries < 50 && pendingMoves.list.length; tries++) {
    mergeActionUpdate();
    await game.play(0.5);
  }
  await expectSameBoard();
  expect(generated).toBeGreaterThan(100);
  // The sequence number has grown by exactly one for each accepted move. The server's energy must
  // match the sums too: 30 gained and 400 generated would leave 5000 + 30 - 400 = 4630, and a
  // batch applied twice would break this.
  expect([mergeData.lastSeq - first, onServer().mergeEnergy.energy]).toEqual([2000, 5000 + gained - generated]);
}, 60_000);
