/*
 * Runs claims, totals and deadlines without a server. Requests land in a list, and a test answers
 * or fails them by index, in the order they were sent. Each answer is stamped on arrival, because
 * the age of a reply decides which totals it may still set. Events, callbacks and the pop-up's
 * close function are recorded too, so that a test can compare the order of what happened; time is
 * moved on by hand with `clock.step`. `LoginData` and the requests under way in `claim.ts` carry
 * over from one test to the next.
 */
import { beforeEach, describe, expect, it, vi } from "vitest";
import { Component, clock, faults, Node, stage } from "#engine";
import { Deadline } from "../data/Deadline.ts";
import { record } from "../data/record.ts";
import type { PaidBlock } from "../data/wire.ts";
import { EventCenter } from "../EventCenter.ts";
import { stampArrival } from "../net/arrival.ts";
import { HttpServer } from "../net/HttpServer.ts";
import { fetching } from "../net/Retry.ts";
import { isUnasked } from "../net/unasked.ts";
import { addFeatures } from "../plugins.ts";
import { SoundManager } from "../sound/SoundManager.ts";
import { LoginData } from "../state/LoginData.ts";
import { EventConst } from "../tables/EventConst.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { claim, submit } from "./claim.ts";
import { DataProxy } from "./DataProxy.ts";
import { ViewManager } from "./ViewManager.ts";

/**
 * The order of these calls is the order of arrival: what a test wraps first is the older reply,
 * however late it is taken.
 */
function arrived<T extends object>(reply: T) {
  stampArrival(reply);
  return reply;
}

let requests: { url: string; answer: (reply: object) => void; fail: (code: number) => void }[] = [];
let events: string[] = [];
let calls: string[] = [];
/**
 * Null after the reset, so a test can tell that no pop-up has been asked for.
 */
let closePopUp: (() => void) | null | undefined;

// GET and POST share one list, so an index counts both. A reply is stamped when the test answers,
// not when the request is sent.
for (const method of ["getReq", "postReq"] as const) {
  vi.spyOn(HttpServer._ins, method).mockImplementation((url, _, success, error) => {
    requests.push({ url, answer: (reply) => success?.(arrived(reply) as never), fail: (code) => error?.(code) });
  });
}
vi.spyOn(EventCenter, "dispatchEvent").mockImplementation((name) => void events.push(name));
/**
 * The pop-up stays "open" until a test calls `closePopUp`; until then its claim is still under
 * way.
 */
const popUp = vi.spyOn(ViewManager._ins, "showGotReward").mockImplementation((_, closed) => {
  closePopUp = closed;
});
addFeatures([record]);
faults.report = () => {};

// Requests under way are not cleared here. The first claim test leaves guides 1 and 2 unanswered
// at its end, so later tests need other numbers.
beforeEach(() => {
  [requests, events, calls, closePopUp] = [[], [], [], null];
});

describe("totals", () => {
  it("takes all that a reply carries, zeros too, and dispatches their events", () => {
    const totals = { gold: 0, energy: 55, prestige: 1, horn: 7, speed: 3, wantedCard: 0, vipRemain: 60, heart: 2 };
    // Starts at 1, so that the reply's 0 is seen to overwrite it.
    LoginData.wantedCard = 1;
    // `wood` is excepted and `name` is no total: both must keep the values they had.
    DataProxy.takeTotals(arrived({ ...totals, wood: 9, name: "a friend" }), { except: ["wood"] });
    expect({ ...LoginData }).toMatchObject({ ...totals, wood: 0, name: "" });
    const { RefreshCoins, RefreshEnergy, RefreshPrestige, RefreshChatHorn, RefreshVip } = EventConst;
    expect(events).toEqual(
      expect.arrayContaining([RefreshCoins, RefreshEnergy, RefreshPrestige, RefreshChatHorn, RefreshVip]),
    );
  });

  it.each([
    ["a later reply", DataProxy.takeTotals],
    ["a re-entry", DataProxy.dealLoginData],
  ])("keeps what %s has set, and takes the rest of an older reply", (_, take) => {
    // Arrives first but is taken last. The later reply has set three fields to 2, which the older
    // 1s must not undo; it said nothing of `wood`, so that 1 still counts.
    const older = arrived({ gold: 1, energy: 1, prestige: 1, wood: 1 });
    // The first run leaves 1 here, which would hide a failure in the second.
    LoginData.wood = 0;
    take(arrived({ gold: 2, energy: 2, prestige: 2 }));
    DataProxy.takeTotals(older);
    expect({ ...LoginData }).toMatchObject({ gold: 2, energy: 2, prestige: 2, wood: 1 });
  });

  it("merges paid fields of a box without pets, and leaves the pet score alone", () => {
    // The score of 5 must survive a reply that has no such field, while `switch` has to go from 0
    // to 1 inside `paid`.
    Object.assign(LoginData, { addPetScore: 5, paid: { switch: 0 } as PaidBlock });
    ViewManager._ins.showRewardOfPets(arrived({ gold: 4, switch: 1 }));
    expect({ ...LoginData }).toMatchObject({ addPetScore: 5, gold: 4, paid: { switch: 1 } });
  });
});

