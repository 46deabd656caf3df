/*
 * Drives `DiceRoll` through whole rolls while the server, the views and the event listeners are
 * replaced by mocks. A request waits in `requests` until a test answers or fails it, an event's
 * animation lasts until `played` ends it, and a view stays open until its `closeCall` runs. Tests
 * can therefore stop a roll at a chosen stage and look at the shared state there. `roll`, the
 * records and the mocks' lists are set anew before each test, since `LoginData`, `Global` and
 * `QipanInfoData` outlive them.
 */
import { setImmediate } from "node:timers/promises";
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { stampArrival } from "#core/net/arrival.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { addFeatures } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { type OpenOptions, UIView } from "#core/view/UIView.tsx";
import { Component, faults, Node, stage } from "#engine";
import { paidOffers } from "#shop/offers/feature.ts";
import { cellKindOf } from "../cellKinds.ts";
import type { DiceRollReply } from "../wire.ts";
import { QipanInfoData } from "./DiceProxy.ts";
import { DiceRoll } from "./DiceRoll.ts";

const { EndRollEffectEventFunc, EndRoleEventFunc, DiceRollClick, Role_go, DiceDay3Action, Day3SingleReward } =
  EventConst;

/**
 * A roll needs its board only to know whether it still exists, and to stop waiting when it does
 * not.
 */
class Board extends Component {}

let events: string[] = [];
/** Ends what the board plays, by the event that started it. */
let playing: Map<string, () => void>;
/**
 * Requests that have no answer yet, oldest first. A test that expects none checks that this is
 * empty.
 */
let requests: { path: string; answer: (reply: object) => void; fail: (code: number) => void }[] = [];
let roll: DiceRoll;
let board: Board;
/** The outcome of the paid offer at low energy; null when there is no offer. */
let gift: "bought" | "declined" | null = null;
let isGuide = false;

const services = {
  isGuideEnd: () => !isGuide,
  // Gives false without an offer, otherwise a promise. A declined gift calls `noPayCallback`
  // before that promise resolves.
  showAlertGift: () =>
    gift !== null &&
    Promise.resolve().then(() => {
      if (gift === "declined") Global.noPayCallback?.();
    }),
};
addFeatures([paidOffers, { name: "test", services }]);
addPrefabFiles({ "PaidSuperJackpotView.tsx": async () => ({}) });

vi.spyOn(Math, "random").mockReturnValue(0.5);
// Records every event and plays the listeners' part. For four events it hands the roll a promise,
// which keeps the stage open until `played` resolves it. This happens inside the dispatch, when
// the stage has already been entered; at rest `waitUntil` would not keep the promise.
vi.spyOn(EventCenter, "dispatchEvent").mockImplementation((event) => {
  events.push(event);
  // `play` only reads the two race flags, so they have to be lowered here, or the next roll would
  // open the race again.
  if (event === DiceDay3Action) Global.day3Open = false;
  if (event === Day3SingleReward) Global.day3GetStar = false;
  if ([DiceRollClick, Role_go, DiceDay3Action, Day3SingleReward].includes(event as never)) {
    roll.waitUntil(new Promise<void>((over) => playing.set(event, over)));
  }
});
const ask = (path: string, _params: object, answer?: unknown, fail?: unknown) =>
  void requests.push({ path, answer, fail } as (typeof requests)[0]);
const postReq = vi.spyOn(HttpServer._ins, "postReq").mockImplementation(ask);
vi.spyOn(HttpServer._ins, "getReq").mockImplementation(ask);
const showView = vi.spyOn(UIView._ins, "showView").mockImplementation(() => {});

const day3 = { confId: 1, rewards: {}, needStar: 5, star: 0, endRemain: 0, rank: 0, rankRewards: null };

/**
 * A reply that continues from the present record, one move further. `bet` is left out, so that a
 * reply cannot overwrite what the player has chosen. Fields set to `undefined` in `board` or
 * `more` stay so, which is how the broken replies below are made.
 */
const replyOf = (board: Partial<DiceRollReply["qipanInfo"]> = {}, more: Partial<DiceRollReply> = {}) => {
  const { bet, ...qipanInfo } = { ...QipanInfoData, moves: QipanInfoData.moves + 1, rollBet: 1, ...board };
  return { qipanInfo, energy: 40, gold: 500, doubleGoldCard: 0, speed: 10, ...more };
};

function openBoard() {
  board = stage.root.add(new Node("board")).addComponent(Board);
  roll.enterBoard(board);
}

