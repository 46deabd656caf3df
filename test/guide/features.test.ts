/*
 * Earns each feature in turn and walks its guide to the view where it ends. A table of tours holds
 * what differs between features, and one parameterised test runs them in a single session, by
 * rising prestige. Prestige is granted on the server and then handed to the client, which
 * announces the feature. After each tour all views are closed and the main screen is checked for
 * anything outdated, so that the next tour starts clean.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType as Guide } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { rules as comparison } from "../../server/contests/comparison/tables.ts";
import { grant } from "../../server/core/wallet.ts";
import { goals } from "../../server/guide/goals/tables.ts";
import { finishGuides } from "../../server/guide/progress.ts";
import { unlocks } from "../../server/hud/unlock/tables.ts";
import { finishedIsland } from "../../server/town/heyday.ts";
import { followGuide, type GuideWalk } from "../driver/guides.ts";
import { outdatedOnMainScreen } from "../driver/mainScreen.ts";
import { Game } from "../driver.ts";

/**
 * Describes one feature's introduction for the test below. The keys of `before` are guide steps:
 * the guide is followed up to that step, the action runs, and the guide goes on.
 */
interface Tour {
  system: string;
  guide: Guide;
  /** The view in which the guide leaves the player. */
  endsIn: string;
  /** What the player does until the guide's first step can come. */
  begin?: () => Promise<unknown>;
  /** What the player does without the guide before a step comes. */
  before?: Record<number, () => Promise<unknown>>;
  /**
   * Replaces the driver's own handling of single steps, as with the drags at step 3 of the merge
   * guide.
   */
  at?: GuideWalk["at"];
  /** Walks a second guide, which the last view starts. */
  next?: () => Promise<unknown>;
}

const game = new Game();

async function takeLevelReward() {
  await game.see("ComReward");
  await game.play(1.5);
  await game.tapAt({ x: 375, y: 200 });
}

/**
 * Each drag picks up what the one before has left: 45 goes onto 44, 44 onto 54 and 54 onto 55. The
 * order cannot be changed.
 */
async function mergeUpToTree() {
  const cell = (key: number) => `MergeView/boardBg/${key}`;
  await game.drag(cell(45), cell(44));
  await game.drag(cell(44), cell(54));
  await game.drag(cell(54), cell(55));
}

/**
 * The score view has to be closed in the middle of this guide, so it is walked in two parts.
 */
async function learnParking() {
  await followGuide(game, Guide.GuideParking, { until: 6 });
  await game.tap("ParkingScoreView/BtnClose");
  await followGuide(game, Guide.GuideParking);
}

/** A tap beside the announcement's button does the same, although a guide begins there. */
async function tapBeside() {
  await game.play(1);
  await game.tapAt({ x: 375, y: 200 });
  await game.until(() => !game.find("UnlockFeatureView"), 5);
}

/**
 * The order matters only between equal needs, as the test sorts by prestige. A system named here
 * starts locked if the unlock table has it.
 */
const tours: Tour[] = [
  { system: "shop", guide: Guide.GuideUnlockShop, endsIn: "MainButton", before: { 4: () => game.takeRewards() } },
  { system: "jigsaw", guide: Guide.GuideJigsawGet, endsIn: "JigsawView" },
  { system: "pet", guide: Guide.GuidePet, endsIn: "PetsCultivatingView" },
  { system: "dailyTask", guide: Guide.GuideDayTask, endsIn: "DailyWelfareView", at: { 0: tapBeside } },
  { system: "card", guide: Guide.GuideUnlockHall, endsIn: "CardInfoView" },
  { system: "guild", guide: Guide.GuideUnlockGuild, endsIn: "GuildJoinView" },
  { system: "map", guide: Guide.GuideUnlockMap, endsIn: "MapView" },
  { system: "slingshot", guide: Guide.GuideUnlockSlingshot, endsIn: "SlingshotView" },
  { system: "merge", guide: Guide.GuideMerge, endsIn: "MergeView", at: { 3: mergeUpToTree } },
  {
    system: "battlePass",
    guide: Guide.GuideUnlockBestMayor,
    endsIn: "BestMayorTaskView",
    before: { 4: takeLevelReward },
  },
  { system: "grabParking", guide: Guide.GuideUnlockPark, endsIn: "ParkingView", next: learnParking },
  { system: "selection", guide: Guide.GuideUnlockSelection, endsIn: "SelectionView" },
  { system: "autoMerge", guide: Guide.GuildMergeViewAuto, endsIn: "MergeView", begin: () => game.goto("merge") },
  {
    system: "comparison",
    guide: Guide.GuideComparison,
    endsIn: "ComparisonView",
    // The race opens in two stages: its first announcement leads to a view that is still locked,
    // and more prestige, up to the start value, lets the guide begin.
    begin: async () => {
      await game.tap("UnlockFeatureView/BtnOpen");
      await game.see("ComparisonOpenView/LockNode");
      await game.tap("ComparisonOpenView/BtnClose");
      await earnPrestige(LoginData.selectionNew!.startPrestige);
    },
    before: { 4: () => game.until(() => LoginData.selectionNew?.status === 6) },
    next: () => followGuide(game, Guide.GuideInComparison),
  },
];

