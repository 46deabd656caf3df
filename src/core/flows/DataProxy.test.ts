/*
 * Checks how the player record takes in server replies: a full login reply, a re-entry, the small
 * refreshes, the countdown of each second and the queries on the stored values. Spies cut the
 * record off from the rest of the game: an event only leaves its name, a view closes at once, and
 * a request waits until a test answers or fails it by hand. A small feature notes the blocks it is
 * handed. The record and its flags are shared by the tests, so they are reset before each one, and
 * retries come from stepping the clock.
 */
import { beforeEach, describe, expect, it, vi } from "vitest";
import { clock } from "#engine";
import { offlineIncome } from "#town/offline/feature.ts";
import { record } from "../data/record.ts";
import type { IslandBlock, LoginReply } from "../data/wire.ts";
import { EventCenter } from "../EventCenter.ts";
import { HttpServer } from "../net/HttpServer.ts";
import { addFeatures } from "../plugins.ts";
import { Global } from "../state/Global.ts";
import { LoginData } from "../state/LoginData.ts";
import { EventConst } from "../tables/EventConst.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { ViewType } from "../tables/ViewType.ts";
import { addPrefabFiles } from "../view/prefabs.ts";
import { type OpenOptions, UIView } from "../view/UIView.tsx";
import { DataProxy } from "./DataProxy.ts";
import { greetWith } from "./greetings.ts";

const mergeEnergy = { energy: 5, energyRemainSecond: 20, maxEnergy: 100 };

/**
 * Only the fields that the tests need, hence the cast. The islandIdx of 2 must come back as
 * islandId in the re-entry request.
 */
const island = {
  islandIdx: 2,
  islandBuilds: [{ id: 1, finish: true }],
  offlineInfo: { gold: 0 },
} as IslandBlock;
/**
 * Taken at load time, before a test can change the record. The copy is shallow, but `whole` clones
 * it deeply, so a test that alters a nested object such as dayNight does not spoil these defaults.
 */
const defaults = { ...LoginData };
/** A complete login reply, with every field of the record. */
const whole = (changes: Partial<LoginReply> = {}) =>
  structuredClone({ ...defaults, island, todaySign: true, ...changes }) as LoginReply;

const events: string[] = [];
// No listener runs. Only names are noted, in the order of dispatch, and the arguments are dropped.
vi.spyOn(EventCenter, "dispatchEvent").mockImplementation((name) => void events.push(name));
/**
 * Calls closeCall at once, as if the player had closed the view, so that code waiting for the
 * closing goes on without a real view.
 */
const shown = vi
  .spyOn(UIView._ins, "showView")
  .mockImplementation((_view, _layer, { closeCall }: OpenOptions = {}) => closeCall?.());
addPrefabFiles({ "DailyWelfareView.tsx": async () => ({}) });

interface Request {
  url: string;
  params: object;
  answer: (data: object) => void;
  fail: (code: number) => void;
}
let requests: Request[] = [];
// Nothing is answered by itself. A test picks a request by its index and calls answer or fail,
// which makes the moment and the outcome of each reply its own choice.
vi.spyOn(HttpServer._ins, "getReq").mockImplementation((url, params, answer, fail) => {
  requests.push({ url, params, answer, fail } as Request);
});

const kept: [string, unknown][] = [];
const keep = (name: string) => (block: unknown) => void kept.push([name, block]);
/**
 * The service below reads this variable at each call, so a test can switch the guide on and off.
 * It is not reset between tests; whoever sets it to false must set it back.
 */
let isGuideEnd = true;
addFeatures([
  record,
  offlineIncome,
  {
    name: "town",
    takes: {
      setting: keep("setting"),
      island: keep("island"),
      mergeEnergy: keep("mergeEnergy"),
      // Throws whenever it is handed a block. The login test still expects friend, island and
      // setting to arrive, so one failing feature must not stop the others.
      activity: () => {
        throw new Error("a faulty feature");
      },
      friend: keep("friend"),
    },
    services: { isGuideEnd: () => isGuideEnd },
    greetings: [{ order: 1, onReturn: true, show: () => !LoginData.todaySign && greetWith(ViewType.DailyWelfareView) }],
  },
]);

// Object.assign overwrites fields but removes none, so an extra key that a test has stored, such
// as newKey, stays in the record afterwards.
beforeEach(() => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  Object.assign(LoginData, whole());
  Object.assign(Global, { isPaying: false, isOfflineEnd: false });
  // Emptied in place, because the spies and the feature hold on to these same arrays.
  for (const list of [events, kept, requests]) list.length = 0;
  requests = [];
  shown.mockClear();
});

