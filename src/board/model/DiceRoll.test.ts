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
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { type OpenOptions, UIView } from "#core/view/UIView.tsx";
import { clock, faults } from "#engine";
import { shop } from "../../shop/feature.ts";
import type { DiceRollReply } from "../wire.ts";
import { QipanInfoData } from "./DiceProxy.ts";
import { DiceRoll, type Landings } from "./DiceRoll.ts";

const { EndRollEffectEventFunc, EndRoleEventFunc, DiceRollClick, Role_go, DiceDay3Action, Day3SingleReward } =
  EventConst;

let events: string[] = [];
/** The holds of the board and the landings, by the event that started them. */
let playing: Map<string, () => void>;
let requests: { path: string; answer: (reply: object) => void; fail: () => void }[] = [];
let roll: DiceRoll;
let landings: Landings;
/** The outcome of the paid offer at low energy; null when there is no offer. */
let gift: "bought" | "declined" | null = null;
let isGuide = false;

const services = {
  isGuideEnd: () => !isGuide,
  showAlertGift(_keys: string[], closed: () => void) {
    if (gift === "declined") Global.noPayCallback?.();
    if (gift) closed();
    return Boolean(gift);
  },
};
addFeatures([shop, { name: "test", services }]);
addPrefabFiles({ "PaidSuperJackpotView.tsx": async () => ({}) });

vi.spyOn(Math, "random").mockReturnValue(0.5);
vi.spyOn(EventCenter, "dispatchEvent").mockImplementation((event) => {
  events.push(event);
  if ([DiceRollClick, Role_go, DiceDay3Action, Day3SingleReward].includes(event as never)) {
    playing.set(event, roll.hold());
  }
});
const ask = (path: string, _params: object, answer?: unknown, fail?: unknown) =>
  void requests.push({ path, answer, fail } as (typeof requests)[0]);
const postReq = vi.spyOn(HttpServer._ins, "postReq").mockImplementation(ask);
vi.spyOn(HttpServer._ins, "getReq").mockImplementation(ask);
const showView = vi.spyOn(UIView._ins, "showView").mockImplementation(() => {});

const day3 = { confId: 1, rewards: {}, needStar: 5, star: 0, endRemain: 0, rank: 0, rankRewards: null };

const replyOf = (board: Partial<DiceRollReply["qipanInfo"]> = {}, more: Partial<DiceRollReply> = {}) => {
  const { bet, ...qipanInfo } = { ...QipanInfoData, moves: QipanInfoData.moves + 1, rollBet: 1, ...board };
  return { qipanInfo, energy: 40, gold: 500, doubleGoldCard: 0, speed: 10, ...more };
};

beforeEach(() => {
  events = [];
  requests = [];
  playing = new Map();
  gift = null;
  isGuide = false;
  showView.mockClear();
  postReq.mockClear();
  landings = {};
  roll = new DiceRoll(landings);
  Object.assign(LoginData, { energy: 41, gold: 100, doubleGoldCard: 0 });
  LoginData.dailyRemain.energyByVideo = 1;
  Object.assign(Global, { day3Open: false, day3GetStar: false, lastRollData: null });
  Object.assign(QipanInfoData, { bet: 1, moves: 0, stepStatus: "space", day3 });
  roll.enterBoard();
});

afterEach(() => roll.abort());

const frame = () => clock.step(16);
const answer = (reply: object) => {
  requests.shift()!.answer(reply);
  frame();
};
/** Ends the hold that an event started. */
const played = (event: string) => {
  playing.get(event)!();
  frame();
};
const ends = () => events.filter((event) => event === EndRollEffectEventFunc).length;
const optionsOf = (call: number) => showView.mock.calls[call]![2] as OpenOptions;

/** A roll up to the moment at which the figure has arrived. */
function land(reply: object) {
  roll.roll();
  answer(reply);
  played(DiceRollClick);
}

