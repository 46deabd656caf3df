import type { BestMayorMessage, RewardKind } from "#contests/mayor/wire.ts";
import type { Rewards } from "#core/data/wire.ts";
import { everyMonth, roundIdAt } from "../../core/calendar.ts";
import type { Leftovers } from "../../core/leftovers.ts";
import type { ClaimState } from "../../core/tasks.ts";
import type { Visit } from "../../core/visit.ts";
import { sumRewards } from "../../core/wallet.ts";
import { vipRemain } from "../../shop/privileges/vip.ts";
import { scaledPrize } from "../../town/prizes.ts";
import { type Level, lastFrame, levels } from "./tables.ts";

export interface Season {
  round: number;
  /** The level that is being filled, and the experience in it. */
  level: number;
  exp: number;
  /** The same at the player's previous visit. */
  lastLevel: number;
  lastExp: number;
  video: number;
  /** Level numbers. */
  claimed: Record<RewardKind, number[]>;
  /** This season has paid the last level's frame, so the list goes on showing it. */
  hasPaidFrame: boolean;
  /** Newest first. */
  msgs: BestMayorMessage[];
  hasNewMsgs: boolean;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    mayorPass: Season;
  }
}

export const rewardKinds: RewardKind[] = ["free", "special"];

export const newSeason = (now: number): Season => ({
  round: roundIdAt(everyMonth, now),
  level: 1,
  exp: 0,
  lastLevel: 0,
  lastExp: 0,
  video: 0,
  claimed: { free: [], special: [] },
  hasPaidFrame: false,
  msgs: [],
  hasNewMsgs: false,
});

export function beginSeason({ player, now }: Visit) {
  if (player.mayorPass.round < roundIdAt(everyMonth, now)) player.mayorPass = newSeason(now);
}

/** Undefined once every level is complete. */
export const levelInProgress = ({ level }: Season): Level | undefined => levels[level - 1];

export function addExp(season: Season, exp: number) {
  season.exp += exp;
  for (const { needExp } of levels.slice(season.level - 1)) {
    if (season.exp < needExp) return;
    season.exp -= needExp;
    season.level++;
  }
  season.exp = 0;
}

export function stateOf(visit: Visit, { id, video }: Level, kind: RewardKind): ClaimState {
  const season = visit.player.mayorPass;
  if (season.claimed[kind].includes(id)) return "claimed";
  const isOpen = kind === "free" || video <= season.video || vipRemain(visit) !== 0;
  return isOpen && id < season.level ? "ready" : "locked";
}

const readyRewards = (visit: Visit) =>
  levels.flatMap((level) =>
    rewardKinds.filter((kind) => stateOf(visit, level, kind) === "ready").map((kind) => ({ level, kind })),
  );

export const hasReady = (visit: Visit) => readyRewards(visit).length > 0;

/** The frame of the last level comes once; in later seasons its owner gets diamonds. */
export function stillNew({ player: { bag, mayorPass } }: Visit, rewards: Rewards): Rewards {
  const isOwned = (bag[lastFrame.type] ?? 0) > 0 && !mayorPass.hasPaidFrame;
  return lastFrame.type in rewards && isOwned ? lastFrame.instead : rewards;
}

/** Marks a reward as claimed and returns it; the caller grants it. */
export function take(visit: Visit, level: Level, kind: RewardKind): Rewards {
  const season = visit.player.mayorPass;
  const rewards = stillNew(visit, level[kind]);
  season.claimed[kind].push(level.id);
  if (lastFrame.type in rewards) season.hasPaidFrame = true;
  return scaledPrize(visit, { ...rewards });
}

export const takeReady = (visit: Visit) =>
  sumRewards(readyRewards(visit).map(({ level, kind }) => take(visit, level, kind)));

/** What only a VIP card keeps open. */
function takeByCard(visit: Visit) {
  const ready = readyRewards(visit).filter(
    ({ level, kind }) => kind === "special" && level.video > visit.player.mayorPass.video,
  );
  return sumRewards(ready.map(({ level, kind }) => take(visit, level, kind)));
}

export const seasonLeftovers: Leftovers[] = [
  { until: everyMonth, take: takeReady, letter: { title: "mail27", content: "mail28" } },
  {
    until: ({ player }) => player.vipUntil,
    take: takeByCard,
    letter: { title: "mail27", content: "mail_mayorCard" },
  },
];
