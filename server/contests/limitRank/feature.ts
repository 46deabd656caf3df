import type { LimitRankContest } from "#contests/limitRank/wire.ts";
import { phaseAt, roundAt } from "../../core/calendar.ts";
import { headOf } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { whole } from "../../core/params.ts";
import { prizeFor, type Standing, standingOf, withRanges } from "../../core/ranking.ts";
import { Refusal } from "../../core/refusal.ts";
import { asList } from "../../core/replies.ts";
import { textOf } from "../../core/texts.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { grant, grantList } from "../../core/wallet.ts";
import {
  closeRound,
  contestLeftovers,
  dotsOf,
  entryOf,
  kindOf,
  mailUnpaidPrize,
  newLimitRank,
  ownPlace,
  runningRound,
  score,
  scoreGrowth,
  stagesOf,
  standingsOf,
  takeStages,
  unpaidPrize,
} from "./scores.ts";
import { growingDeeds, listed, prizes, schedule, stageRewards } from "./tables.ts";

const endReward = { none: 1, missed: 2, ready: 3, claimed: 4 };

const rowOf = (standing: Standing) => ({ ...headOf(standing), rank: standing.rank, score: standing.score });

const rankRewards = withRanges(prizes).map(({ from, upTo, rewards }): LimitRankContest["rankRewards"][number] => ({
  rankRange: [from, upTo],
  rewardsList: asList(rewards),
}));

/** A contest's id is its round's, counted from 1. */
function contestOf(visit: Visit, round: number) {
  const { language, uid } = visit.player;
  const { type, title, scoreKey, goto } = kindOf(visit, round);
  const standings = standingsOf(visit, round);
  const own = standingOf(standings, uid);
  return {
    aid: round + 1,
    title: textOf(title, language),
    scoreKey: textOf(scoreKey, language),
    myRank: own?.rank ?? -1,
    scoreVal: own?.score ?? 0,
    list: standings.slice(0, listed.onCard).map(rowOf),
    type,
    goto,
    rankRewards,
  };
}

function rewardingContest(visit: Visit): LimitRankContest {
  const { round, phase, secondsLeft } = phaseAt(schedule, visit.now);
  const { result } = visit.player.limitRank;
  const hasWon = result?.round === round - 1 && prizeFor(prizes, result.place);
  const ofWinner = result?.isPaid ? endReward.claimed : endReward.ready;
  return {
    ...contestOf(visit, round - 1),
    ...(phase === "paid" && { aid: 0 }),
    endRemain: secondsLeft,
    dot: dotsOf(visit).limitRankRewardDot,
    endRewardStatus: hasWon ? ofWinner : endReward.missed,
  };
}

function stageRewardList(visit: Visit) {
  const { needs, claimed } = stagesOf(visit);
  const { goto } = kindOf(visit, entryOf(visit).round);
  return needs.map((needScore, index) => ({ ...stageRewards[index]!, needScore, got: Number(index < claimed), goto }));
}

/** Contests of three days on what the players gain, with stage rewards and a prize for the place. */
export const limitRank = {
  player: { limitRank: newLimitRank },

  settlements: [
    { schedule, world: (turn, { id }) => closeRound(turn, id) },
    { schedule, after: "paying", player: mailUnpaidPrize },
  ],
  leftovers: contestLeftovers,

  deed: (visit, deed, count) => {
    if (isTownsperson(visit.player.uid)) return;
    if (deed === "useMergeEnergy") score(visit, deed, count);
    else if (growingDeeds.includes(deed)) scoreGrowth(visit);
  },

  login: (visit) => {
    scoreGrowth(visit);
    const entry = entryOf(visit);
    const now = ownPlace(visit);
    const declineVal = entry.seenPlace > 0 ? Math.max(0, now - entry.seenPlace) : 0;
    return { limitRank: { ...dotsOf(visit), now, declineVal } };
  },

  greeted: (visit) => {
    entryOf(visit).seenPlace = ownPlace(visit);
  },

  handlers: {
    "/limit-rank/show-dashboard": (visit) => {
      scoreGrowth(visit);
      const { id, secondsLeft } = roundAt(schedule, visit.now);
      const contest = contestOf(visit, id);
      entryOf(visit).seenPlace = contest.myRank;
      const dot = dotsOf(visit).limitRankStageDot;
      const running = { ...contest, endRemain: secondsLeft, dot, endRewardStatus: endReward.none };
      return { running, rewarding: rewardingContest(visit) };
    },

    "/limit-rank/show-players": (visit, { aid }) => {
      const round = whole(aid) - 1;
      if (![0, 1].includes(entryOf(visit).round - round)) throw new Refusal("slingshot23");
      return { list: standingsOf(visit, round).slice(0, listed.inList).map(rowOf) };
    },

    "/limit-rank/show-stage-rewards": (visit, { aid }) => {
      if (whole(aid) - 1 !== runningRound(visit)) throw new Refusal("slingshot23");
      return { stageRewardList: stageRewardList(visit) };
    },

    "/limit-rank/got-stage-rewards": (visit) => {
      const stages = takeStages(visit);
      if (stages.length === 0) throw new Refusal("limit_rank23");
      return {
        ...grantList(visit, stages),
        stageRewardList: stageRewardList(visit),
        dot: 0,
      };
    },

    "/limit-rank/got-end-rewards": (visit) => {
      const prize = unpaidPrize(visit);
      if (!prize) throw new Refusal("limit_rank23");
      visit.player.limitRank.result!.isPaid = true;
      return { ...grant(visit, prize.rewards), endRewardStatus: endReward.claimed, dot: 0 };
    },
  },
} satisfies Feature;