it("holds the winnings back until the figure arrives, and locks the board until then", () => {
  expect(roll.roll()).toBe(true);
  expect([Global.diceRuning, Global.isUnlockWait]).toEqual([true, true]);
  expect(roll.roll()).toBe(false);
  QipanInfoData.bet = 5;
  answer(replyOf({ step: 9, rollBet: 2 }, { wood: 7 }));
  expect([roll.stage, LoginData.gold, LoginData.energy, QipanInfoData.bet]).toEqual(["moving", 100, 40, 5]);
  expect(Global.diceRuning).toBe(true);
  let atLanding: unknown[] = [];
  landings.space = () => (atLanding = [LoginData.gold, LoginData.wood, Global.diceRuning, QipanInfoData.rollBet]);
  played(DiceRollClick);
  expect(atLanding).toEqual([500, 7, false, 2]);
  expect([roll.stage, Global.isUnlockWait, ends()]).toEqual(["rest", false, 1]);
  expect(requests).toEqual([]);
});

it("waits for every view of an event, also when one closes just before the next opens", () => {
  landings.ad = () => roll.show(ViewType.EventsAd);
  land(replyOf({ stepStatus: "ad" }));
  optionsOf(0).closeCall!();
  roll.show(ViewType.AdView);
  frame();
  expect([roll.stage, events.includes(EndRoleEventFunc)]).toEqual(["landing", false]);
  optionsOf(1).failCall!();
  optionsOf(1).closeCall!();
  frame();
  expect([roll.stage, ends()]).toEqual(["rest", 1]);
});

it("lets the witch send the figure on within the same roll", () => {
  landings.witch = () => roll.sendOn();
  landings.steal = vi.fn();
  const extraRewards = [{ type: "gold", val: 1 }];
  land(replyOf({ stepStatus: "witch" }, { extraRewards }));
  answer(replyOf({ stepStatus: "steal", idx: 3, idx2: 4 }));
  expect([roll.stage, Global.diceRuning]).toEqual(["moving", true]);
  expect(Global.lastRollData?.extraRewards).toEqual(extraRewards);
  played(Role_go);
  expect(landings.steal).toHaveBeenCalledOnce();
  expect(ends()).toBe(1);

  land(replyOf({ stepStatus: "witch" }));
  requests.shift()!.fail();
  frame();
  expect([roll.stage, ends()]).toEqual(["rest", 2]);

  land(replyOf({ stepStatus: "witch" }));
  roll.leaveBoard();
  answer(replyOf({ stepStatus: "steal" }, { gold: 900 }));
  expect([roll.stage, ends(), LoginData.gold]).toEqual(["rest", 3, 900]);
  roll.enterBoard();
  roll.roll();
  answer(replyOf());
  expect(events.at(-1)).toBe(DiceRollClick);
});

it("opens the race before its first star flies, and offers nothing before both are over", () => {
  land(replyOf({ day3: { ...day3, endRemain: 9, star: 2 } }, { energy: 0, triggerPassBusiness: 1 }));
  expect([events.at(-1), Global.diceRuning]).toEqual([DiceDay3Action, true]);
  played(DiceDay3Action);
  expect([events.at(-1), Global.diceRuning]).toEqual([Day3SingleReward, false]);
  expect(requests).toEqual([]);
  played(Day3SingleReward);
  expect(requests[0]?.path).toBe(ServerMsg.business_show);
  answer({ passBusiness: { endRemain: 9, list: [] } });
  expect([showView.mock.lastCall![0], ends()]).toEqual([ViewType.EventsBusiness, 0]);
  optionsOf(0).closeCall!();
  frame();
  expect(ends()).toBe(1);
});

