/*
 * Gathers the parts of the battle feature into the one object that is registered, and says where
 * its fields of a login reply go.
 */
import type { Feature } from "#core/feature.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { track } from "#engine";
import { defaults } from "./defaults.ts";
import { goto } from "./goto.ts";
import { dots, entries, mainScreen } from "./mainScreen.ts";
import { smash, takeUid } from "./model/season.ts";
import { pushes } from "./pushes.ts";
import { views } from "./screen.ts";
import { everySecond } from "./seconds.ts";

declare module "#core/feature.ts" {
  interface Services {
    /** Fetches the peak tournament and opens it. Neither callback is called when that fails. */
    enterPetPeak(opened?: () => void, closed?: () => void): void;
  }
}

/**
 * These write into the one season object instead of replacing it, so references to it stay valid
 * and its other fields are kept.
 */
const takes: Feature["takes"] = {
  uid: takeUid,
  // A reply without the league's activity puts its dot out.
  activity: ({ petFight }) => Object.assign(smash.Data, { dot: petFight?.dot ?? 0 }),
  natureAddConfig: (natureAddConfig) => Object.assign(smash.Data, { natureAddConfig }),
  teamNatureAddConfig: (teamNatureAddConfig) => Object.assign(smash.Data, { teamNatureAddConfig }),
  petFightTeam: (team) => Object.assign(smash.Data, { team }),
  petTicket: (petTicket) => Object.assign(smash.Data, { petTicket }),
};

export const battle: Feature = {
  name: "battle",
  mainScreen,
  goto,
  pushes,
  entries,
  dots,
  views,
  everySecond,
  defaults,
  takes,
  services: {
    // The tournament's scripts are loaded on the first call, so the callbacks can only run later,
    // never during the call itself.
    enterPetPeak: (opened, closed) =>
      void track(import("./peak/PetPeakProxy.ts")).then(({ enterAct }) => enterAct(opened, closed)),
  },
  ignoreLoading: [ServerMsg.pet_peak_get_guess_info],
};
