import { GuideEventType, guideKey, guideStepCounts } from "#core/tables/GuideEventType.ts";
import type { Feature } from "../core/feature.ts";
import { whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { finishGuides } from "./progress.ts";
import { spokenTalks } from "./tables/voices.ts";

declare module "../core/state.ts" {
  interface PlayerParts {
    guide: { step: number; data: Record<number, number> };
  }
}

const mostKeys = 500;
const { GuideFirst, GuideVisitorBuild } = GuideEventType;

/** How far the player has come in the guides, and the goal of the day. */
export const guide = {
  player: {
    // The first guide counts as over until the opening that starts it exists.
    guide: () => ({ step: 0, data: { [guideKey(GuideFirst)]: guideStepCounts[GuideFirst]! } }),
  },

  login: ({ player: { guide } }) => ({
    guideStep: guide.step,
    clientData: guide.data,
    clientData2: spokenTalks,
    newGoal: {
      id: 1,
      taskType: "build",
      taskDescribe: "novice1",
      taskValue: 1,
      cnt: 0,
      rewards: { diamond: 10 },
      gotoNew: "build",
      finish: 0,
      guide: 0,
      handCoolSecond: 10,
    },
  }),

  settled: (visit) => finishGuides(visit, [GuideFirst, GuideVisitorBuild]),

  veteran: (visit) => finishGuides(visit),

  handlers: {
    "/player/set-guide": ({ player }, { guide }) => {
      player.guide.step = whole(guide);
      return {};
    },
    "/player/set-client-data": ({ player: { guide } }, { key, val }) => {
      guide.data[whole(key)] = whole(val);
      if (Object.keys(guide.data).length > mostKeys) throw new Refusal("tips16");
      return {};
    },
  },
} satisfies Feature;
