/*
 * Joins the parts of the merge game into one feature. Opening the board and sending moves both
 * pass the client's `actionList` to `replay`; opening adds the atlas and level tables the client
 * draws from. The remaining requests come from the supply and collection handlers, spread into the
 * same map, where a path used twice would keep the later handler.
 */
import type { Feature } from "../core/feature.ts";
import type { Visit } from "../core/visit.ts";
import { atlasOf, elementMaxLvlConfig, syncElementLvl } from "./atlas.ts";
import { collectionHandlers } from "./collection.ts";
import { mergeDotOf } from "./progress.ts";
import { replay } from "./replay.ts";
import { newMergePart } from "./state.ts";
import { chestRewards, supplyHandlers, supplyProducts } from "./supplies.ts";
import { autoMergeTrial, display } from "./tables/board.ts";
import { addMergeEnergy } from "./upkeep.ts";
import { stockBoard } from "./veteran.ts";

const trialOf = ({ player }: Visit) => ({ remainTrial: player.merge.trials, useCnt: autoMergeTrial.useCnt });

/** The merge game: the server replays every move on its own board. */
export const merge = {
  player: { merge: newMergePart },
  login: (visit) => ({ mergeDot: mergeDotOf(visit), mergeOneBond: trialOf(visit) }),
  places: { merge: "merge", mergeOrder: "merge" },
  veteran: stockBoard,
  rewards: { mergeEnergy: addMergeEnergy, ...chestRewards },
  products: supplyProducts,

  handlers: {
    ...supplyHandlers,
    ...collectionHandlers,
    "/merge/show": (visit, { actionList }) => ({
      ...replay(visit, actionList),
      ...display,
      atlas: atlasOf(visit),
      elementMaxLvlConfig,
      syncElementLvl,
    }),
    "/merge/action": (visit, { actionList }) => replay(visit, actionList),
    "/merge/merge-use-one-bond": (visit) => {
      const { merge } = visit.player;
      // Stops at 0, so a repeated request cannot leave a negative count.
      merge.trials = Math.max(0, merge.trials - 1);
      return { mergeOneBond: trialOf(visit) };
    },
  },
} satisfies Feature;
