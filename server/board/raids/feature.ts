/*
 * Assembles attacks, adverts and warrants into one feature for the game to run. Landing on a cell
 * only offers a list of targets; the raid itself follows in a separate request. Timed work makes
 * mischief and follows up the warrants, which are shared by the world while the raid state belongs
 * to each player.
 */
import { allTownspeople } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { mischief } from "../../town/tables/trouble.ts";
import { putInOrder } from "../../town/trouble.ts";
import { advertHandlers } from "./adverts.ts";
import { attackHandlers } from "./attack.ts";
import { addHostility, enemyHandlers } from "./enemies.ts";
import { newRaids } from "./state.ts";
import { hostility, mischiefWhileAway, warrant } from "./tables.ts";
import { advertTargets, attackTargets } from "./targets.ts";
import { followWarrants, makeMischief } from "./townLife.ts";

/** Attacks and adverts, and the enemies that they make. */
export const raids = {
  player: { raids: newRaids },
  world: { warrants: () => [] },

  board: {
    landings: {
      attack: (visit) => ({ event: { attackList: attackTargets(visit) } }),
      ad: (visit) => ({ event: { adList: advertTargets(visit) } }),
    },
  },

  duties: { attack: { minutes: mischief.minutes, whileAway: mischiefWhileAway, run: makeMischief } },
  ticks: [{ minutes: warrant.followMinutes, run: followWarrants }],
  townsperson: ({ player }) => putInOrder(player.town),

  veteran: (visit) => {
    for (const [index, { uid, name }] of allTownspeople(visit).slice(0, 3).entries()) {
      // The three culprits get 1, 2 and 3 attacks with hostility to match, so the last one ranks
      // highest.
      const times = index + 1;
      const past = { hurtMeCnt: times, attackCnt: times, lastHurt: { type: "rubbish", params: [name] } };
      Object.assign(addHostility(visit, uid, hostility.attack * times), past);
    }
    // Gives 2 cards only if the player has none; an existing stock is left alone.
    visit.player.bag.wantedCard ||= 2;
  },
  places: { attack: "dice", ad: "dice", wanted: "enemy" },

  handlers: { ...attackHandlers, ...advertHandlers, ...enemyHandlers },
} satisfies Feature;
