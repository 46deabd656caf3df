/*
 * Joins the pet league to the server as one feature object. New players get a fresh league state,
 * the monthly settlement closes their season, and deeds are passed on to the pass tasks. At login
 * the client receives the league's dot and count-down along with the tables it needs for fights,
 * while the handlers of league, pass and rankings are spread into one map.
 */
import { everyMonth, roundAt } from "../core/calendar.ts";
import type { Feature } from "../core/feature.ts";
import { flagOf } from "../core/replies.ts";
import { textOf } from "../core/texts.ts";
import { giftProduct, giftRecord } from "./gift.ts";
import { leagueHandlers } from "./league.ts";
import { deluxeTicket, passHandlers } from "./passHandlers.ts";
import { countTasks } from "./passTasks.ts";
import { leagueProfile, rankHandlers } from "./ranks.ts";
import { leagueDot, settleSeason } from "./season.ts";
import { newLeague } from "./state.ts";
import { gradeConfigs, natureAddConfig, remedies, teamNatureAddConfig } from "./tables/battle.ts";
import { league, townspersonStars } from "./tables/league.ts";
import { lineupRecord } from "./teams.ts";
import { veteran } from "./veteran.ts";

/** The pet league. */
export const battle = {
  player: { league: newLeague },

  veteran,

  settlements: [{ schedule: everyMonth, player: settleSeason }],

  products: [giftProduct, deluxeTicket],

  deed: countTasks,

  profile: leagueProfile,

  // A townsperson has no fights to count, so both star counts are set from progress, and the
  // season's highest equals the present one.
  townsperson: ({ player }, { progress }) => {
    player.league.stars = player.league.mostStars = townspersonStars(progress);
  },

  board: {
    landings: { petTicket: () => ({ rewards: { petTicket: league.drop.tickets } }) },
    // Tickets join the board's drops only after the league is unlocked.
    drops: ({ player }) => (player.league.isUnlocked ? [{ kind: "petTicket", weight: league.drop.weight }] : []),
  },

  explore: {
    // The row is locked only while both conditions fail: a player who has unlocked the league
    // keeps it open even with fewer adult pets than it asks for.
    petSmash: (visit) => {
      const { player, now } = visit;
      if (!player.league.isUnlocked && player.pets.adults.length < league.unlockNeedPet) {
        return { lockedBy: textOf("ui_explore_petSmash", player.language, { 1: league.unlockNeedPet }) };
      }
      return { dot: leagueDot(visit), endRemain: roundAt(everyMonth, now).secondsLeft };
    },
  },

  login: (visit) => ({
    activity: {
      petFight: {
        dot: leagueDot(visit),
        endRemain: roundAt(everyMonth, visit.now).secondsLeft,
        unlock: flagOf(visit.player.league.isUnlocked),
        unlockNeedPet: league.unlockNeedPet,
      },
    },
    paid: { petFightGift: giftRecord(visit) },
    gradeConfigs,
    natureAddConfig,
    teamNatureAddConfig,
    petFightTeam: lineupRecord(visit),
    petTicket: visit.player.bag.petTicket ?? 0,
    failPops: remedies.map((remedy) => ({ ...remedy, des: textOf(remedy.des, visit.player.language) })),
  }),

  handlers: { ...leagueHandlers, ...passHandlers, ...rankHandlers },
} satisfies Feature;