beforeEach(() => {
  events = [];
  requests = [];
  playing = new Map();
  gift = null;
  isGuide = false;
  showView.mockClear();
  postReq.mockClear();
  roll = new DiceRoll();
  // These differ from the 40 energy and 500 gold of `replyOf`, so a test can see which part of a
  // reply has been taken in.
  Object.assign(LoginData, { energy: 41, gold: 100, doubleGoldCard: 0 });
  LoginData.dailyRemain.energyByVideo = 1;
  Object.assign(Global, { day3Open: false, day3GetStar: false, lastRollData: null });
  Object.assign(QipanInfoData, { bet: 1, moves: 0, stepStatus: "space", attackList: [], day3 });
  openBoard();
});

// Destroying the board ends a roll that still waits for something it plays. The pause lets that
// end run before the next test resets the state.
afterEach(async () => {
  board.node.destroy();
  await setImmediate();
});

/**
 * Answers the oldest request. `setImmediate` then lets the chain of promises run on until the roll
 * waits for something again.
 */
const answer = async (reply: object) => {
  requests.shift()!.answer(reply);
  await setImmediate();
};
const failed = 1;
const refused = 100;
const fail = async (code: number) => {
  requests.shift()!.fail(code);
  await setImmediate();
};
/** Ends what an event has started. */
const played = async (event: string) => {
  playing.get(event)!();
  await setImmediate();
};
/**
 * `call` counts the views shown in this test, from 0.
 */
const close = async (call: number) => {
  optionsOf(call).closeCall!();
  await setImmediate();
};
const ends = () => events.filter((event) => event === EndRollEffectEventFunc).length;
const optionsOf = (call: number) => showView.mock.calls[call]![2] as OpenOptions;
const shownViews = () => showView.mock.calls.map(([view]) => view);

/** A roll up to the moment at which the figure has arrived. */
async function land(reply: object) {
  roll.roll();
  await answer(reply);
  await played(DiceRollClick);
}

it("holds the winnings back until the figure arrives, and locks the board until then", async () => {
  expect(roll.roll()).toBe(true);
  expect([Global.diceRuning, Global.isUnlockWait]).toEqual([true, true]);
  expect(roll.roll()).toBe(false);
  // The player changes the bet while the request is under way. The reply must leave this 5 alone,
  // though the roll itself was made with 2.
  QipanInfoData.bet = 5;
  await answer(replyOf({ step: 9, rollBet: 2 }, { wood: 7 }));
  // The energy drops from 41 to 40 as soon as the reply is in, but the gold stays at 100 until the
  // landing.
  expect([roll.stage, LoginData.gold, LoginData.energy, QipanInfoData.bet]).toEqual(["moving", 100, 40, 5]);
  expect(Global.diceRuning).toBe(true);
  let atLanding: unknown[] = [];
  // Looks at the state from within the cell's `land`, which must already find the winnings
  // counted.
  vi.spyOn(cellKindOf("space"), "land").mockImplementationOnce(
    () => (atLanding = [LoginData.gold, LoginData.wood, Global.diceRuning, QipanInfoData.rollBet]),
  );
  await played(DiceRollClick);
  expect(atLanding).toEqual([500, 7, false, 2]);
  expect([roll.stage, Global.isUnlockWait, ends()]).toEqual(["rest", false, 1]);
  expect(requests).toEqual([]);
});

it("waits for every view of an event, also when one closes just before the next opens", async () => {
  await land(replyOf({ stepStatus: "ad" }));
  // The first view's promise resolves here, but the second is handed over before the roll can go
  // on. The loop in `run` finds it and waits again, so the stage must still be "landing".
  optionsOf(0).closeCall!();
  roll.waitUntil(openView(ViewType.AdView).closed);
  await setImmediate();
  expect([roll.stage, events.includes(EndRoleEventFunc)]).toEqual(["landing", false]);
  // A view that fails to open counts as over too; otherwise the roll would hang.
  optionsOf(1).failCall!();
  await setImmediate();
  expect([roll.stage, ends()]).toEqual(["rest", 1]);
});

