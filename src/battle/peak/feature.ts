/*
 * Registers the tournament with the game: an entry among the activities, its dots, default data, a
 * push and the service that opens it. A tap on the entry goes through the service, which imports
 * the proxy only when called. The dots read the flags in `LoginData.activity.petPeak`, which the
 * push and the proxy's `setDots` change.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { Opening } from "#core/view/openView.ts";
import { track } from "#engine";

declare module "#core/feature.ts" {
  interface Services {
    /** Fetches the peak tournament and opens it. */
    enterPetPeak(): Promise<Opening>;
  }
}

/** The peak tournament of the league's best. */
export const petPeak: Feature = {
  name: "petPeak",
  defaults: { activity: { petPeak: { guessDot: 1, exchangeDot: 1, isShow: 1, statusInfo: {} } } },
  entries: [
    {
      name: "act_petPeak",
      place: "activities",
      order: 70,
      icon: "image/main/petPeak",
      text: "ui_entry_petPeak",
      dot: "petPeak",
      onTap: () => services.enterPetPeak?.(),
      isShown: () => Boolean(LoginData.activity.petPeak?.isShow),
    },
  ],
  dots: {
    // Either flag is enough: `guessDot` 0 and `exchangeDot` 1 give "quiet", two zeros give false.
    // The next two split the flags between the tabs.
    petPeak: () => Boolean(LoginData.activity.petPeak?.guessDot || LoginData.activity.petPeak?.exchangeDot) && "quiet",
    petPeakGuess: () => Boolean(LoginData.activity.petPeak?.guessDot),
    petPeakShop: () => Boolean(LoginData.activity.petPeak?.exchangeDot),
  },
  services: {
    enterPetPeak: async () => (await track(import("./PetPeakProxy.ts"))).enterAct(),
  },
  pushes: {
    "petPeak:dot": { isWhole: true, run: () => DataProxy.light(LoginData.activity.petPeak, "guessDot") },
  },
  ignoreLoading: [ServerMsg.pet_peak_get_guess_info],
};
