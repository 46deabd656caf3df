/*
 * Wires the tournament into the game: the state it adds to players and world, the jobs that run
 * when a phase ends, and the requests. The time at which an edition begins ties the jobs together,
 * since the same value starts the edition and later names it for the prizes. Replies are put
 * together from the bet, shop and bracket records, and steps such as paying, topping up and
 * marking the shop as seen come before the records that they affect.
 */
import { spanOf } from "../../core/calendar.ts";
import type { Settlement } from "../../core/catchUp.ts";
import type { Feature } from "../../core/feature.ts";
import { flag } from "../../core/params.ts";
import { standingOf, withRanges } from "../../core/ranking.ts";
import { asList, flagOf } from "../../core/replies.ts";
import { textOf } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { leagueStandings } from "../ranks/feature.ts";
import { betHandlers, betRecord, guessDot, payBets, topUp } from "./bets.ts";
import { beginEdition, dropPlaces, latestEdition, mailPrizes } from "./editions.ts";
import { brackets, fightHandlers, levelOf } from "./fights.ts";
import { peakPhase, stageOf, status } from "./phases.ts";
import { noteShopSeen, shopHandlers, shopRecord } from "./shop.ts";
import { newPeak } from "./state.ts";
import { joinRankLimit, prizes, schedules } from "./tables.ts";

/**
 * The live place in the league, 0 for a player without one. It can differ from the place that the
 * world keeps from the beginning of an edition.
 */
const leaguePlace = (visit: Visit) => standingOf(leagueStandings(visit), visit.player.uid)?.rank ?? 0;

const rankRewards = ({ player: { language } }: Visit) =>
  withRanges(prizes).map(({ from, upTo, rewards }, index) => {
    // A row from 3 to 3 is named by 3 alone, one from 4 to 8 by 4-8.
    const name = textOf("guildMatch17", language, { 1: from === upTo ? from : `${from}-${upTo}` });
    return { id: index + 1, name, rewardsList: asList(rewards) };
  });

/** The whole edition is over soon, so players who are in the game learn when its first bets open. */
function tellOfBets(visit: Visit) {
  if (visit.player.league.isUnlocked && guessDot(visit)) visit.push("petPeak:dot", "");
}

const settlements = schedules.flatMap((schedule): Settlement[] => {
  // Worked out from the week and not from the clock, so the job that mails the prizes names the
  // same edition that the first job began.
  const beginning = (week: number) => spanOf(schedule, week, "preparing").begins;
  return [
    { schedule, after: "before", world: (turn, { id }) => beginEdition(turn, (uid) => turn.find(uid), beginning(id)) },
    { schedule, after: "preparing", player: tellOfBets },
    { schedule, after: "play", world: (turn, { id }) => mailPrizes(turn, beginning(id)) },
  ];
});

/** The peak tournament of the league's best, with bets and a shop. */
export const peak = {
  player: { peak: newPeak },
  world: { peak: () => ({ begins: 0, ranks: {}, stakes: {} }) },

  veteran: ({ player }) => {
    player.peak.coins = 1200;
  },

  settlements,
  deleting: dropPlaces,

  login: (visit) => {
    // Comes first because a payment can change the coins from which the shop's dot is worked out
    // below.
    payBets(visit);
    const { status, remain } = peakPhase(visit);
    const isShow = flagOf(visit.player.league.isUnlocked);
    // For a locked player both dots are 0 and neither record is computed.
    const dots = { guessDot: isShow && guessDot(visit), exchangeDot: isShow && shopRecord(visit).exchangeDot };
    return { activity: { petPeak: { ...dots, isShow, statusInfo: { status, remain } } } };
  },

  explore: {
    petPeak: (visit) =>
      visit.player.league.isUnlocked
        ? { dot: guessDot(visit) || shopRecord(visit).exchangeDot, endRemain: peakPhase(visit).remain }
        : { lockedBy: textOf("ui_pets352", visit.player.language) },
  },

  handlers: {
    ...betHandlers,
    ...fightHandlers,
    ...shopHandlers,

    "/pet-peak/show": (visit, { getPlayers, shopSeen }) => {
      topUp(visit);
      const { uid } = visit.player;
      const phase = peakPhase(visit);
      const edition = latestEdition(visit);
      const entrants = Object.values(edition?.entrants ?? {});
      // Has to precede shopRecord, so that the dot is already out in this same reply.
      if (flag(shopSeen)) noteShopSeen(visit);
      // While waiting, nowRank is the live league place. During an edition it is the place kept
      // from the beginning, so stars won meanwhile do not move it.
      return {
        ...betRecord(visit),
        ...shopRecord(visit),
        ...brackets(edition, phase.told),
        ...levelOf(visit, phase.round),
        ...(flag(getPlayers) && { players: Object.fromEntries(entrants.map(({ head }) => [head.uid, head])) }),
        levelLimit: stageOf(phase.round).rounds,
        statusInfo: { status: phase.status, remain: phase.remain },
        join: flagOf(edition?.entrants[uid]),
        joinRankLimit,
        nowRank: phase.status === status.waiting ? leaguePlace(visit) : (visit.world.peak.ranks[uid] ?? 0),
        rankRewards: rankRewards(visit),
      };
    },

    "/pet-peak/get-my-rank": (visit) => ({ rank: leaguePlace(visit) }),
  },
} satisfies Feature;
