/*
 * Gives the ways to the views of the limited-time ranking, the prestige race and the town
 * selection. The `prepare` functions set the contest on the server to a chosen moment, such as
 * nine hours into a race, and `goto` and `taps` then lead there through the client. The prize of
 * the ranking is the exception: it is written into the server's reply on the client. `dashboard`
 * and `info` are shared pieces that entries spread and extend.
 */
import { ask } from "#core/net/ask.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { joinRace } from "../../server/contests/comparison/race.ts";
import { kindOf, runningRound, score } from "../../server/contests/limitRank/scores.ts";
import { openIssue } from "../../server/contests/selection/feature.ts";
import type { Visit } from "../../server/core/visit.ts";
import type { Views } from "../driver/ways.ts";

const hour = 3_600_000;

/**
 * Gives the player 75 points in the kind of contest that is running now, so that the ranking has a
 * score to show.
 */
const scored = (visit: Visit) => score(visit, kindOf(visit, runningRound(visit)).type, 75);
const dashboard = { prepare: scored, goto: "limitRankView" };
const info = { ...dashboard, taps: ["LimitRankView/Card_running/BtnOpen"] };

/** Once the push channel is back, the contests are read again, and a made-up prize would vanish. */
const connected = { happens: () => {} };

/** Ways begin on a day without a reward period, so the round before is shown as won. */
async function openWithPrize() {
  const { running, rewarding } = await ask("/limit-rank/show-dashboard", {});
  // Changes the reply in place, and the view is opened without data, so nothing else passes the
  // prize on. The round before has the number one lower: if 8 is running, 7 is shown as won.
  Object.assign(rewarding, { aid: running.aid - 1, myRank: 12, dot: 1, endRewardStatus: 3 });
  openView(ViewType.LimitRankView);
}

/**
 * Joins in the past and sets the progress as a share of what is needed: with a need of 200,
 * `racing(9, 0.6)` gives 120 collected, nine hours after joining.
 */
const racing = (hours: number, collected: number) => (visit: Visit) => {
  joinRace(visit, visit.now - hours * hour);
  const race = visit.player.comparison.race!;
  race.collected = Math.round(race.need * collected);
  // The points were written directly, so the time of the finish has to be set as well. A share
  // below 1 leaves it alone, as in the failed race of 30 hours.
  if (collected === 1) race.finishedAt = visit.now;
};
const gate = "MainButton/comparisonItem";

/**
 * The values are written over a newly opened issue. `until` counts from now: `hour / 2` leaves
 * thirty minutes, and 0 ends the phase at once.
 */
const issue = (status: number, until: number) => (visit: Visit) => {
  openIssue(visit);
  Object.assign(visit.player.selection, { status, until: visit.now + until });
};

export const views: Views = {
  LimitRankView: [dashboard, { state: "prize", ...connected, open: openWithPrize }],
  LimitRankInfoView: [
    info,
    { ...info, state: "ranking", open: (game) => game.tap(game.findAll("LimitRankInfoView/Tabs/Tab")[1]!) },
    {
      state: "prize",
      ...connected,
      open: async (game) => {
        // The card with the prize exists only after this, so the tap has to wait for it.
        await openWithPrize();
        return game.tap("LimitRankView/Card_reward/BtnOpen");
      },
    },
  ],
  LimitRankRewardView: { ...dashboard, taps: [...info.taps, "LimitRankInfoView/BtnBox"] },
  ComparisonOpenView: [{ taps: [gate] }, { state: "waiting", taps: [gate, "ComparisonOpenView/JoinBtn"] }],
  ComparisonStartView: {
    taps: [gate, "ComparisonOpenView/JoinBtn"],
    open: async (game) => {
      // The button is tapped once on the way here and again after seven seconds of play. The short
      // wait then catches the start view.
      await game.play(7);
      await game.tap("ComparisonOpenView/JoinBtn");
    },
    wait: 0.5,
  },
  ComparisonView: [
    { prepare: racing(9, 0.6), taps: [gate], wait: 5 },
    { state: "rewards", prepare: racing(9, 0.6), taps: [gate, "ComparisonView/BtnGift"] },
    { state: "ways", prepare: racing(9, 0.6), taps: [gate, "ComparisonView/BtnMorePrestige"] },
  ],
  ComparisonEndView: [
    { prepare: racing(9, 1), taps: [gate] },
    { state: "failed", prepare: racing(30, 0.5), taps: [gate] },
  ],
  SelectionView: [{ goto: "selection" }, { state: "ranking", prepare: issue(3, hour / 2), goto: "selection" }],
  SelectionRewardView: [
    { prepare: issue(3, 0), goto: "selection", wait: 4 },
    {
      state: "level up",
      prepare: (visit) => {
        issue(3, 0)(visit);
        // Has to come after `issue`, which opens the issue anew. With no rivals left, the player
        // is alone in the ranking.
        visit.player.selection.rivals = [];
      },
      goto: "selection",
    },
  ],
};
