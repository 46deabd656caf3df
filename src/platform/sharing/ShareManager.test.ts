import { beforeAll, beforeEach, describe, expect, it, vi } from "vitest";
import * as logs from "#core/net/logs.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { canShare } from "#core/utils/channel.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { clock } from "#engine";
import { MiniGameStandIn } from "../host/standIn/MiniGameStandIn.ts";
import type { Person } from "../host/standIn/Person.ts";
import { ShellStandIn } from "../host/standIn/ShellStandIn.ts";
import { connectMiniGame } from "../miniGame/connect.ts";
import { connectShell } from "../native/connect.ts";
import { ShareManager, type ShareOptions } from "./ShareManager.ts";

let told: string[];
/** How long the player is away for each share, in milliseconds. */
let absences: number[];
/** Whether they share once more when they are asked. */
let isWilling: boolean;
/**
 * The query strings of the cards that were shared, in order.
 */
let queries: string[];

const person: Person = {
  share(card, back) {
    if ("query" in card) queries.push(String(card.query));
    // Each share uses up one absence, so a test needs an entry for every attempt it expects.
    clock.after(absences.shift()!, back);
  },
  answer({ content }, done) {
    told.push(content);
    done(isWilling);
  },
  watch() {},
  allow() {},
  leave() {},
};

/** Shares, and returns the callbacks' results once the player is back. */
async function share(options: ShareOptions = {}) {
  let isOpen = true;
  const end = (ending: string) => () => {
    told.push(ending);
    isOpen = false;
  };
  // These callbacks come after the spread and replace any that `options` brings.
  ShareManager._ins.share({ ...options, onSuccess: end("shared"), onFail: end("failed") });
  // Steps by single milliseconds up to a cap, so a share that never ends fails the comparison
  // instead of hanging the test.
  for (let ms = 0; isOpen && ms < 100_000; ms++) {
    clock.step(1);
    // Promise callbacks cannot run during this synchronous loop, so once the share is no longer
    // pending it yields to the real event loop.
    if (!Global.isShare) await new Promise((resolve) => setImmediate(resolve));
  }
  return told;
}

function openWX() {
  Global.channel = "wx";
  const host = new MiniGameStandIn(person);
  connectMiniGame(host);
  // `connectShell` registers this for native builds; here the test does it.
  host.onShow(() => ShareManager._ins.shareBack());
}

beforeAll(() => i18n.init("zh"));
beforeEach(() => {
  told = [];
  queries = [];
  isWilling = false;
  Object.assign(LoginData.envConf, { shareLimitMinTime: "", shareLimitTime: "" });
  vi.spyOn(TipDefeat, "show").mockImplementation((text) => void told.push(text));
  // Keeps only the outcome of a log entry, which is enough to see its place among the tips and
  // endings.
  vi.spyOn(logs, "tgaLog").mockImplementation((_event, { share_result }: { share_result?: string }) => {
    told.push(`logged ${share_result}`);
  });
});

describe("in a mini-game host", () => {
  const tooShort = "分享失败，成功分享才能得奖励";
  const toGroup = "分享失败，请分享到群";
  const toOthers = "分享失败，请分享到不同群或好友";

  // Neighbouring rows mark the limits: 1799 ms brings the first tip and 1800 the second, and after
  // 2500 ms a luck of 0.3 succeeds where 0.29 fails. A willing player goes again after each tip
  // and uses the next absence, so 100, 100 and 2500 give two tips and then a success.
  it.each<[string, away: number[], luck: number, isWilling: boolean, options: ShareOptions, string[]]>([
    ["hardly gone", [1799], 0.9, false, {}, [tooShort, "failed"]],
    ["soon back", [1800], 0.9, false, {}, [toGroup, "failed"]],
    ["gone long enough", [2500], 0.3, false, {}, ["shared"]],
    ["asked for other friends", [2500], 0.29, false, {}, [toOthers, "failed"]],
    ["convincing the second time", [2000, 2000], 0.9, true, {}, [toGroup, "shared"]],
    ["twice hardly gone", [100, 100, 2500], 0.9, true, {}, [tooShort, tooShort, "shared"]],
    ["free to do as they like", [100], 0, false, { noFail: true }, ["shared"]],
  ])("a player who is %s", async (_name, away, luck, willing, options, expected) => {
    openWX();
    absences = away;
    isWilling = willing;
    // Fixes the chance, which otherwise would decide some of these shares.
    vi.spyOn(Math, "random").mockReturnValue(luck);
    expect(await share(options)).toEqual(expected);
  });

  it("sends the sharer and the parameters, escaped", async () => {
    openWX();
    Object.assign(LoginData, { uid: 7, shareCode: "a&b", channel: "wx" });
    absences = [3000, 3000];
    await share({ from: "inviteNew", noFail: true });
    await share({ params: { shareType: "petHelp" }, noFail: true });
    // The "&" in the share code has to become "%26", or it would split the code into two
    // parameters. Without `params`, the value of `from` serves as `shareType`.
    expect(queries).toEqual([
      "uid=7&shareCode=a%26b&channel=wx&shareType=inviteNew",
      "uid=7&shareCode=a%26b&channel=wx&shareType=petHelp",
    ]);
  });
});

// The limit itself counts as success, and the result is logged before the callback runs.
it.each([
  [2499, ["分享失败，成功分享后才能获得奖励", "logged fail", "failed"]],
  [2500, ["logged success", "shared"]],
])("in a native build, away for %s ms", async (away, expected) => {
  Global.channel = "zr";
  connectShell(new ShellStandIn(person));
  absences = [away];
  expect(await share()).toEqual(expected);
});

it("is offered in native builds only where the shell can share", () => {
  Global.channel = "zr";
  // Each connection sets `hasShares` anew, so `canShare()` has to be read before the next shell is
  // connected.
  const offers = (["Android", "iOS"] as const).map((system) => {
    connectShell(new ShellStandIn(person, system));
    return canShare();
  });
  expect(offers).toEqual([true, false]);
});

it("ends a pending share when the player shares again", async () => {
  openWX();
  // The first share would last 60 seconds, so it is still pending when the second starts; its
  // `onFail` has to run first.
  absences = [60_000, 3000];
  vi.spyOn(Math, "random").mockReturnValue(0.9);
  ShareManager._ins.share({ onFail: () => told.push("forgotten") });
  expect(await share()).toEqual(["forgotten", "shared"]);
});
