import { allTownspeople } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { mischief } from "../../town/tables/trouble.ts";
import { handOverBags, redBagCandidates, redBagHandlers, waitingBags } from "../redBags/feature.ts";
import { nextStealInfo, robSafes, scoutVictim } from "../safes/feature.ts";
import { advertHandlers } from "./adverts.ts";
import { attackHandlers } from "./attack.ts";
import { addHostility, enemyHandlers } from "./enemies.ts";
import { newRaids } from "./state.ts";
import { hostility, mischiefWhileAway, redBags } from "./tables.ts";
import { advertTargets, attackTargets } from "./targets.ts";
import { bringRedBag, makeMischief, repairIslands } from "./townLife.ts";

const { minutes, whileAway } = redBags.fromTownspeople;

/** The cells that reach other players: attacks, adverts, safes and red bags. */
export const raids = {
  player: {
    raids: newRaids,
    redBags: () => ({ waiting: [], sent: {} }),
  },

  world: { warrants: () => [] },

  login: (visit) => ({ receiveRedBagList: waitingBags(visit) }),

  board: {
    landings: {
      attack: (visit) => ({ event: { attackList: attackTargets(visit) } }),
      ad: (visit) => ({ event: { adList: advertTargets(visit) } }),
      redBag: (visit) => ({ event: { redBagList: redBagCandidates(visit) } }),
      steal: robSafes,
    },
    moved: scoutVictim,
    record: (visit) => ({ nextStealInfo: nextStealInfo(visit) }),
  },

  duties: {
    attack: { minutes: mischief.minutes, whileAway: mischiefWhileAway, run: makeMischief },
    redBag: { minutes, whileAway, run: bringRedBag },
  },

  townsperson: repairIslands,
  deleting: handOverBags,

  veteran: (visit) => {
    for (const [index, { uid, name }] of allTownspeople(visit).slice(0, 3).entries()) {
      const times = index + 1;
      const past = { hurtMeCnt: times, attackCnt: times, lastHurt: { type: "rubbish", params: [name] } };
      Object.assign(addHostility(visit, uid, hostility.attack * times), past);
    }
    visit.player.bag.wantedCard ||= 2;
    scoutVictim(visit);
  },

  handlers: { ...attackHandlers, ...advertHandlers, ...enemyHandlers, ...redBagHandlers },
} satisfies Feature;