describe("storing the login reply", () => {
  it("fills the record, converts the day clock to minutes and hands the blocks over in order", () => {
    const reply = whole({ gold: 7, friend: { donateDot: 1, requestDot: 0 } });
    // newKey is not a field of the reply's type. It must be stored all the same, so that the
    // record takes fields it does not know.
    DataProxy.dealLoginData(Object.assign(reply, { newKey: 5 }));
    expect({ ...LoginData }).toMatchObject({ gold: 7, newKey: 5, diamond: 36 });
    // In minutes, 408 is 6:48, 1128 is 18:48 and 420 is 7:00.
    expect(LoginData.dayNight).toEqual({ begin: 408, end: 1128, now: 420, conf: 3600 });
    // This order differs from the one in which the feature lists its handlers above, so it must
    // not be taken from there.
    expect(kept.map(([name]) => name)).toEqual(["friend", "island", "setting"]);
    // The feature gets the very object that the record holds, not a copy; a change made by one is
    // seen by the other.
    expect(kept[1]![1]).toBe(LoginData.island);
  });

  it("keeps the fields that a reply lacks", () => {
    // A value already in minutes must not be converted a second time when a reply brings no
    // dayNight.
    LoginData.dayNight.now = 500;
    DataProxy.dealLoginData({ wood: 3 });
    expect([LoginData.wood, LoginData.dayNight.now, kept]).toEqual([3, 500, []]);
    DataProxy.refreshCoinsData({ mergeEnergy });
    expect(kept).toEqual([["mergeEnergy", mergeEnergy]]);
  });
});

describe("returning to the game", () => {
  // Each row gives a name, changes to the reply, flags set on Global beforehand and the view
  // expected first. Undefined means that no view is shown at all: either the sign-in is done, or
  // the player comes back from a payment.
  it.each<[string, Partial<LoginReply>, object, ViewType | undefined]>([
    ["without today's sign-in", { todaySign: false }, {}, ViewType.DailyWelfareView],
    ["with nothing new", {}, {}, undefined],
    ["from a payment", { todaySign: false }, { isPaying: true }, undefined],
  ])("%s", (_name, changes, flags, view) => {
    Object.assign(Global, flags);
    DataProxy.player_reEnter();
    expect(requests[0]).toMatchObject({ url: ServerMsg.player_reEnter, params: { islandId: 2, shareCode: "" } });
    requests[0]!.answer(whole(changes));
    expect(shown.mock.calls[0]?.[0]).toBe(view);
    // Both flags end the same way in every row, whether or not a greeting was shown.
    expect([Global.isPaying, Global.isOfflineEnd]).toEqual([false, true]);
    expect(events.slice(-2)).toEqual([EventConst.initDayAndNight, EventConst.RefreshRedPoint]);
  });

  it("tells once of each total that a re-entry has changed", () => {
    DataProxy.player_reEnter();
    // Five fields change but four events are expected: gold, up from 36 to 37, and wood share a
    // single RefreshCoins.
    const changes = { gold: 37, wood: 5, heart: 8, videoCard: 3, petProp: [9, 0, 0, 0] };
    requests[0]!.answer(whole(changes));
    const { RefreshCoins, RefreshVideoCard, RefreshHeart, RefreshPetProp } = EventConst;
    expect(events.slice(0, 4)).toEqual([RefreshCoins, RefreshVideoCard, RefreshHeart, RefreshPetProp]);
  });

  it("shows nothing during the first guide, and clears its flags on failure", () => {
    isGuideEnd = false;
    DataProxy.player_reEnter();
    requests[0]!.answer(whole({ todaySign: false }));
    isGuideEnd = true;
    // The guide is over again here, so from now on only the payment can hold the greeting back.
    Object.assign(Global, { isPaying: true, isOfflineEnd: false });
    DataProxy.player_reEnter();
    requests[1]!.fail(1);
    expect(shown).not.toHaveBeenCalled();
    expect([Global.isPaying, Global.isOfflineEnd]).toEqual([false, true]);
    // Nor does the retry, which follows a payment.
    clock.step(5000);
    // isPaying was already cleared by the failure, yet this answer without a sign-in must not
    // greet either. The retry therefore has to remember that it began with a payment.
    requests[2]!.answer(whole({ todaySign: false }));
    expect(shown).not.toHaveBeenCalled();
  });
});

