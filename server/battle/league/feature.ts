/*
 * Ties the pet league into login, shop, board, exploration hub and calendar. The state made by
 * newLeague is what the handlers change during a month and settleSeason sets back at its end.
 * isOpen decides whether the league can be visited, which comes earlier than `isUnlocked`: having
 * enough adult pets opens the door, and the unlock request then sets the flag.
 */
import { everyMonth, roundAt } from "../../core/calendar.ts";
import type { Feature } from "../../core/feature.ts";
import { flagOf } from "../../core/replies.ts";
import { textOf } from "../../core/texts.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { natureAddConfig, remedies, teamNatureAddConfig } from "../fight/tables.ts";
import { giftProduct, giftRecord } from "./gift.ts";
import { leagueHandlers } from "./handlers.ts";
import { leagueDot, settleSeason, townspersonStars } from "./season.ts";
import { newLeague } from "./state.ts";
import { gradeConfigs, league as rules } from "./tables.ts";
import { veteran } from "./veteran.ts";

/** Whoever has entered it once may give pets away. */
const isOpen = ({ player: { league, pets } }: Visit) => league.isUnlocked || pets.adults.length >= rules.unlockNeedPet;

/** The pet league. */
export const league = {
  player: { league: newLeague },

  veteran,
  places: { petFight: (visit) => (isOpen(visit) ? "petFight" : null) },

  settlements: [{ schedule: everyMonth, player: settleSeason }],

  products: [giftProduct],

  // Needs the time as well as the person, since a townsperson's stars grow in the course of the
  // month. Both counts are set together so that the highest never falls behind the present one.
  townsperson: ({ player, now }, who) => {
    player.league.stars = player.league.mostStars = townspersonStars(who, now);
  },

  board: {
    landings: { petTicket: () => ({ rewards: { petTicket: rules.drop.tickets } }) },
    // Enough pets alone do not bring tickets onto the board; the league must have been entered.
    drops: ({ player }) => (player.league.isUnlocked ? [{ kind: "petTicket", weight: rules.drop.weight }] : []),
  },

  explore: {
    // Uses the same test as `places`, so the hub does not show a lock on a league that can be
    // visited.
    petSmash: (visit) => {
      const { player, now } = visit;
      if (!isOpen(visit)) {
        return { lockedBy: textOf("ui_explore_petSmash", player.language, { 1: rules.unlockNeedPet }) };
      }
      return { dot: leagueDot(visit), endRemain: roundAt(everyMonth, now).secondsLeft };
    },
  },

  // The dot and count-down match those of the hub row. Remedies whose system is still locked are
  // left out, and `system` itself is not sent, as it serves only for this filter.
  login: (visit) => ({
    activity: {
      petFight: {
        dot: leagueDot(visit),
        endRemain: roundAt(everyMonth, visit.now).secondsLeft,
        unlock: flagOf(visit.player.league.isUnlocked),
        unlockNeedPet: rules.unlockNeedPet,
      },
    },
    paid: { petFightGift: giftRecord(visit) },
    gradeConfigs,
    natureAddConfig,
    teamNatureAddConfig,
    petTicket: visit.player.bag.petTicket ?? 0,
    failPops: remedies
      .filter(({ system }) => hasUnlocked(visit.player, system))
      .map(({ icon, des, goto }) => ({ icon, goto, des: textOf(des, visit.player.language) })),
  }),

  handlers: leagueHandlers,
} satisfies Feature;
