/*
 * Connects the season pass to the red dots and to the server's task push. The dots are read from
 * the season data at each call, and a push leads to a tip and then to a fresh record.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { ask } from "#core/net/ask.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { smash, takeSeason } from "../model/season.ts";

/** The league's season pass, and the tasks that give points for it. */
export const leaguePass: Feature = {
  name: "leaguePass",
  dots: {
    petSmashDailyTask: () => Boolean(smash.Data.battlePassTaskDot[0]),
    petSmashSeasonTask: () => Boolean(smash.Data.battlePassTaskDot[1]),
    petSmashTask: () => smash.Data.battlePassTaskDot.some(Boolean),
  },
  pushes: {
    /** A task is done. */
    "petFight:bpTask": {
      content: { nowVal: "number", taskVal: "number" },
      run: async (task) => {
        // The tip needs only the pushed task, so it does not wait for the request below.
        EventCenter.dispatchEvent(EventConst.PetSmashShowTaskTip, task);
        takeSeason(await ask("/pet-fight/battle-pass-show", {}));
      },
    },
  },
};
