/*
 * Drives the loading scene, the sign-in and the fault reports with hand-stepped clock time and a
 * spy in place of the post method. The tests share one stage, one clock and that spy. So a test
 * that leaves a scene standing empties the stage at its end, and the tests that count requests
 * clear the spy's calls first.
 */
import { beforeAll, expect, it, vi } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { clock, faults, Label, stage } from "#engine";
import { settings } from "../settings.ts";
import { Loading } from "./Loading.ts";
import { openLoadingScene } from "./LoadingScene.tsx";
import { preloadIsland, type Town } from "./preloadIsland.ts";
import { Scenery } from "./Scenery.tsx";
import { watchFaults } from "./watchFaults.ts";

const posted = vi.spyOn(HttpServer._ins, "postReq").mockReturnValue();
beforeAll(() => i18n.init("zh"));

/**
 * A timer's callback runs after the promise callbacks already queued, so awaiting this lets
 * settled promises take effect.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

it("fills the bar while the town loads, and opens it once when all has loaded", async () => {
  const scene = openLoadingScene();
  const percent = () => scene.node.findComponents(Label).find(({ string }) => string.endsWith("%"))?.string;
  // The three functions are handed out by the fakes below, so the test decides when the pictures
  // and the letters are there.
  let progress!: Parameters<Town["preload"]>[0];
  let pictures!: () => void;
  let letters!: () => void;
  const open = vi.fn();
  const preload: Town["preload"] = (told) => {
    progress = told;
    return new Promise((resolve) => (pictures = resolve));
  };
  void preloadIsland(scene, { preload, open }, new Promise<void>((resolve) => (letters = resolve)));
  await settle();
  const seen = [percent()];
  progress(1, 4);
  // Read without settling first: the label has to follow the progress at once.
  seen.push(percent());
  progress(4, 4);
  pictures();
  await settle();
  seen.push(percent());
  // The pictures alone must not open the town, as the letters are still pending.
  expect(open).not.toHaveBeenCalled();
  letters();
  await settle();
  // One part of four gives 29%, a quarter of the way from 12 to 80: 12 + 68 / 4.
  expect([...seen, percent()]).toEqual(["12%", "29%", "80%", "100%"]);
  expect(open).toHaveBeenCalledOnce();

  // The scene stays until there is an island to be seen.
  expect(scene.isValid).toBe(true);
  EventCenter.dispatchEvent(EventConst.IslandIsOpened);
  expect(scene.isValid).toBe(false);
});

it("offers a restart after a long time without progress", () => {
  const scene = openLoadingScene();
  const button = scene.node.find("Progress/BtnRetry")!;
  const pass = (seconds: number) => {
    // Steps of one second let the scene's own timing run as it would over many frames, instead of
    // one big leap.
    for (let left = seconds; left > 0; left--) clock.step(1000);
    return button.active;
  };
  expect(pass(9)).toBe(false);
  // New progress restarts the wait: 18 seconds have passed by the next check, but just 9 since
  // this change. Two more make 11, and the button appears.
  scene.percent = 5;
  expect(pass(9)).toBe(false);
  expect(pass(2)).toBe(true);
  scene.percent = 6;
  expect(button.active).toBe(false);
  stage.root.removeChildren();
});

it.each([
  ["is over before", true],
  ["lasts until", false],
])("takes the page's still away when the start %s its scenery is there", async (_name, isQuick) => {
  const scene = openLoadingScene();
  scene.onStillUnseen = vi.fn();
  const pass = () => {
    for (let frame = 0; frame < 10; frame++) clock.step(100);
  };
  pass();
  expect(scene.onStillUnseen).not.toHaveBeenCalled();
  // The quick start ends here, before any pending promise can settle, so no scenery may turn up
  // later. The still must go all the same, and just once.
  if (isQuick) scene.node.destroy();
  await settle();
  pass();
  expect(scene.onStillUnseen).toHaveBeenCalledOnce();
  expect(stage.root.findComponents(Scenery)).toHaveLength(isQuick ? 0 : 1);
  stage.root.removeChildren();
});

// Only "zh" has the two lines of advice before the publication line; the anchors in "tc" rule out
// any text around it.
it.each([
  ["zh", /^抵制不良游戏.*\n.*生活。\n出版单位：海岛$/],
  ["tc", /^出版单位：海岛$/],
])("shows a start that lasts the notices of its language: %s", (language, notices) => {
  settings.publication = "出版单位：海岛";
  Global.language = language;
  const scene = openLoadingScene();
  const isShown = () => scene.node.findComponents(Label).some(({ string }) => notices.test(string));
  // The notices are for a start that lasts, so they are missing until a second has been stepped
  // through.
  expect(isShown()).toBe(false);
  for (let frame = 0; frame < 10; frame++) clock.step(100);
  expect(isShown()).toBe(true);
  stage.root.removeChildren();
  // Both values are shared with the later tests, which expect the "zh" texts.
  settings.publication = "";
  Global.language = "zh";
});

it("forgets an earlier failure when the next sign-in begins", () => {
  const scene = openLoadingScene();
  scene.status = i18n.t("ui_set19");
  // Calls `login` alone, without `onLoad`; the spied post method gives no answer, so the status
  // stays that of a sign-in under way.
  Object.assign(new Loading(), { scene }).login({});
  const words = scene.node.findComponents(Label).map(({ string }) => string);
  expect(words).toContain(i18n.t("ui_set18"));
  expect(words).not.toContain(i18n.t("ui_set19"));
  stage.root.removeChildren();
});

// The last value is the number of new sign-in requests: none while the page's own is still
// pending, one after it was rejected.
it.each([
  ["takes up the sign-in that the page has begun", () => new Promise<never>(() => {}), 0],
  ["signs in anew when that has failed", () => Promise.reject(new Error("too slow")), 1],
])("%s", async (_name, begin, requests) => {
  const scene = openLoadingScene();
  posted.mockClear();
  // Not awaited, because the first case's sign-in never ends.
  void Object.assign(new Loading(), { scene, begun: begin() }).onLoad();
  await settle();
  expect(posted.mock.calls.filter(([path]) => path === ServerMsg.user_login)).toHaveLength(requests);
  expect(scene.node.find("Progress/BtnRetry")?.active).toBe(false);
  stage.root.removeChildren();
});

it("reports faults at most once a second", () => {
  // Must come before `watchFaults`, which keeps the reporter it finds and calls it for every
  // fault.
  faults.report = () => {};
  watchFaults();
  posted.mockClear();
  const reports = () => posted.mock.calls.filter(([path]) => path === ServerMsg.user_log_no_auth).length;
  // The second fault comes exactly 1000 ms after the first and is dropped, as the pause must be
  // exceeded; one millisecond later the third is sent.
  const counts = [0, 1000, 1].map((ms) => {
    clock.now += ms;
    faults.report(new Error("broken"));
    return reports();
  });
  expect(counts).toEqual([1, 1, 2]);
});
