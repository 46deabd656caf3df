import { beforeAll, beforeEach, describe, expect, it, vi } from "vitest";
import * as logs from "#core/net/logs.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { clock, isWaiting, stage } from "#engine";
import { reachableAt } from "#engine/input/touch.ts";
import { front } from "../front.ts";
import { MiniGameStandIn } from "../host/standIn/MiniGameStandIn.ts";
import type { AdPlan, Person } from "../host/standIn/Person.ts";
import { ShellStandIn } from "../host/standIn/ShellStandIn.ts";
import { connectMiniGame } from "../miniGame/connect.ts";
import { connectShell, mediated } from "../native/connect.ts";
import { AdManager, browserAdverts } from "./AdManager.ts";

let told: string[] = [];
let toasts: string[] = [];
let adverts = 0;
/** Whether the player watches adverts to their end. */
let isPatient = true;

/**
 * A patient player reports true after 30 s, an impatient one false after 2 s. Both delays run on
 * the engine's clock, so nothing ends until a test moves it.
 */
const person: Person = {
  watch(done) {
    adverts++;
    clock.after(isPatient ? 30_000 : 2000, () => done(isPatient));
  },
  share() {},
  answer() {},
  allow() {},
  leave() {},
};

/**
 * Advances the clock in steps of 100 ms, so pass(5) takes about 50. Small steps let a timer that
 * is set by another timer start close to its proper time.
 */
async function pass(seconds: number) {
  for (let left = seconds; left > 0; left -= 0.1) {
    // Yields at least once before each step, and again while the engine is waiting, so that
    // promise callbacks run before more time passes.
    do await new Promise((resolve) => setImmediate(resolve));
    while (isWaiting());
    clock.step(100);
  }
}

const showVideo = (quiet = false) =>
  AdManager._ins.showVideo(
    "unit",
    (earnedBy) => told.push(`earned ${earnedBy}`),
    (code) => told.push(`failed ${code}`),
    quiet,
  );

const isCovered = () => reachableAt({ x: 10, y: 10 }).length > 0;

const miniGame = (channel: string) => (ads: AdPlan) => {
  Global.channel = channel;
  connectMiniGame(Object.assign(new MiniGameStandIn(person), { ads }));
};
const native = (channel: string, system: "Android" | "iOS") => (ads: AdPlan) => {
  Global.channel = channel;
  connectShell(Object.assign(new ShellStandIn(person, system), { ads }));
  // Must follow connectShell: the import is a live binding that is read only now, and the call is
  // skipped where there is no mediation.
  mediated?.start();
};

/** Native shells report only that there is no reward, and show the reason themselves. */
const shells = { left: "failed 2", toast: null, failure: null };
const others = { left: "failed 3", toast: "mergeDes162", failure: "ui_video22" };

/**
 * On iOS, taptap reports an early end like the mini-games do but brings no toast for a failed
 * advert, hence the changed `failure`.
 */
const roads: [string, (ads: AdPlan) => void, { left: string; toast: string | null; failure: string | null }][] = [
  ["wx", miniGame("wx"), others],
  ["tt", miniGame("tt"), others],
  ["qq", miniGame("qq"), others],
  ["taptap on Android", native("taptap", "Android"), shells],
  ["pvq on Android", native("pvq", "Android"), shells],
  ["tw on Android", native("tw", "Android"), shells],
  ["tw on iOS", native("tw", "iOS"), shells],
  ["taptap on iOS", native("taptap", "iOS"), { ...others, failure: null }],
];

beforeAll(async () => {
  vi.spyOn(console, "debug").mockReturnValue();
  await i18n.init("zh");
  vi.spyOn(TipDefeat, "show").mockImplementation((text) => void toasts.push(text));
  vi.spyOn(logs, "errorLogNew").mockReturnValue();
});
beforeEach(() => {
  told = [];
  toasts = [];
  adverts = 0;
  isPatient = true;
  Object.assign(LoginData, { videoCard: 0, vipRemain: 0 });
});

describe.each(roads)("a video on %s", (_name, connect, { left, toast, failure }) => {
  // In the row "too late, and left early" the time-out has already failed the request, so leaving
  // the advert afterwards adds neither a callback nor a toast.
  it.each<[string, AdPlan, patient: boolean, ending: string, toast: string | null]>([
    ["watched", "plays", true, "earned 1", null],
    ["left early", "plays", false, left, toast],
    ["not to be had", "fails", true, "failed 2", failure],
    ["never heard of", "silent", true, "failed 2", "tips17"],
    ["too late, and left early", "slow", false, "failed 2", "tips17"],
    ["reported twice", "twice", true, "earned 1", null],
  ])("that is %s ends once", async (_name, ads, patient, ending, toast) => {
    connect(ads);
    isPatient = patient;
    showVideo();
    expect(isCovered()).toBe(true);
    // Outlasts the 10 s time-out followed by 30 s of watching, so a second callback would show up
    // in `told`.
    await pass(60);
    expect(told).toEqual([ending]);
    expect(toasts).toEqual(toast ? [i18n.t(toast as TextKey)] : []);
    expect(isCovered()).toBe(false);
  });
});

