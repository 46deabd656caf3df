/*
 * Answers the league's requests: looking at the season, unlocking, fighting, opening the won boxes
 * and getting tickets. A fight charges a ticket, finds a rival, decides the outcome and then
 * updates stars, history, pass and tasks in that order. What a won fight yields waits in
 * `league.unclaimed` until the player asks for it.
 */
import { headOf, nearest, type Person } from "../../core/directory.ts";
import { earn } from "../../core/earn.ts";
import type { Handlers } from "../../core/feature.ts";
import { keyOf, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { useToday } from "../../core/today.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant, sumRewards } from "../../core/wallet.ts";
import { hubRecord } from "../explore/hub.ts";
import { challenge } from "../fight/fight.ts";
import { defenceOf } from "../fight/teams.ts";
import { remember } from "../history/feature.ts";
import { lineupRecord } from "../lineup/feature.ts";
import { pass } from "../pass/pass.ts";
import { passPoints } from "../pass/tables.ts";
import { powerOf } from "../ranks/feature.ts";
import { countFight, leagueDot, seasonRecord, standingOf, ticketRecord } from "./season.ts";
import { boxRewards, league as rules, ticketOffers } from "./tables.ts";

const noSettlement = { month: 0, grade: 0, stage: 0, star: 0, seasonRewards: null, des: "" };

/** Somebody with a team like the player's. Real players take part once they have saved a lineup. */
function findRival(visit: Visit): Person {
  // Scores are sums of squares, so their roots are compared: 3600 and 4900 count as 60 and 70.
  const closest = nearest(visit, (person) => Math.sqrt(powerOf(visit, person)), Number.POSITIVE_INFINITY);
  // Only the closest few are shuffled, which varies the rivals among near equals. The others
  // follow in order of closeness, for the case that none of the first can take part.
  const candidates = [...visit.random.shuffle(closest.slice(0, rules.rivals)), ...closest.slice(rules.rivals)];
  return candidates.find(({ uid }) => isTownsperson(uid) || visit.of(uid)?.player.league.team.length)!;
}

export const leagueHandlers = {
  "/pet-fight/show": (visit, { seen }) => {
    const { league } = visit.player;
    // The client names the month it has seen. Another month leaves the result in place, so a newer
    // one is not lost to a late request.
    if (seen !== undefined && whole(seen) === league.ended?.month) league.ended = null;
    return { ...seasonRecord(visit), old: league.ended ?? noSettlement };
  },

  "/pet-fight/unlock": (visit) => {
    const { league, pets } = visit.player;
    // A repeated request returns before the grant, so the first tickets are given once.
    if (league.isUnlocked) return hubRecord(visit);
    if (pets.adults.length < rules.unlockNeedPet) throw new Refusal("ui_pets352");
    league.isUnlocked = true;
    return { ...grant(visit, { petTicket: rules.firstTickets }), ...hubRecord(visit) };
  },

  "/pet-fight/match": (visit) => {
    const { league } = visit.player;
    if (!league.isUnlocked) throw new Refusal("ui_pets352");
    charge(visit, { petTicket: rules.ticketCost });
    league.power = lineupRecord(visit).score;
    const rival = findRival(visit);
    const enemy = defenceOf(visit.of(rival.uid)!);
    const { success, history, myTeam, enemyPlayer } = challenge(visit, enemy, headOf(rival));
    // Must be read before countFight changes the stars; the difference is 1 after a win, and 0 or
    // -1 after a loss.
    const starsBefore = league.stars;
    countFight(visit, success === 1);
    const star = league.stars - starsBefore;
    remember(visit, { at: visit.now, win: success, star, history, my: myTeam, enemy, player: enemyPlayer });
    pass.add(visit, success ? passPoints.win : passPoints.loss);
    // Emptied before the deeds are reported, so that tasks moved by an earlier fight are not shown
    // again.
    league.movedTasks = [];
    visit.did("petFight");
    // Reports the lower grades too: at grade 3 the deeds are petGrade:3, petGrade:2 and
    // petGrade:1, so a task for a grade that was passed still counts.
    for (let grade = standingOf(league.stars).grade; grade > 0; grade--) visit.did(`petGrade:${grade}`);
    if (success) {
      const box = visit.random.pickBy(boxRewards, ({ weight }) => weight);
      // Boxes of several wins add up in one sum until they are claimed.
      league.unclaimed = sumRewards([league.unclaimed, box.rewards]);
      visit.did("winPetFight");
    }
    return { ...seasonRecord(visit), success, history, enemy, enemyPlayer, battlePassTaskAnimation: league.movedTasks };
  },

  "/pet-fight/got-success-rewards": (visit) => {
    const { league } = visit.player;
    const { unclaimed } = league;
    if (!Object.keys(unclaimed).length) throw new Refusal("guild190");
    // `unclaimed` still holds the old rewards for the grant, while the cleared state makes a
    // second request fail and lets leagueDot see them as gone.
    league.unclaimed = {};
    return {
      ...grant(visit, unclaimed),
      fightRewards: {},
      dot: leagueDot(visit),
      battlePassTaskAnimation: league.movedTasks,
    };
  },

  "/pet-fight/got-ticket": (visit, { rewardType, costType }) => {
    if (!visit.player.league.isUnlocked) throw new Refusal("ui_pets352");
    const kind = keyOf(costType, ticketOffers);
    const { limit, ticket } = ticketOffers[kind];
    // Each way to pay has its own daily count. The key must match the one in ticketRecord, or the
    // client would see the wrong number used.
    useToday(visit, `petTicket:${kind}`, limit);
    if (kind === "diamond") {
      const paid = charge(visit, { diamond: ticketOffers.diamond.cost });
      return { ...paid, ...grant(visit, { petTicket: ticket }), ...ticketRecord(visit) };
    }
    const { paid, give } = earn(visit, rewardType);
    return { ...paid, ...give({ petTicket: ticket }), ...ticketRecord(visit) };
  },
} satisfies Handlers;