describe("a claim", () => {
  const path = ServerMsg.player_setGuide;
  const callbacks = {
    // Logs the gold to prove that the totals are taken before `onReply` runs.
    onReply: () => void calls.push(`reply ${LoginData.gold}`),
    onShown: () => void calls.push("shown"),
    onFail: (code: number) => void calls.push(`failed ${code}`),
    onEnd: (isDone: boolean) => void calls.push(`end ${isDone}`),
  };

  it("is sent once however often it is tapped, and ends once, after the pop-up", () => {
    expect([1, 1, 2].map((guide) => claim(path, { guide }, callbacks))).toEqual([true, false, true]);
    requests[0]!.answer({ gold: 8 });
    // The reply is in but the pop-up is open: `onShown` and `onEnd` have not run, and the same
    // claim is still refused.
    expect([calls, claim(path, { guide: 1 })]).toEqual([["reply 8"], false]);
    closePopUp!();
    // A second close must not end the claim again.
    closePopUp!();
    // Index 1 is guide 2, since the refused tap sent nothing. Code 100 causes no re-read, so the
    // count below stays at two.
    requests[1]!.fail(100);
    expect(calls).toEqual(["reply 8", "shown", "end true", "failed 100", "end false"]);
    expect(requests).toHaveLength(2);
    // Success and failure both free their key.
    expect([1, 2].map((guide) => submit(path, { guide }))).toEqual([true, true]);
  });

  it("ends although its callback and the pop-up throw", () => {
    const broken = () => {
      throw new Error("broken");
    };
    popUp.mockImplementationOnce(broken);
    claim(path, { guide: 3 }, { ...callbacks, onReply: broken });
    // The error in `onReply` is caught by a guard; the one from the pop-up ends the claim first
    // and is then thrown on.
    expect(() => requests[0]!.answer({})).toThrow();
    expect(calls).toEqual(["shown", "end true"]);
  });

  it("re-reads the totals when its reply is lost", () => {
    submit(path, { guide: 4 });
    // Code 1 counts as a lost reply, so a re-entry goes out at once as the second request.
    requests[0]!.fail(1);
    requests[1]!.answer({ gold: 77 });
    expect([requests[1]!.url, LoginData.gold, closePopUp]).toEqual([ServerMsg.player_reEnter, 77, null]);
  });
});

it("retries a re-entry that failed, and redraws the counters and applies the sound switches", () => {
  const switches = vi.spyOn(SoundManager._ins, "refreshMusicConfig").mockImplementation(() => {});
  DataProxy.rereadState();
  requests[0]!.fail(2);
  // The second request exists only after this pause of five seconds.
  clock.step(5000);
  requests[1]!.answer({ gold: 123, setting: { beijing: false, sound: true } });
  expect([LoginData.gold, switches.mock.calls]).toEqual([123, [[false, true]]]);
  expect(events).toContain(EventConst.RefreshCoins);
});

describe("a deadline", () => {
  const rereading = (owner?: Component) => {
    // `deadline` is declared below, which works because the callback runs only once a reply is in.
    // A missing `vipRemain` counts as 0 and stops the re-reading.
    const reread = fetching(ServerMsg.player_sync_vip, {}, (reply) => deadline.set(reply.vipRemain ?? 0, reply));
    const deadline: Deadline = new Deadline({ owner, reread, onEnd: () => calls.push("end") });
    return deadline;
  };
  // Goes in steps of 100 ms rather than one leap: 3.5 seconds are 35 steps.
  const pass = (seconds: number) => {
    for (let frame = 0; frame < seconds * 10; frame++) clock.step(100);
  };

  it("counts from the arrival of the reply, also for a row of it", () => {
    // Only the whole reply is stamped, yet the row passed to `set` must lead to that stamp. 3.5 of
    // its 10 seconds have gone, and the 6.5 left read as 7; without a source the count starts now,
    // at 10.
    const row = arrived({ rows: [{ remain: 10 }] }).rows[0]!;
    pass(3.5);
    expect([new Deadline().set(row.remain, row).left, new Deadline().set(10).left]).toEqual([7, 10]);
  });

  it("re-reads at its end with back-off and one request in flight, and does nothing when set to 0", () => {
    rereading().set(2);
    pass(60);
    expect([requests.length, calls]).toEqual([1, ["end"]]);
    // After the first failure nothing is sent for 4 seconds, and the second request follows within
    // the fifth; after the next failure the pause is 10.
    for (const [index, pause] of [5, 10].entries()) {
      requests[index]!.fail(1);
      pass(pause - 1);
      expect(requests).toHaveLength(index + 1);
      pass(1);
    }
    requests[2]!.answer({ vipRemain: 0 });
    pass(60);
    expect(requests).toHaveLength(3);
  });

  it("ends without a tap: what it asks for then covers nothing", () => {
    const seen: boolean[] = [];
    new Deadline({ onEnd: () => seen.push(isUnasked()) }).set(2);
    pass(3);
    expect([...seen, isUnasked()]).toEqual([true, false]);
  });

  it("waits while its owner is hidden, and ends with it", () => {
    class Owner extends Component {}
    const node = stage.root.add(new Node());
    rereading(node.addComponent(Owner)).set(2);
    node.active = false;
    // Longer than the 2 seconds set, yet no request goes out while the node is inactive.
    pass(5);
    expect(requests).toEqual([]);
    node.active = true;
    pass(1);
    requests[0]!.fail(1);
    // The failure above would bring a retry after 5 seconds; destroying the owner must cancel it.
    node.destroy();
    pass(60);
    expect(requests).toHaveLength(1);
  });
});