/** What opens a feature. The prestige race has its own rules. */
const needOf = (system: string): { prestige?: number; energy?: number } =>
  unlocks.find((one) => one.system === system) ?? { prestige: comparison.unlockPrestige };
/** The jigsaw needs only energy, but waits for the hub, which comes with the pets. */
const prestigeFor = (system: string) => (needOf(system).prestige ?? needOf("pet").prestige)!;

// The player has never seen these features, so each guide meets a newcomer's state.
beforeAll(() =>
  game.start("1001", "settled", (visit) => {
    const { player } = visit;
    const isToured = (system: string) => tours.some((tour) => tour.system === system);
    // Features without a tour count as opened from the start, so they cannot announce themselves
    // in the middle of another guide.
    player.unlocks.opened = unlocks.map(({ system }) => system).filter((system) => !isToured(system));
    player.town.islands[0] = finishedIsland(1);
    // Starts below the needs of the tours, since prestige can be added here but is not taken away
    // again.
    player.bag.prestige = 1;
    // Points past the last goal, so no goal is current during the tours.
    player.goal.index = goals.length;
    finishGuides(visit, [Guide.GuideVideo]);
  }),
);
afterAll(() => game.stop());

async function earnPrestige(total: number) {
  const prestige = game.onServer((visit) => {
    // Grants just the difference: with 120 held and 500 wanted it is 380. A player who has more
    // already gets 0, not a negative amount.
    grant(visit, { prestige: Math.max(0, total - visit.player.bag.prestige!) });
    return visit.player.bag.prestige!;
  });
  // The grant happened on the server alone, so the client is told the new total here.
  DataProxy.refreshPrestige({ prestige }, true);
  await game.play(0.5);
}

it("holds the jigsaw back while the exploration hub is locked", async () => {
  // Reports the energy as spent, which meets the jigsaw's own need. Only the locked hub holds it
  // back now, and its tour later needs no more than the prestige.
  game.onServer((visit) => visit.did("spend:energy", needOf("jigsaw").energy!));
  await game.play(3);
  expect(game.find("lockExplore")).not.toBeNull();
  expect(game.find("UnlockFeatureView")).toBeNull();
});

// Sorts a copy by rising prestige, because a feature passed over would be announced during
// another's tour. Jigsaw and pet share one value; the sort is stable, so the jigsaw stays first as
// in the table.
it.each([...tours].sort((a, b) => prestigeFor(a.system) - prestigeFor(b.system)))(
  "introduces $system to a player who has just earned it",
  async ({ system, guide, endsIn, begin, before = {}, at, next }) => {
    expect(services.getGuideStep!(guide)).toBe(0);
    await earnPrestige(prestigeFor(system));
    await begin?.();
    // Object keys are strings, hence Number(step), and whole-number keys come in rising order, as
    // the guide needs them.
    for (const [step, act] of Object.entries(before)) {
      await followGuide(game, guide, { until: Number(step), at, twice: true });
      await act();
    }
    // Walks what is left after the last stop, or the entire guide if the tour has no `before`.
    await followGuide(game, guide, { at, twice: true });
    await next?.();
    await game.see(endsIn);
    expect(UIView._ins.isShow(ViewType.NewGuideNode)).toBe(false);
    UIView._ins.closeAllView();
    await game.play(2);
    expect(await outdatedOnMainScreen(game)).toEqual([]);
  },
);

it("explains the invitations when their view first opens", async () => {
  openView(ViewType.InviteView);
  await followGuide(game, Guide.GuideInvite);
  await game.tap("InviteView/BtnClose");
});