describe("refreshes", () => {
  const { RefreshCoins, RefreshDGoldCard, RefreshHeart, RefreshEnergy, RefreshSpeed } = EventConst;
  // Each row gives a name, the refresh, the fields expected in the record and the exact list of
  // events. Zero is an amount and is stored for gold, energy and cards, while undefined leaves the
  // old value. Speed differs: 0 keeps the old 10 and tells nothing, though videoNew is still
  // expected. Without an energy value maxEnergy stays 6, but the event is sent.
  it.each<[string, () => void, object, string[]]>([
    ["an empty purse", () => DataProxy.refreshCoinsData({ gold: 0 }), { gold: 0 }, [RefreshCoins]],
    ["no amount", () => DataProxy.refreshCoinsData({ gold: undefined, mergeEnergy: undefined }), { gold: 36 }, []],
    [
      "some of all",
      () => DataProxy.refreshCoinsData({ wood: 4, heart: 2, mergeEnergy, doubleGoldCard: 1 }, true),
      { wood: 4, heart: 2, doubleGoldCard: 1 },
      [RefreshCoins, RefreshDGoldCard, RefreshHeart, RefreshCoins, RefreshCoins],
    ],
    [
      "energy",
      () => DataProxy.refreshEnergy({ energy: 0, maxEnergy: 9 }, true),
      { energy: 0, maxEnergy: 9 },
      [RefreshEnergy],
    ],
    ["no energy", () => DataProxy.refreshEnergy({ maxEnergy: 9 }, true), { maxEnergy: 6 }, [RefreshEnergy]],
    [
      "no speed",
      () => DataProxy.refreshSpeed({ speed: 0, videoNew: { gold: 1, wood: 1, remain: 1 } }, true),
      { speed: 10, videoNew: { remain: 1 } },
      [],
    ],
    ["speed", () => DataProxy.refreshSpeed({ speed: 12 }, true), { speed: 12 }, [RefreshSpeed]],
    ["no wanted card", () => DataProxy.refreshWantedCard({ wantedCard: 0 }), { wantedCard: 0 }, []],
    [
      "no double gold",
      () => DataProxy.refreshDGoldCard({ doubleGoldCard: 0 }, true),
      { doubleGoldCard: 0 },
      [RefreshDGoldCard],
    ],
  ])("%s", (_name, refresh, record, told) => {
    refresh();
    expect({ ...LoginData }).toMatchObject(record);
    expect(events).toEqual(told);
  });

  it("keep the client-only contest entry among the unlocks", () => {
    const row = {
      system: "comparison",
      des: "",
      desParams: [],
      canUnlock: 1,
      current: 1,
      name: "ui_selectionNew1" as const,
    };
    LoginData.systemUnlock = { unlocked: ["comparison"], running: [row] };
    // The server's lists name only pet and no running row. The comparison entry and its row must
    // survive, with the entry placed after the server's own.
    DataProxy.refreshSystemUnlock({ systemUnlock: { unlocked: ["pet"], running: [] } }, true);
    expect(LoginData.systemUnlock).toEqual({ unlocked: ["pet", "comparison"], running: [row] });
  });

  it("notify the prestige race of new prestige", () => {
    const contest = { status: 3, startPrestige: 50, unlockPrestige: 40, nextShowPrestige: 0 };
    LoginData.selectionNew = contest as LoginReply["selectionNew"];
    // One below the unlockPrestige of 40, so nothing is asked of the server; 45 then passes it and
    // sends the request.
    DataProxy.refreshPrestige({ prestige: 39 });
    expect(requests).toEqual([]);
    DataProxy.refreshPrestige({ prestige: 45 });
    requests[0]!.answer({ selectionNew: { ...contest, startPrestige: 60 }, selectionNewDot: 1 });
    LoginData.systemUnlock.unlocked.push("comparison");
    // The reply has raised startPrestige from 50 to 60. At 59 the unlock is still the only event,
    // which shows that the new limit counts; 60 reaches it.
    DataProxy.refreshPrestige({ prestige: 59 });
    expect(events).toEqual([EventConst.UnlockComparisonGate]);
    DataProxy.refreshPrestige({ prestige: 60 });
    expect(events.at(-1)).toBe(EventConst.RefreshComparisonGate);
  });
});

it("counts down, then re-reads until it gets a reply", () => {
  // A vipRemain of -1 must stay -1 rather than count further down.
  Object.assign(LoginData, { vipRemain: -1, energyRemainSecond: 2 });
  DataProxy.passSecond();
  expect(requests).toEqual([]);
  DataProxy.passSecond();
  // The energy timer has already run out, and this further second must not send another request
  // while the first is unanswered.
  DataProxy.passSecond();
  expect(requests.map(({ url }) => url)).toEqual([ServerMsg.player_sync_energy]);
  requests[0]!.fail(1);
  clock.step(5000);
  requests[1]!.fail(1);
  // The wait grows after a second failure: the first retry came after 5000, this one is not there
  // at 9000 and comes at 10000.
  clock.step(9000);
  expect(requests).toHaveLength(2);
  clock.step(1000);
  requests[2]!.answer({ energy: 7, energyRemainSecond: 60 });
  expect({ ...LoginData }).toMatchObject({ vipRemain: -1, energy: 7, energyRemainSecond: 60 });
});

it("answers queries about the record", () => {
  Object.assign(LoginData, { petProp: [1, 2, 3, 4], petTag: { 10010: 5 }, petBoxKeys: [6, 7, 8], wood: 0 });
  const keys = ["petFood", "petToy", "petCoin", "petMedicine", "petTag10010", "petTag1", "petBoxKey3", "gold", "card7"];
  // Passed bare to map, the function gets no `this` and an index as second argument, and must
  // depend on neither. The four pet names read petProp in order, petBoxKey3 counts from one and
  // gives 8, and unknown tags or cards give 0.
  expect(keys.map(DataProxy.getCoinsCnt)).toEqual([1, 2, 3, 4, 5, 0, 8, 36, 0]);
  // Owning 0 is not enough even for a cost of 0, while 36 gold exactly covers 36.
  expect([DataProxy.isCostEnough("wood", 0), DataProxy.isCostEnough("gold", 36)]).toEqual([false, true]);
  // Build 1 is finished in the island block, and 2 and 11 are not listed there. 0 and 101 count as
  // finished without being listed.
  expect([0, 1, 2, 11, 101].map(DataProxy.isFinished)).toEqual([true, true, false, false, true]);
});