describe("when the witch sends the figure on", () => {
  const extraRewards = [{ type: "gold", val: 1 }];
  beforeEach(async () => {
    await land(replyOf({ stepStatus: "witch" }, { extraRewards }));
    // This has to come before the card closes, as `sendOn` takes effect only during a landing.
    roll.sendOn();
    await close(0);
    expect(requests[0]?.path).toBe(ServerMsg.dice_go);
  });

  it("lands again within the same roll", async () => {
    await answer(replyOf({ stepStatus: "steal", idx: 3, idx2: 4 }));
    expect([roll.stage, Global.diceRuning, events.at(-1)]).toEqual(["moving", true, Role_go]);
    // The second reply brings no extra rewards, so those of the first must be carried over.
    expect(Global.lastRollData?.extraRewards).toEqual(extraRewards);
    await played(Role_go);
    expect([shownViews(), ends()]).toEqual([[ViewType.WitchView, ViewType.EventsSteal], 0]);
    await close(1);
    expect(ends()).toBe(1);
  });

  it("ends when her request fails", async () => {
    await fail(refused);
    expect([roll.stage, ends()]).toEqual(["rest", 1]);
  });

  it("takes the winnings of a player who has left the board", async () => {
    // The board goes while her request is under way. The reply is still awaited, and `end` counts
    // its gold, but the figure no longer moves.
    board.node.destroy();
    await answer(replyOf({ stepStatus: "steal" }, { gold: 900 }));
    expect([roll.stage, ends(), LoginData.gold]).toEqual(["rest", 1, 900]);
    openBoard();
    roll.roll();
    await answer(replyOf());
    expect(events.at(-1)).toBe(DiceRollClick);
  });
});

it("opens the race before its first star flies, and offers nothing before both are over", async () => {
  const passBusiness = { endRemain: 9, list: [] };
  await land(
    replyOf({ day3: { ...day3, endRemain: 9, star: 2 } }, { energy: 0, triggerPassBusiness: 1, passBusiness }),
  );
  // "opening" keeps the player on the board, while "collecting" does not, hence true and then
  // false.
  expect([events.at(-1), Global.diceRuning]).toEqual([DiceDay3Action, true]);
  await played(DiceDay3Action);
  expect([events.at(-1), Global.diceRuning]).toEqual([Day3SingleReward, false]);
  expect(shownViews()).toEqual([]);
  await played(Day3SingleReward);
  expect([shownViews(), LoginData.passBusiness, ends()]).toEqual([[ViewType.EventsBusiness], passBusiness, 0]);
  await close(0);
  expect(ends()).toBe(1);
});

describe("ends once", () => {
  const jackpot = { superJackpot: { endRemain: 9 } };
  interface Offering {
    energy?: number;
    bet?: number;
    gift?: "bought" | "declined";
    adverts?: number;
    isGuide?: boolean;
    /** What the server answers about the offer; null when that fails. */
    reply?: object | null;
    /**
     * The view that the offer ends in, which holds the roll's end back until it closes. Without
     * one the roll ends by itself.
     */
    view?: ViewType;
  }
  it.each<[string, Offering]>([
    ["with energy for ten rolls", { energy: 10 }],
    ["in the first guide", { isGuide: true }],
    ["with nothing to offer", { adverts: 0 }],
    ["after a gift was bought", { gift: "bought" }],
    ["after a gift was declined", { gift: "declined", reply: jackpot, view: ViewType.PaidSuperJackpotView }],
    ["after a jackpot", { reply: jackpot, view: ViewType.PaidSuperJackpotView }],
    ["after a jackpot by chance", { energy: 4, reply: jackpot, view: ViewType.PaidSuperJackpotView }],
    ["when the jackpot is over", { reply: { superJackpot: null } }],
    ["when the jackpot's request fails", { reply: null }],
  ])("%s", async (_name, offering) => {
    ({ gift = null, isGuide = false } = offering);
    LoginData.dailyRemain.energyByVideo = offering.adverts ?? 1;
    await land(replyOf({}, { energy: offering.energy ?? 0 }));
    // `undefined` means that no request is expected, so nothing is answered, and the check below
    // would reveal one.
    if (offering.reply) await answer(offering.reply);
    else if (offering.reply === null) await fail(failed);
    expect(requests).toEqual([]);
    expect(showView.mock.lastCall?.[0]).toBe(offering.view);
    expect(ends()).toBe(offering.view ? 0 : 1);
    if (offering.view) await close(0);
    expect([roll.stage, ends()]).toEqual(["rest", 1]);
  });

  it("when the server refuses it, and stops auto-roll", async () => {
    roll.roll();
    await fail(refused);
    expect([roll.stage, ends(), events.includes(EventConst.DiceStopAutoRoll)]).toEqual(["rest", 1, true]);
    expect([Global.diceRuning, requests]).toEqual([false, []]);
    expect(roll.roll()).toBe(true);
  });

  it.each(["asking", "moving", "landing", "offering"])("when the board closes while it is %s", async (stage) => {
    // "steal" opens a view that keeps the landing going; a plain cell with no energy left leads on
    // to the offer.
    const reply = replyOf({ stepStatus: stage === "landing" ? "steal" : "space" }, { energy: 0 });
    roll.roll();
    if (stage !== "asking") await answer(reply);
    if (stage === "landing" || stage === "offering") await played(DiceRollClick);
    expect(roll.stage).toBe(stage);
    board.node.destroy();
    if (stage === "asking") await answer(reply);
    await setImmediate();
    expect([roll.stage, ends(), LoginData.gold]).toEqual(["rest", 1, 500]);
    expect([Global.diceRuning, Global.isUnlockWait, showView.mock.calls.length]).toEqual([
      false,
      false,
      stage === "landing" ? 1 : 0,
    ]);
    // The old roll's promises are collected before a new roll replaces their entries in `playing`.
    // Resolving them later must not move the new roll on.
    const late = [...playing.values()];
    openBoard();
    LoginData.energy = 41;
    // Drops a request that the offer may have left, so that `answer` reaches the new roll's.
    requests = [];
    roll.roll();
    await answer(replyOf({ stepStatus: "space" }));
    for (const over of late) over();
    await setImmediate();
    expect([roll.stage, ends()]).toEqual(["moving", 1]);
    await played(DiceRollClick);
    expect(ends()).toBe(2);
  });

  it("with all later stages, when something that it plays throws", async () => {
    const report = vi.spyOn(faults, "report").mockImplementation(() => {});
    // Two faults at once, a rejected promise and a throw. Each is reported, and the later stages
    // still run, because `run` waits for everything to settle, whether it succeeds or not.
    vi.spyOn(cellKindOf("space"), "land").mockImplementationOnce(() => {
      roll.waitUntil(Promise.reject(new Error("broken view")));
      throw new Error("broken landing");
    });
    await land(replyOf());
    expect([roll.stage, events.includes(EndRoleEventFunc), ends(), LoginData.gold]).toEqual(["rest", true, 1, 500]);
    expect(report).toHaveBeenCalledTimes(2);
    report.mockRestore();
  });
});

