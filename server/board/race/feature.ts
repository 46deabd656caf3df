/*
 * Connects the three-day race to the board and to the player's requests. A finished move may start
 * a race and then earn stars for what the landing brought. Stars pay for tiers one after another,
 * and once the time is up the rank reward closes the race.
 */
import type { StealInfo } from "#board/safes/wire.ts";
import type { Feature } from "../../core/feature.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { earnStars, noRace, raceMembers, raceRecord, startRace, tierAt } from "./race.ts";
import { day3StarConfig, race } from "./tables.ts";

/** The safe that stays shut is the poorest. */
const isPerfect = ({ configList }: StealInfo) => configList.at(-1) === Math.min(...configList);

function moved(visit: Visit) {
  const { board, day3 } = visit.player;
  // endsAt stays set after the time runs out, until the rank reward is claimed, so a new race
  // cannot wipe out an unclaimed one. Starting comes before the stars below, so the landing that
  // opens a race already counts.
  if (!day3.endsAt && board.moves >= race.fromMove && race.startCells.includes(board.kind)) startRace(visit);
  const { stealInfo, witch } = board.event;
  // A robbery is decided by the roll, whose reply is the only one that can bring its stars.
  if (stealInfo?.success) earnStars(visit, isPerfect(stealInfo) ? "perfectSteal" : "steal");
  if (witch?.type === "mysticCard") earnStars(visit, "superTrophy");
}

/** The three-day race. */
export const threeDayRace = {
  player: { day3: noRace },
  login: () => ({ day3StarConfig }),
  board: { moved, record: (visit) => ({ day3: raceRecord(visit) }) },
  veteran: startRace,

  handlers: {
    "/activity-day3/show": (visit) => ({ day3: raceRecord(visit), day3Members: raceMembers(visit) }),

    "/activity-day3/got-reward": (visit) => {
      const { day3 } = visit.player;
      const { need, rewards } = tierAt(visit, day3.tier);
      if (day3.star < need) throw new Refusal("tips16");
      // Only the price is taken, so 7 stars against a need of 5 leave 2 for the next tier.
      day3.star -= need;
      day3.tier++;
      return { ...grant(visit, rewards), day3: raceRecord(visit) };
    },

    "/activity-day3/got-rank-reward": (visit) => {
      const { rankRewards } = raceRecord(visit);
      if (!rankRewards) throw new Refusal("tips16");
      // The rewards were read above because this reset clears the rank and the leftover tiers.
      // With endsAt back at 0, a second claim is refused.
      visit.player.day3 = noRace();
      return { ...grant(visit, rankRewards), day3: raceRecord(visit) };
    },
  },
} satisfies Feature;
