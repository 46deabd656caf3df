/*
 * Leads the player through a fixed row of stages and lets food gather meanwhile. Progress is a
 * single count of stages passed, from which the chapter, the next enemy, its prize and the speed
 * of the idle food are all derived. The food is not stored either, but computed from the time of
 * the last emptying. Both requests change this state first and then build the record for the
 * reply, so that it shows what comes next.
 */
import type { IdleStore, SelectRoad } from "#battle/road/wire.ts";
import type { Rewards } from "#core/data/wire.ts";
import type { Feature } from "../../core/feature.ts";
import { clamp } from "../../core/numbers.ts";
import { Refusal } from "../../core/refusal.ts";
import { asList } from "../../core/replies.ts";
import { textOf } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { unlocks } from "../../hud/unlock/tables.ts";
import { gradeOf } from "../../pets/attributes.ts";
import { challenge } from "../fight/fight.ts";
import { wildTeam } from "../fight/teams.ts";
import { leagueDot } from "../league/season.ts";
import { lineupRecord } from "../lineup/feature.ts";
import { chapters, idleStore, stageRewards, stagesPerChapter, veteranStagesPassed } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** `passed` counts the stages of all chapters. The idle store is full at first. */
    road: { passed: number; emptiedAt: number };
  }
}

const allStages = chapters.length * stagesPerChapter;

/** The team and the prize of the next stage; null at the end of the road. */
function stageAfter(passed: number): { team: ReturnType<typeof wildTeam>; rewards: Rewards } | null {
  if (passed >= allStages) return null;
  // The team goes by the stages already passed, 0 to 99, which makes the second argument run from
  // 0 to 1. The rewards go by the stage's own number, which is one higher.
  return { team: wildTeam(passed, passed / (allStages - 1)), rewards: stageRewards(passed + 1) };
}

function idleRecord({ player: { road, pets }, now }: Visit): IdleStore {
  const finePets = pets.adults.filter((pet) => idleStore.fineQualities.includes(gradeOf(pet).quality));
  const cap = 3600 * idleStore.hours(finePets.length);
  // An `emptiedAt` of 0 lies so far back that the cap applies, which makes a new store full.
  const gathered = clamp(Math.floor((now - road.emptiedAt) / 1000), 0, cap);
  const speed = idleStore.foodPerMinute(road.passed);
  // With 25 stages passed and 4 fine pets, the store gathers 1 food a minute for 4 hours, so 240
  // at most. Today's speed and cap count for the whole time since the emptying, so passing a stage
  // also raises what has already gathered.
  return { petFoot: Math.floor((gathered / 60) * speed), seconds: [gathered, cap], speed };
}

export function roadRecord(visit: Visit): SelectRoad {
  const { road, language } = visit.player;
  // With 45 stages passed this is index 2, shown as chapter 3 with stage 6 next. At 100 the limit
  // keeps the last chapter, as there is no sixth title.
  const chapter = Math.min(chapters.length - 1, Math.floor(road.passed / stagesPerChapter));
  const stage = stageAfter(road.passed);
  return {
    bigLvl: chapter + 1,
    bigLvlTitle: textOf(chapters[chapter]!, language),
    lvlCnt: stagesPerChapter,
    nextFightLvl: road.passed - chapter * stagesPerChapter + 1,
    enemyTeam: stage?.team,
    rewards: asList(stage?.rewards ?? {}),
    hungUp: idleRecord(visit),
    myTeam: lineupRecord(visit),
  };
}

function checkOpen({ player }: Visit) {
  // Without a row for this system the threshold is 0 and the road is open to everyone.
  const { prestige = 0 } = unlocks.find(({ system }) => system === "pet") ?? {};
  if ((player.bag.prestige ?? 0) < prestige) throw new Refusal("tips20");
}

/** The pets' road through the exploration hub, and its idle food. */
export const road = {
  player: { road: () => ({ passed: 0, emptiedAt: 0 }) },

  login: (visit) => ({ selectRoad: roadRecord(visit) }),

  veteran: ({ player }) => {
    player.road.passed = veteranStagesPassed;
  },

  handlers: {
    "/select-road/fight": (visit) => {
      checkOpen(visit);
      const { road } = visit.player;
      const stage = stageAfter(road.passed);
      if (!stage) throw new Refusal("ui_petRoadEnd");
      // Read before `passed` moves on, so that the fight bears the name of the stage being fought.
      const { bigLvlTitle, bigLvl, nextFightLvl } = roadRecord(visit);
      const fight = challenge(visit, stage.team, { uid: 0, name: `${bigLvlTitle} ${bigLvl}-${nextFightLvl}` });
      const rewards = fight.success ? stage.rewards : {};
      // Success counts as a number here: a win moves one stage on, and a loss leaves the player at
      // the same one.
      road.passed += fight.success;
      const paid = { ...grant(visit, rewards), rewardsList: asList(rewards) };
      return { ...fight, ...paid, selectRoad: roadRecord(visit), dot: leagueDot(visit) };
    },

    "/select-road/got-hung-up-rewards": (visit) => {
      checkOpen(visit);
      const petFood = idleRecord(visit).petFoot;
      // Less than one whole food leaves the time alone, or asking too often would lose what has
      // gathered. At 0.5 a minute, 3 minutes pay 1 food and the remaining half is dropped.
      if (petFood > 0) visit.player.road.emptiedAt = visit.now;
      return { ...grant(visit, petFood > 0 ? { petFood } : {}), hungUp: idleRecord(visit) };
    },
  },
} satisfies Feature;
