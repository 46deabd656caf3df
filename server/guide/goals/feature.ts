/*
 * Walks the player along one fixed chain of goals, measuring the current one from town, bag, pets
 * and deed totals. Reports of deeds reach countDeed, which pushes a count only when it differs
 * from the one last sent; claiming pays the reward, moves the index on and answers with the next
 * goal. The stored sent value is shared by these paths, and for an income goal it also holds the
 * highest count reached. An index equal to the chain's length means that all goals are done.
 */
import { outdated } from "#core/tables/limits.ts";
import type { NewGoal } from "#guide/goals/wire.ts";
import type { Deed } from "../../core/deeds.ts";
import type { Feature } from "../../core/feature.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { totalScore } from "../../pets/attributes.ts";
import { speedOf } from "../../town/income.ts";
import type { Island, Shop } from "../../town/state.ts";
import { openShops } from "../../town/visit.ts";
import { finishGuides } from "../progress.ts";
import { goals, type Measure, patienceAt } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    goal: {
      /** The current goal's place in the chain; its length when all are done. */
      index: number;
      /** The count that the client has last been sent. */
      sent: number;
      /** Totals of the deeds that goals count. */
      deeds: Partial<Record<Deed, number>>;
    };
  }
}

const countedDeeds = new Set(goals.flatMap(({ measure }) => (measure.type === "deed" ? measure.deed : [])));

/**
 * Measuring needs only these two parts, which lets goalWith pass in a player that exists just for
 * the comparison.
 */
type Moment = Pick<Visit, "player" | "now">;

function measured({ player: { town, bag, goal, pets }, now }: Moment, measure: Measure): number {
  const island = town.islands[0]!;
  // A shop that is not open counts as missing, so each shop measure gives 0 for it, whatever its
  // level.
  const shop = "shop" in measure ? island.shops.find(({ id, isOpen }) => isOpen && id === measure.shop) : undefined;
  switch (measure.type) {
    case "buildShop":
      return shop ? 1 : 0;
    case "shopOutput":
      return shop?.output ?? 0;
    case "shopCapacity":
      return shop?.capacity ?? 0;
    case "shopExtend":
      return shop?.renovations ?? 0;
    case "buildPublic":
      return island.facilities.some(({ id }) => id === measure.facility) ? 1 : 0;
    case "facilities":
      return island.facilities.length;
    case "visitorStream":
      return island.dispatch;
    case "visitorCapacity":
      return island.berths;
    case "gotPrestige":
      return bag.prestige ?? 0;
    case "townSpeed":
      return speedOf(town, now);
    case "openShops":
      return openShops(town).length;
    case "petScore":
      return Math.floor(totalScore(pets));
    case "passIsland":
      return town.islands.length;
    case "deed":
      return goal.deeds[measure.deed] ?? 0;
  }
}

/** The current goal's count, up to its target. An income stays reached when what has raised it runs out. */
function countOf(moment: Moment): number {
  const { index, sent } = moment.player.goal;
  const goal = goals[index];
  if (!goal) return 0;
  const count = Math.min(measured(moment, goal.measure), goal.need);
  // With a need of 100 and 100 already sent, a speed that falls to 60 still gives 100. Other kinds
  // ignore sent and may fall.
  return goal.measure.type === "townSpeed" ? Math.max(sent, count) : count;
}

/** The current goal, as the client gets it. */
export function goalRecord(visit: Visit): NewGoal {
  const { player } = visit;
  const { index } = player.goal;
  // Past the end the last goal fills the record, with a count of 0 and finish at 1.
  const { measure, need, text, goto, rewards, guide = 0 } = goals[index] ?? goals.at(-1)!;
  // Showing a goal also records its count as sent, so countDeed stays silent until the count
  // changes.
  player.goal.sent = countOf(visit);
  return {
    id: index + 1,
    taskType: measure.type,
    taskDescribe: text,
    taskValue: need,
    cnt: player.goal.sent,
    rewards,
    gotoNew: goto,
    finish: index < goals.length ? 0 : 1,
    guide,
    handCoolSecond: patienceAt(index),
  };
}

/** The count once a shop has changed, for a client that raises levels by itself; null when it stays the same. */
export function goalWith({ player, now }: Visit, islandId: number, changed: Shop): number | null {
  if (player.goal.index >= goals.length) return null;
  const changedIn = (island: Island) => ({
    ...island,
    shops: island.shops.map((shop) => (shop.id === changed.id ? changed : shop)),
  });
  const islands = player.town.islands.map((island) => (island.id === islandId ? changedIn(island) : island));
  const count = countOf({ player: { ...player, town: { ...player.town, islands } }, now });
  // Both counts are capped at the need, so a shop going from level 5 to 6 under a need of 5 gives
  // null.
  return count === countOf({ player, now }) ? null : count;
}

/** Any deed may have changed what the goal measures. */
function countDeed(visit: Visit, deed: Deed, count: number) {
  const { goal } = visit.player;
  if (goal.index >= goals.length) return;
  // Totals run on across goals: after a goal of 5 energy spent, a later one of 80 needs only 75
  // more.
  if (countedDeeds.has(deed)) goal.deeds[deed] = (goal.deeds[deed] ?? 0) + count;
  const now = countOf(visit);
  if (now === goal.sent) return;
  goal.sent = now;
  visit.push("newGoal:task", now);
}

/** The goals that lead a player through the islands. */
export const goalChain = {
  player: { goal: () => ({ index: 0, sent: 0, deeds: {} }) },

  login: (visit) => ({ newGoal: goalRecord(visit) }),

  deed: countDeed,

  settled: (visit) =>
    finishGuides(
      visit,
      goals.flatMap(({ guide }) => guide ?? []),
    ),

  veteran: ({ player }) => {
    player.goal.index = goals.length;
  },

  handlers: {
    "/new-goal/show": (visit) => {
      const newGoal = goalRecord(visit);
      return { newGoalCnt: newGoal.cnt, newGoal };
    },

    "/new-goal/got-reward": (visit, { id }) => {
      const { player } = visit;
      const goal = goals[player.goal.index];
      // The id is the index plus 1. Checking it keeps a repeated claim for goal 3 from collecting
      // goal 4.
      if (id !== undefined && whole(id) !== player.goal.index + 1) throw new Refusal("changed_elsewhere", {}, outdated);
      if (!goal || countOf(visit) < goal.need) throw new Refusal("tips11");
      const granted = grant(visit, goal.rewards);
      player.goal.index++;
      // Must be cleared before goalRecord counts again, or an income goal would start from the
      // previous goal's count.
      player.goal.sent = 0;
      return { ...granted, newGoal: goalRecord(visit) };
    },
  },
} satisfies Feature;