it.each([
  { star: 2, energy: 0, stops: true },
  { star: 2, energy: 40, stops: false },
  { star: 0, energy: 2, stops: false },
])("stops the auto-roll only for an offer that follows the stars: %o", ({ star, energy, stops }) => {
  land(replyOf({ day3: { ...day3, star } }, { energy }));
  if (star) played(Day3SingleReward);
  expect(events.includes(EventConst.DiceStopAutoRoll)).toBe(stops);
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
  ])("%s", (_name, offering) => {
    ({ gift = null, isGuide = false } = offering);
    LoginData.dailyRemain.energyByVideo = offering.adverts ?? 1;
    land(replyOf({}, { energy: offering.energy ?? 0 }));
    if (offering.reply) answer(offering.reply);
    else if (offering.reply === null) requests.shift()!.fail();
    frame();
    expect(requests).toEqual([]);
    expect(showView.mock.lastCall?.[0]).toBe(offering.view);
    expect(ends()).toBe(offering.view ? 0 : 1);
    if (offering.view) optionsOf(0).closeCall!();
    frame();
    expect([roll.stage, ends()]).toEqual(["rest", 1]);
  });

  it("when the server refuses it, and stops auto-roll", () => {
    roll.roll();
    requests.shift()!.fail();
    expect([roll.stage, ends(), events.includes(EventConst.DiceStopAutoRoll)]).toEqual(["rest", 1, true]);
    expect(Global.diceRuning).toBe(false);
    expect(roll.roll()).toBe(true);
  });

  it.each(["asking", "moving", "landing", "offering"])("when the board closes while it is %s", (stage) => {
    landings.steal = () => roll.show(ViewType.EventsSteal);
    const reply = replyOf({ stepStatus: stage === "landing" ? "steal" : "space" }, { energy: 0 });
    roll.roll();
    if (stage !== "asking") answer(reply);
    if (stage === "landing" || stage === "offering") played(DiceRollClick);
    expect(roll.stage).toBe(stage);
    roll.leaveBoard();
    if (stage === "asking") answer(reply);
    expect([roll.stage, ends(), LoginData.gold]).toEqual(["rest", 1, 500]);
    expect([Global.diceRuning, Global.isUnlockWait, showView.mock.calls.length]).toEqual([
      false,
      false,
      stage === "landing" ? 1 : 0,
    ]);
    const late = [...playing.values()];
    roll.enterBoard();
    LoginData.energy = 41;
    requests = [];
    roll.roll();
    answer(replyOf({ stepStatus: "space" }));
    for (const over of late) over();
    frame();
    expect([roll.stage, ends()]).toEqual(["moving", 1]);
    played(DiceRollClick);
    expect(ends()).toBe(2);
  });
});

it("sends no request for an impossible roll", () => {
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

it("resumes only the event after a restart", () => {
  landings.attack = () => roll.show(ViewType.EventsAttack);
  QipanInfoData.stepStatus = "attack";
  roll.resume();
  expect(roll.stage).toBe("rest");
  QipanInfoData.attackList = [{} as (typeof QipanInfoData.attackList)[0]];
  roll.resume();
  expect([roll.stage, roll.roll()]).toEqual(["landing", false]);
  optionsOf(0).closeCall!();
  frame();
  expect(ends()).toBe(1);
});

it("does not undo a re-entry that arrived during the walk", () => {
  const reply = replyOf({}, { wood: 7, heart: 3 });
  const state = { gold: 900, wood: 9 };
  for (const each of [reply, state]) stampArrival(each);
  roll.roll();
  answer(reply);
  DataProxy.dealLoginData(state);
  played(DiceRollClick);
  expect([LoginData.gold, LoginData.wood, LoginData.heart]).toEqual([900, 9, 3]);
});

it.each<[string, () => object]>([
  ["no board", () => ({ gold: 5 })],
  ["no dice", () => replyOf({ idx: undefined })],
  ["a cell beyond the board", () => replyOf({ step: 99 })],
  ["no gold", () => replyOf({}, { gold: undefined })],
])("ends at a reply with %s, and re-reads the state", (_, reply) => {
  roll.roll();
  answer(reply());
  expect([roll.stage, ends(), LoginData.gold, requests[0]?.path]).toEqual(["rest", 1, 100, ServerMsg.player_reEnter]);
  answer({});
});

it("ends, with its winnings, when a link throws and never releases its hold", () => {
  const report = vi.spyOn(faults, "report").mockImplementation(() => {});
  landings.space = () => {
    roll.hold();
    throw new Error("broken");
  };
  land(replyOf());
  clock.step(100);
  expect([roll.stage, ends(), LoginData.gold, Global.isUnlockWait]).toEqual(["rest", 1, 500, false]);
  report.mockRestore();
});
