import { afterAll, beforeAll, expect, it } from "vitest";
import { LoginData } from "#core/state/LoginData.ts";
import { clock } from "#engine";
import { shownStep } from "#guide/machine/machine.ts";
import { front } from "#platform/front.ts";
import { minute } from "../../server/core/clock.ts";
import { goals } from "../../server/guide/goals/tables.ts";
import { setGuideStep } from "../../server/guide/progress.ts";
import { unlocks } from "../../server/hud/unlock/tables.ts";
import { finishedIsland } from "../../server/town/heyday.ts";
import { Game } from "../driver.ts";
import { leave, openViews, press } from "./newcomer/screen.ts";

const game = new Game();
beforeAll(() =>
  game.start("1001", "settled", (visit) => {
    const { player } = visit;
    player.town.islands[0] = finishedIsland(1);
    player.bag.prestige = 5000;
    player.comparison.isUnlocked = true;
    player.unlocks.opened = unlocks.map(({ system }) => system);
    player.goal.index = goals.findIndex(({ guide }) => guide);
    setGuideStep(visit, goals[player.goal.index]!.guide!, 0);
  }),
);
afterAll(() => game.stop());

const isLedToGoal = () => shownStep()?.guide === LoginData.newGoal.guide;

/** Closes what comes until the finger stays at the goal card. Returns the names of the views. */
async function viewsBeforeGoal() {
  const seen: string[] = [];
  for (let quietSeconds = 0, turns = 0; quietSeconds < 3; quietSeconds++) {
    if (++turns > 60) throw new Error(`The finger does not come, after ${seen}`);
    await game.play(1);
    const view = openViews().at(-1);
    if (!view && isLedToGoal()) continue;
    quietSeconds = 0;
    if (!view) continue;
    if (view.name !== seen.at(-1)) seen.push(view.name);
    if (!(await press(game, view, "BtnNormal", "BtnOpen"))) await leave(game, view);
  }
  return seen;
}

it.each([
  { minutes: 10, greetings: ["OfflineView", "ComReward2"] },
  { minutes: 9 * 60, greetings: ["OfflineView", "ComReward2"] },
  { minutes: 24 * 60, greetings: ["OfflineView", "ComReward2", "DailyWelfareView"] },
  { minutes: 240 * 60, greetings: ["OfflineView", "ComReward2", "DailyWelfareView"] },
])("after $minutes minutes, greets and announces before it leads to the goal", async ({ minutes, greetings }) => {
  await viewsBeforeGoal();
  game.onServer(({ player }) => {
    player.unlocks.opened = player.unlocks.opened.filter((system) => system !== "satisfaction");
  });
  front.left.emit();
  clock.now += minutes * minute;
  game.server.clock.step(0);
  front.returned.emit();
  expect(await viewsBeforeGoal()).toEqual([...greetings, "UnlockFeatureView", "SatisfactionView"]);
});
