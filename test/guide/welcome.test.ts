/*
 * Checks what a returning player sees before a guide takes the screen again. The player is set up
 * with one unfinished goal guide; each test then simulates an absence with `goAway` and collects
 * the views that come with `viewsBefore`. Both tests share one game and first run `viewsBefore` to
 * clear what is still open.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { clock } from "#engine";
import { hideGuide, showGuide, shownStep } from "#guide/machine/machine.ts";
import { front } from "#platform/front.ts";
import { minute } from "../../server/core/clock.ts";
import { goals } from "../../server/guide/goals/tables.ts";
import { finishGuides, setGuideStep } from "../../server/guide/progress.ts";
import { unlocks } from "../../server/hud/unlock/tables.ts";
import { finishedIsland } from "../../server/town/heyday.ts";
import { Game } from "../driver.ts";
import { leave, openViews, press } from "./newcomer/screen.ts";

const game = new Game();
beforeAll(() =>
  game.start("1001", "settled", (visit) => {
    // The goal's index has to be set before `setGuideStep`, which reads the guide from the goal at
    // that index.
    const { player } = visit;
    player.town.islands[0] = finishedIsland(1);
    player.bag.prestige = 5000;
    player.comparison.isUnlocked = true;
    // Opens every system, so a later test can close a single one and expect just that one to be
    // announced.
    player.unlocks.opened = unlocks.map(({ system }) => system);
    player.goal.index = goals.findIndex(({ guide }) => guide);
    setGuideStep(visit, goals[player.goal.index]!.guide!, 0);
    finishGuides(visit, [GuideEventType.GuideComparison]);
  }),
);
afterAll(() => game.stop());

/** Closes what comes until a guide keeps the screen, by default the goal's. Returns the names of the views. */
async function viewsBefore(guide = LoginData.newGoal.guide) {
  const seen: string[] = [];
  for (let quietSeconds = 0, turns = 0; quietSeconds < 3; quietSeconds++) {
    if (++turns > 60) throw new Error(`The guide does not come, after ${seen}`);
    await game.play(1);
    const view = openViews().at(-1);
    if (!view && shownStep()?.guide === guide) continue;
    quietSeconds = 0;
    if (!view) continue;
    // A view that stays open over several turns is recorded once.
    if (view.name !== seen.at(-1)) seen.push(view.name);
    if (!(await press(game, view, "BtnNormal", "BtnOpen"))) await leave(game, view);
  }
  return seen;
}

/**
 * Time passes between the two signals, so the return finds the whole absence behind it.
 */
function goAway(minutes: number) {
  front.left.emit();
  clock.now += minutes * minute;
  game.server.clock.step(0);
  front.returned.emit();
}

it.each([
  { minutes: 10, greetings: ["OfflineView", "ComReward2"] },
  { minutes: 9 * 60, greetings: ["OfflineView", "ComReward2"] },
  { minutes: 24 * 60, greetings: ["OfflineView", "ComReward2", "DailyWelfareView"] },
  { minutes: 240 * 60, greetings: ["OfflineView", "ComReward2", "DailyWelfareView"] },
])("after $minutes minutes, greets and announces before it leads to the goal", async ({ minutes, greetings }) => {
  await viewsBefore();
  // The system is closed on the server only after the screen is quiet, so its announcement falls
  // into the return.
  game.onServer(({ player }) => {
    player.unlocks.opened = player.unlocks.opened.filter((system) => system !== "satisfaction");
  });
  goAway(minutes);
  expect(await viewsBefore()).toEqual([...greetings, "UnlockFeatureView", "SatisfactionView"]);
});

it("greets before another guide goes on, and that before the goal's", async () => {
  const guide = GuideEventType.GuideUnlockSlingshot;
  await viewsBefore();
  hideGuide();
  services.setGuideStep!(guide, 2);
  showGuide(guide, 2);
  await game.play(1);
  goAway(60);
  // Passing the guide makes the wait end at this one, not at the goal's.
  expect(await viewsBefore(guide)).toEqual(["OfflineView", "ComReward2"]);
});
