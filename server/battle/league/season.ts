/*
 * Holds the rules of a league season. The star count is the source from which standingOf derives
 * grade and stage, for players and townspeople alike. countFight moves it after each fight, and
 * settleSeason turns it into prizes and next month's starting stars. The record functions read the
 * same state for replies, with leagueDot telling whether something waits for the player.
 */
import type { Season, Standing } from "#battle/league/wire.ts";
import type { Flag } from "#core/data/wire.ts";
import { frameFor } from "../../account/frames.ts";
import { everyMonth, type Round, roundAt, roundIdAt } from "../../core/calendar.ts";
import { sendMail } from "../../core/mail.ts";
import { flagOf } from "../../core/replies.ts";
import { textOf } from "../../core/texts.ts";
import { leftToday } from "../../core/today.ts";
import { isTownsperson, type Townsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { lineupRecord } from "../lineup/feature.ts";
import { passRecord } from "../pass/pass.ts";
import {
  finalStars,
  gradeNames,
  league as rules,
  seasonPrizes,
  stages,
  starsPerStage,
  ticketOffers,
} from "./tables.ts";

const starsPerGrade = stages * starsPerStage;
/**
 * Grades count from 1, so the number of names is also the highest grade.
 */
const kingGrade = gradeNames.length;

/** Stages count down to I. A full stage is left with the next star, which is the first of the following one. */
export function standingOf(stars: number): Standing {
  // The top grade has a single stage without an upper end, and its stars count on from the
  // threshold.
  const belowKing = (kingGrade - 1) * starsPerGrade;
  if (stars > belowKing) return { grade: kingGrade, stage: 1, star: stars - belowKing };
  // Taking one star off keeps a full stage in place. With three stages of 5 stars, star 5 is stage
  // 3 with 5 stars, and star 6 is stage 2 with 1. The lower bound keeps 0 stars in the first
  // stage.
  const passed = Math.floor(Math.max(0, stars - 1) / starsPerStage);
  return {
    grade: Math.floor(passed / stages) + 1,
    stage: stages - (passed % stages),
    star: stars - passed * starsPerStage,
  };
}

/** A good season gives a head start in the next. */
const hasHeadStart = (stars: number) => standingOf(stars).grade >= rules.restart.from;
/**
 * The extra star is what lifts the player into the grade: with 15 stars per grade and a restart in
 * grade 3, the start is 31, as 30 would still be a full grade 2.
 */
const firstStars = (stars: number) => (hasHeadStart(stars) ? (rules.restart.grade - 1) * starsPerGrade + 1 : 0);

/** Townspeople begin each season like everybody else, and climb quickly at first. */
export function townspersonStars({ progress }: Townsperson, now: number) {
  const { begins, ends } = roundAt(everyMonth, now);
  const last = finalStars(progress);
  const first = firstStars(last);
  // The root makes the climb steep at first: after a quarter of the month half the way is done, so
  // from 31 to 71 a townsperson then has 51.
  return first + Math.floor((last - first) * Math.sqrt((now - begins) / (ends - begins)));
}

/**
 * Round ids are shifted by one, which leaves month 0 free to mean that there is no season yet.
 */
const numberOf = (roundId: number) => roundId + 1;
const seasonNumber = ({ now }: Visit) => numberOf(roundIdAt(everyMonth, now));

/**
 * Below `riskyGrade` a loss costs nothing. The best season changes only when it is beaten, so an
 * equal count later keeps the earlier month.
 */
export function countFight(visit: Visit, isWon: boolean) {
  const { league } = visit.player;
  league[isWon ? "wins" : "losses"]++;
  if (isWon) league.stars++;
  else if (standingOf(league.stars).grade >= rules.riskyGrade) league.stars--;
  league.mostStars = Math.max(league.mostStars, league.stars);
  if (league.stars > league.best.stars) league.best = { month: seasonNumber(visit), stars: league.stars };
}

/** Pays those who have fought, replaces the tickets and sets the grade back. A player who loses a grade is notified. */
export function settleSeason(visit: Visit, round: Round) {
  // Townspeople's stars follow from progress and date, so there is nothing to settle.
  if (isTownsperson(visit.player.uid)) return;
  const { league, bag, language } = visit.player;
  const standing = standingOf(league.stars);
  const month = numberOf(round.id);
  if (league.wins + league.losses > 0) {
    // The prize goes by the highest grade of the season, while `ended` shows the standing at its
    // end.
    const index = standingOf(league.mostStars).grade - 1;
    const rewards = seasonPrizes[index]!;
    // Counts from the top: the highest grade gives 1, the lowest `kingGrade`.
    const frame = frameFor(visit, "league", kingGrade - index);
    const params = [month, { key: gradeNames[index]! }];
    sendMail(visit, {
      title: "mail_petSeason1",
      content: "mail_petSeason2",
      params,
      rewards: { ...rewards, ...frame },
    });
    league.ended = { ...standing, month, seasonRewards: rewards, des: "" };
  } else if (league.stars > 0) league.ended ??= { ...standing, month, seasonRewards: null, des: "" };
  // Also covers a player who did not fight but had stars left, where `??=` keeps an older result
  // that is still unseen. The text is renewed in either case, and has to be chosen before the
  // stars are set back.
  if (league.ended) {
    league.ended.des = hasHeadStart(league.stars) ? textOf("ui_petHeadStart", language) : "";
    visit.push("petFight:dot", "");
  }
  const stars = firstStars(league.stars);
  // `best`, the lineup and unclaimed rewards are not touched and carry over into the new season.
  Object.assign(league, { stars, mostStars: stars, wins: 0, losses: 0, boxesOpened: 0 });
  // Sets the number instead of adding to it, so tickets left over from last month lapse.
  if (league.isUnlocked) bag.petTicket = rules.firstTickets;
  else delete bag.petTicket;
}

/**
 * A locked league shows no dot. Otherwise an unseen result, an unclaimed box or something in the
 * pass is enough.
 */
export function leagueDot(visit: Visit): Flag {
  const { isUnlocked, unclaimed, ended } = visit.player.league;
  if (!isUnlocked) return 0;
  const { battlePassDot, battlePassTaskDot } = passRecord(visit);
  return flagOf(ended || Object.keys(unclaimed).length || battlePassDot || battlePassTaskDot.some(Boolean));
}

export function ticketRecord(visit: Visit): Pick<Season, "petTicket" | "video" | "diamondTicket"> {
  const used = (kind: keyof typeof ticketOffers) => {
    const { limit } = ticketOffers[kind];
    // Turns what is left into what was used: with a limit of 3 and 1 left, 2.
    return limit - leftToday(visit, `petTicket:${kind}`, limit);
  };
  return {
    petTicket: visit.player.bag.petTicket ?? 0,
    video: { ...ticketOffers.video, cnt: used("video") },
    diamondTicket: { ...ticketOffers.diamond, cnt: used("diamond") },
  };
}

/**
 * The season without `old`, which the show request adds itself. Before a first best season
 * `best.month` is 0, and the current month stands in for it.
 */
export function seasonRecord(visit: Visit): Omit<Season, "old"> {
  const { stars, mostStars, best, wins, losses, unclaimed } = visit.player.league;
  const [high, ever] = [standingOf(mostStars), standingOf(best.stars)];
  const month = seasonNumber(visit);
  return {
    ...standingOf(stars),
    ...ticketRecord(visit),
    ...passRecord(visit),
    dot: leagueDot(visit),
    ticketCost: rules.ticketCost,
    month,
    highGrade: high.grade,
    highStage: high.stage,
    historyHighMonth: best.month || month,
    historyHighGrade: ever.grade,
    historyHighStage: ever.stage,
    historyHighStar: ever.star,
    fightResult: [wins, losses],
    fightRewards: unclaimed,
    seasonRewards: seasonPrizes.map((rewards, at) => ({ id: at + 1, grade: at + 1, name: gradeNames[at]!, rewards })),
    team: lineupRecord(visit),
  };
}
