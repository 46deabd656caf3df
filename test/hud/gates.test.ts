/*
 * Checks what the client does when the app goes to the background and returns, and when certain
 * entries show themselves. The tests set client state directly, emit the signals of `front` or
 * dispatch an event, let game time pass, and then look at requests, spied calls or an entry's
 * `isShown`. They share one game: the channel and the spies are restored after each test, but
 * changes to LoginData are not undone here.
 */
import { afterAll, afterEach, beforeAll, expect, it, vi } from "vitest";
import type { PlainEvent } from "#core/declared.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { mainEntries, services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { front } from "#platform/front.ts";
import { Game } from "../driver.ts";

const game = new Game();
/**
 * Read before a test changes it, so that `afterEach` can put it back.
 */
const { channel } = Global;
beforeAll(() => game.start("1001", "veteran"));
afterEach(() => {
  Global.channel = channel;
  vi.restoreAllMocks();
});
afterAll(() => game.stop());

/**
 * Asks the entry's own condition instead of searching the screen. It throws if the entry is not
 * registered or has no `isShown`.
 */
const holds = (name: string) => mainEntries().find((entry) => entry.name === name)!.isShown!();
const send = async (event: PlainEvent) => {
  EventCenter.dispatchEvent(event);
  await game.play(0.1);
};

/**
 * No game time passes between leaving and returning. The half second afterwards counts in tests
 * that measure from the return.
 */
async function leaveAndReturn() {
  front.left.emit();
  front.returned.emit();
  await game.play(0.5);
}

it("pays the community reward once, also after a lost reply", async () => {
  Global.channel = "tw";
  services.setGuideStep?.(60, 1);
  const { diamond } = LoginData;
  game.failNext("/player/got-discord-rewards", "lost");
  for (let times = 0; times < 3; times++) await leaveAndReturn();
  // Three returns with one lost reply make two requests: one repeat, and none once the reward is
  // known to be paid. The diamonds grow by 50, not 100.
  expect([game.sent("/player/got-discord-rewards").length, LoginData.diamond - diamond]).toEqual([2, 50]);
});

it("closes the purchase wait 6 s after the latest return only", async () => {
  const destroy = vi.spyOn(UIView._ins, "destroyView");
  // Other views may be destroyed meanwhile, so only calls for PaidLoading count.
  const closings = () => destroy.mock.calls.filter(([view]) => view === ViewType.PaidLoading).length;
  UIView._ins.showView(ViewType.PaidLoading);
  await game.see("PaidLoading");
  await leaveAndReturn();
  await game.play(4);
  await leaveAndReturn();
  await game.play(4);
  // The first return was 9 s ago and the second 4.5 s ago. A timer left over from the first would
  // have closed the wait at 6 s.
  expect(closings()).toBe(0);
  await game.play(2);
  // Now 6.5 s after the second return.
  expect(closings()).toBe(1);
});

it("stops the online time in the background, while there is a reward to wait for", async () => {
  // The mock sends nothing and only records the paths.
  const post = vi.spyOn(HttpServer._ins, "postReq").mockReturnValue();
  // The round with 0 must yield an end and a start, the round with 1 nothing, hence exactly two
  // paths below.
  for (const finish of [0, 1] as const) {
    LoginData.online.finish = finish;
    await leaveAndReturn();
  }
  const paths = post.mock.calls.map(([path]) => path).filter((path) => path.startsWith("/online"));
  expect(paths).toEqual(["/online-reward/time-end", "/online-reward/time-start"]);
});

it("lifts the guide's block when the investment cannot be fetched", async () => {
  game.failNext("/invest/show", "status");
  services.startInvest?.();
  // No time has passed since the call, so the block must be up before any answer can arrive.
  expect(UIView._ins.guideBlock.active).toBe(true);
  await game.play(0.5);
  expect(UIView._ins.guideBlock.active).toBe(false);
});

it("hides the selection icon while the contest rests, until it can begin", async () => {
  Object.assign(LoginData.selection, { status: 5, canBeginRemain: 3 });
  await send(EventConst.RefreshSelection);
  await game.play(1);
  // 1.1 s of the 3 s have gone by here, and 4.1 s at the next check.
  expect(holds("selectionRightNode")).toBe(false);
  await game.play(3);
  expect(holds("selectionRightNode")).toBe(true);
});

it("shows the comparison gate from status 3 to 9, and offers the contest for unlocking once", async () => {
  const contest = {
    startPrestige: 0,
    needPrestige: 0,
    unlockPrestige: 10,
    nextShowPrestige: 0,
    startRemain: 0,
    endRemain: 0,
    rank: 0,
    hasGuide: 0,
  } as const;
  // 3 and 9 are the ends of the range and 2 and 10 their outer neighbours, so both bounds are
  // pinned.
  const shownAt = [2, 3, 9, 10].filter((status) => {
    LoginData.selectionNew = { ...contest, status };
    return holds("comparisonItem");
  });
  expect(shownAt).toEqual([3, 9]);
  const { systemUnlock } = LoginData;
  // Locks the system again, since the events below are to offer it. Two events must leave a single
  // row in `running`.
  systemUnlock.unlocked = systemUnlock.unlocked.filter((system) => system !== "comparison");
  LoginData.selectionNew = { ...contest, status: 1 };
  await send(EventConst.UnlockComparisonGate);
  await send(EventConst.UnlockComparisonGate);
  expect(systemUnlock.running.filter(({ system }) => system === "comparison")).toHaveLength(1);
  await game.see("UnlockFeatureView");
});
