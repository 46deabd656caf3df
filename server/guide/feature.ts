/*
 * Keeps each player's guide progress: a current step, numbered values that the client stores and
 * gets back at login, and a list of first dice. Handlers write the client's own numbers, while the
 * settled and veteran hooks go through finishGuides, which writes into the same data map.
 */
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import type { Feature } from "../core/feature.ts";
import { whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { finishGuides } from "./progress.ts";
import { firstRolls } from "./tables/firstRolls.ts";
import { spokenTalks } from "./tables/voices.ts";

declare module "../core/state.ts" {
  interface PlayerParts {
    guide: { step: number; data: Record<number, number>; firstRolls: [number, number][] };
  }
}

const mostKeys = 500;
const { GuideFirst, GuideVisitorBuild } = GuideEventType;

/** How far the player has come in the guides. */
export const guide = {
  player: {
    // Each player needs a copy of their own, since the table is one array shared by the whole
    // process.
    guide: () => ({ step: 0, data: {}, firstRolls: structuredClone(firstRolls) }),
  },

  login: (visit) => ({
    guideStep: visit.player.guide.step,
    clientData: visit.player.guide.data,
    clientData2: spokenTalks,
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