it("sends no request for an impossible roll", () => {
  // With 2 energy for a bet of 3 the tap counts but asks nothing. Exactly 3 is enough, so next
  // only the view in the way, reported once, prevents the roll.
  LoginData.energy = 2;
  QipanInfoData.bet = 3;
  expect(roll.roll()).toBe(true);
  LoginData.energy = 3;
  vi.spyOn(UIView._ins, "isShowList").mockReturnValueOnce(true);
  expect(roll.roll()).toBe(false);
  expect(postReq).not.toHaveBeenCalled();
  roll.roll();
  expect(postReq.mock.lastCall?.[1]).toEqual({ bet: 3, moves: 0, mustIds: "" });
});

it("resumes only an event that is still to be played", async () => {
  // The status alone does not make an attack pending; its list must have entries. `resume` runs up
  // to its first wait at once, so the stage can be checked without awaiting.
  QipanInfoData.stepStatus = "attack";
  roll.resume();
  expect(roll.stage).toBe("rest");
  QipanInfoData.attackList = [{} as (typeof QipanInfoData.attackList)[0]];
  roll.resume();
  expect([roll.stage, roll.roll(), shownViews()]).toEqual(["landing", false, [ViewType.EventsAttack]]);
  await close(0);
  expect(ends()).toBe(1);
});

it("does not undo a re-entry that arrived during the walk", async () => {
  const reply = replyOf({}, { wood: 7, heart: 3 });
  const state = { gold: 900, wood: 9 };
  // Stamps the reply as the earlier of the two. At the landing the newer state's gold and wood
  // therefore stay, and only `heart`, which it lacks, comes from the reply.
  for (const each of [reply, state]) stampArrival(each);
  roll.roll();
  await answer(reply);
  DataProxy.dealLoginData(state);
  await played(DiceRollClick);
  expect([LoginData.gold, LoginData.wood, LoginData.heart]).toEqual([900, 9, 3]);
});

it.each<[string, () => object]>([
  ["no board", () => ({ gold: 5 })],
  ["no dice", () => replyOf({ idx: undefined })],
  ["a cell beyond the board", () => replyOf({ step: 99 })],
  ["no gold", () => replyOf({}, { gold: undefined })],
])("ends at a reply with %s, and re-reads the state", async (_, reply) => {
  roll.roll();
  await answer(reply());
  // Nothing of a broken reply is kept: the gold stays at 100, and the whole state is requested
  // again.
  expect([roll.stage, ends(), LoginData.gold, requests[0]?.path]).toEqual(["rest", 1, 100, ServerMsg.player_reEnter]);
  await answer({});
});
