import {
  collectibles,
  lessonStage,
  type SlingshotData,
  type SlingshotDots,
  type SlingshotItems,
} from "#games/slingshot/wire.ts";
import { phaseAt } from "../../core/calendar.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { usedToday } from "../../core/today.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { type Island, islandOf, newIsland, showIsland } from "./island.ts";
import { birds, exchanges, gifts, schedule } from "./tables.ts";

/** Birds, telescopes and collectibles lie in the bag. */
interface SlingshotState {
  island: Island;
  /** See `lessonStage`. */
  guide: number;
  /** The round in which the player last opened the board; for a townsperson, the period in which they last played. */
  seenRound: number | null;
  giftsBought: number;
  /** The townspeople in the list of islands, and when it may be refreshed for free. */
  neighbours: number[];
  freeRefreshAt: number;
  /** The uid of the island that the player is visiting; 0 at home. */
  visiting: number;
  /** Who has visited lately. */
  guests: number[];
  /** The latest first; `at` is in seconds. */
  news: { uid: number; rewardType: string; rewardNum: number; at: number }[];
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    slingshot: SlingshotState;
  }
}

export const newState = (): SlingshotState => ({
  island: newIsland(1),
  guide: 0,
  seenRound: null,
  giftsBought: 0,
  neighbours: [],
  freeRefreshAt: 0,
  visiting: 0,
  guests: [],
  news: [],
});

export const itemKeys = ["slingshotStone", "slingshotCard", ...collectibles.map((kind) => `slingshot${kind}`)];

export function timesOf({ now }: Visit) {
  const { phase, secondsLeft } = phaseAt(schedule, now);
  return phase === "open" ? { beginRemain: 0, endRemain: secondsLeft } : { beginRemain: secondsLeft, endRemain: 0 };
}

export const isPlaying = (visit: Visit) => hasUnlocked(visit.player, "slingshot") && timesOf(visit).endRemain > 0;

export function requireUnlocked(visit: Visit) {
  if (!hasUnlocked(visit.player, "slingshot")) throw new Refusal("tips5");
}

export function requirePlaying(visit: Visit) {
  requireUnlocked(visit);
  if (!isPlaying(visit)) throw new Refusal("slingshot23");
}

/** For what the player does at home: the lesson may also come while the game rests. */
export function requireOpen(visit: Visit) {
  requireUnlocked(visit);
  if (visit.player.slingshot.guide >= lessonStage.over) requirePlaying(visit);
}

export const isLearningToShoot = ({ player }: Visit) => player.slingshot.guide < lessonStage.refreshDue;

export const collectiblesOf = ({ player }: Visit) => collectibles.map((kind) => player.bag[`slingshot${kind}`] ?? 0);

export const itemsOf = ({ player: { bag } }: Visit): SlingshotItems => ({
  stone: bag.slingshotStone ?? 0,
  refreshCard: bag.slingshotCard ?? 0,
});

/** Belongs in the reply of a purchase for diamonds. */
export const boughtSlingshotItems = (visit: Visit, type: string) =>
  itemKeys.includes(type) ? { slingshotItem: itemsOf(visit) } : {};

export const giftOf = ({ player }: Visit) => gifts[Math.min(player.slingshot.giftsBought, gifts.length - 1)]!;

/** The dot is lit while the player can shoot at home or exchange a set. */
export function dotsOf(visit: Visit): SlingshotDots {
  if (!isPlaying(visit)) return { dot: 0, canExchange: 0 };
  const held = collectiblesOf(visit);
  const canExchange = exchanges.some(({ needs }) => needs.every((kind) => held[kind - 1]));
  const canShoot = (isLearningToShoot(visit) || itemsOf(visit).stone > 0) && !islandOf(visit).replacedAt;
  return { dot: flagOf(canShoot || canExchange), canExchange: flagOf(canExchange) };
}

export const holdingsOf = (visit: Visit) => ({
  ...itemsOf(visit),
  ...dotsOf(visit),
  bags: collectiblesOf(visit),
  guide: visit.player.slingshot.guide,
});

export const videosOf = (visit: Visit) => ({
  todayGotStone: usedToday(visit, "slingshotVideo"),
  todayGotStoneLimit: birds.videosPerDay,
});

export function recordOf(visit: Visit, isNewRound: boolean): SlingshotData {
  const { beginRemain, endRemain } = timesOf(visit);
  return {
    ...showIsland(visit),
    ...holdingsOf(visit),
    ...videosOf(visit),
    todayGotStoneCnt: birds.perVideo,
    canAttackCnt: 0,
    showOpenAnimation: flagOf(isNewRound),
    openTime: beginRemain,
    closeTime: endRemain,
    series: 1,
    exchangeConfigs: exchanges,
  };
}