describe("a video", () => {
  it.each([{ videoCard: 1 }, { vipRemain: 60 }])("is not requested with %o", (held) => {
    miniGame("wx")("plays");
    Object.assign(LoginData, held);
    showVideo();
    expect([told, isCovered()]).toEqual([["earned 1"], false]);
  });

  it("is replaced by the next one, which ignores the old one's callbacks", async () => {
    miniGame("wx")("slow");
    showVideo();
    await pass(5);
    showVideo();
    // giveUp() fails the first request inside the second showVideo, without a toast.
    expect(told).toEqual(["failed 2"]);
    await pass(60);
    // The second "failed 2" is the new request's own time-out, 10 s after its start.
    expect([told, adverts]).toEqual([["failed 2", "failed 2"], 0]);
  });

  it("ends and restores the music when the player was in another app instead", async () => {
    const mute = vi.spyOn(SoundManager._ins, "setIsMute");
    native("taptap", "Android")("silent");
    showVideo();
    front.left.emit();
    await pass(60);
    // Leaving must stop the 10 s time-out, or 60 s away would have logged a failure.
    expect(told).toEqual([]);
    front.returned.emit();
    expect(mute.mock.lastCall?.[0]).toBe(false);
    // The wait starts afresh on return: 10 s, plus room for the step that starts it.
    await pass(11);
    expect([told, toasts]).toEqual([["failed 2"], [i18n.t("tips17")]]);
  });

  it("counts when the shell reports it just after the game has resumed", () => {
    native("taptap", "Android")("silent");
    showVideo();
    front.left.emit();
    front.returned.emit();
    // One step holds all the time spent away. stopped() defers the wait with after(0), so this
    // step only starts the 10 s; counted from the return itself, they would be over and "failed 2"
    // would come first.
    clock.step(30_000);
    NativeToJs.videoSuccess();
    expect(told).toEqual(["earned 1"]);
  });

  it.each(["taptap", "pvq", "tw"])(
    "is rewarded once when the %s shell starts it after the time-out",
    async (channel) => {
      native(channel, "Android")("slow");
      showVideo();
      await pass(60);
      NativeToJs.videoSuccess();
      // watched() clears hasTimedOut through end(), so a repeated report of success earns nothing
      // more.
      expect(told).toEqual(["failed 2", "earned 1"]);
    },
  );

  it("is rewarded when the shell never sends the game to the background", async () => {
    native("taptap", "Android")("silent");
    showVideo();
    await pass(30);
    NativeToJs.videoSuccess();
    expect(told).toEqual(["failed 2", "earned 1"]);
  });

  it("is not disturbed by the next advert, which the mediation service loads meanwhile", async () => {
    native("taptap", "iOS")("plays");
    await pass(1);
    showVideo();
    // Both events concern the advert after this one, so "no fill" must not fail the request that
    // is being watched.
    mediated!.onRewardedVideoAdLoaded("placement");
    mediated!.onRewardedVideoAdFailed("placement", "no fill");
    await pass(60);
    expect([adverts, told]).toEqual([1, ["earned 1"]]);
  });

  it("succeeds at once in the browser", () => {
    Global.channel = "web";
    AdManager._ins.adverts = browserAdverts;
    showVideo();
    expect([told, isCovered()]).toEqual([["earned 1"], false]);
  });
});

describe("a banner", () => {
  const banner = () => [...stage.root.walk()].find(({ name }) => name === "HostPatch");

  // With "5" needed, a score of 5 is enough and 4 is not. An empty threshold parses to NaN, and no
  // score is >= NaN, so even 100 shows nothing on wx. On tw the banner appears despite a score of
  // 0 and no threshold.
  it.each<[string, score: number, needed: string, isShown: boolean]>([
    ["wx", 5, "5", true],
    ["wx", 4, "5", false],
    ["wx", 100, "", false],
    ["web", 100, "0", false],
    ["tw", 0, "", true],
  ])("on %s with a score of %s of '%s': %s", (channel, score, needed, isShown) => {
    Global.bannerAdTime = clock.now;
    if (channel === "web") AdManager._ins.adverts = browserAdverts;
    else (channel === "tw" ? native(channel, "Android") : miniGame(channel))("plays");
    LoginData.videoScore = score;
    LoginData.envConf.bannerScore = needed;
    AdManager._ins.showBanner();
    expect(banner()?.active ?? false).toBe(isShown);
    AdManager._ins.destroyBanner();
    expect(banner()?.active ?? false).toBe(false);
    // An inactive node left on the stage would be found by the next case.
    banner()?.destroy();
  });
});
