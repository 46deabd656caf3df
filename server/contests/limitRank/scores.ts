import type { Flag } from "#core/data/wire.ts";
import { type Round, roundIdAt } from "../../core/calendar.ts";
import { personOf } from "../../core/directory.ts";
import { handOver, type Leftovers } from "../../core/leftovers.ts";
import { placeOf } from "../../core/places.ts";
import { prizeFor, ScoreBoard, standingOf } from "../../core/ranking.ts";
import { flagOf } from "../../core/replies.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Scene, Turn } from "../../core/turn.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { sumRewards } from "../../core/wallet.ts";
import { incomes, type Kind, kinds, prizes, schedule, stageRewards } from "./tables.ts";

type Measures = Record<"speed" | "petScore", number>;

export interface LimitRank {
  /** The highest values so far. Only what exceeds them scores, so selling and buying again gains nothing. */
  best: Measures | null;
  /** The running round: what the player began with, has scored and claimed, and the place that they last saw. */
  entry: { round: number; base: number; score: number; claimed: number; seenPlace: number };
  /** The place in the latest round that has ended. */
  result: { round: number; place: number; isPaid: boolean } | null;
  /**
   * The latest round that would have had nothing for the player when it began. Who lacked the merge game competes for
   * incomes instead, and whose town was finished for pet scores.
   */
  withoutMerge: number;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    limitRank: LimitRank;
  }
}

export const newLimitRank = (): LimitRank => ({
  best: null,
  entry: { round: -1, base: 0, score: 0, claimed: 0, seenPlace: -1 },
  result: null,
  withoutMerge: -1,
});

const boards = new Map(
  kinds.map((kind) => [kind, new ScoreBoard(`limitRank:${kind.type}`, { schedule, typical: kind.typical })]),
);

export const runningRound = ({ now }: Scene) => roundIdAt(schedule, now);
const usualKind = (round: number) => kinds[round % kinds.length]!;
const petScores = kinds.find(({ type }) => type === "petScore")!;
export function kindOf({ player }: Visit, round: number) {
  const usual = usualKind(round);
  if (player.limitRank.withoutMerge !== round) return usual;
  return usual === incomes ? petScores : incomes;
}
export const standingsOf = (visit: Visit, round: number) => boards.get(kindOf(visit, round))!.standings(visit, round);

/** -1 for a player without a score. */
export const ownPlace = (visit: Visit) =>
  entryOf(visit).score ? (standingOf(standingsOf(visit, runningRound(visit)), visit.player.uid)?.rank ?? -1) : -1;

export function entryOf(visit: Visit) {
  const { limitRank } = visit.player;
  const round = runningRound(visit);
  if (round > limitRank.entry.round) {
    const isClosed = {
      speed: placeOf(visit, "upgradeShop") === null && placeOf(visit, "decorate") === null,
      petScore: false,
      useMergeEnergy: !hasUnlocked(visit.player, "merge"),
    };
    if (isClosed[usualKind(round).type]) limitRank.withoutMerge = round;
    const { type } = kindOf(visit, round);
    const base = type === "useMergeEnergy" ? 0 : (limitRank.best ?? personOf(visit))[type];
    limitRank.entry = { round, base, score: 0, claimed: 0, seenPlace: -1 };
  }
  return limitRank.entry;
}

export function stagesOf(visit: Visit) {
  const { round, base, score, claimed } = entryOf(visit);
  const needs = kindOf(visit, round).stages(base);
  return { needs, claimed, reached: needs.filter((need) => need <= score).length };
}

export const unpaidPrize = ({ player: { limitRank } }: Visit) =>
  limitRank.result && !limitRank.result.isPaid ? prizeFor(prizes, limitRank.result.place) : null;

export function dotsOf(visit: Visit): Record<"limitRankStageDot" | "limitRankRewardDot", Flag> {
  const { reached, claimed } = stagesOf(visit);
  return { limitRankStageDot: flagOf(reached > claimed), limitRankRewardDot: flagOf(unpaidPrize(visit)) };
}

function pushStanding(visit: Visit) {
  const { limitRankStageDot, limitRankRewardDot } = dotsOf(visit);
  entryOf(visit).seenPlace = ownPlace(visit);
  visit.push("limitRank", [limitRankStageDot + limitRankRewardDot, entryOf(visit).seenPlace]);
}

/** Counts points if the running round is of that type. */
export function score(visit: Visit, type: Kind["type"], points: number) {
  const entry = entryOf(visit);
  const kind = kindOf(visit, entry.round);
  if (points <= 0 || kind.type !== type || entry.round !== runningRound(visit)) return;
  entry.score += points;
  boards.get(kind)!.add(visit, points);
  pushStanding(visit);
}

/** Scores what the income and the pet score have gained. */
export function scoreGrowth(visit: Visit) {
  const { limitRank } = visit.player;
  const person = personOf(visit);
  const best = (limitRank.best ??= { speed: person.speed, petScore: person.petScore });
  for (const type of ["speed", "petScore"] as const) {
    score(visit, type, Math.floor(person[type]) - Math.floor(best[type]));
    best[type] = Math.max(best[type], person[type]);
  }
}

export function closeRound(turn: Turn, round: number) {
  for (const { uid, rank } of [...boards.values()].flatMap((board) => board.standings(turn, round))) {
    const visit = isTownsperson(uid) ? null : turn.find(uid);
    if (!visit) continue;
    // After a pause of the server, the last round's prize may still be there.
    handOver(visit, placePrize);
    visit.player.limitRank.result = { round, place: rank, isPaid: false };
    pushStanding(visit);
  }
}

/** Marks the stages that the player has reached as claimed, and returns their rewards. */
export function takeStages(visit: Visit) {
  const { claimed, reached } = stagesOf(visit);
  entryOf(visit).claimed = Math.max(claimed, reached);
  return stageRewards.slice(claimed, reached);
}

const placePrize: Leftovers = {
  take: (visit) => {
    const prize = unpaidPrize(visit);
    if (prize) visit.player.limitRank.result!.isPaid = true;
    return prize?.rewards ?? {};
  },
  letter: (visit) => {
    const { round, place } = visit.player.limitRank.result!;
    return { title: "mail41", content: "mail42", params: [{ key: kindOf(visit, round).title }, place] };
  },
};

/** A prize can be claimed until the next round's paying phase ends. */
export function mailUnpaidPrize(visit: Visit, { id }: Round) {
  const { result } = visit.player.limitRank;
  // After a pause of the server, this round's own result may be there already.
  if (result && result.round < id) handOver(visit, placePrize);
}

export const contestLeftovers: Leftovers[] = [
  {
    until: schedule,
    take: (visit) => sumRewards(takeStages(visit).map(({ type, val }) => ({ [type]: val }))),
    letter: (visit) => ({
      title: "mail41",
      content: "mail_contestStages",
      params: [{ key: kindOf(visit, runningRound(visit)).title }],
    }),
  },
];
