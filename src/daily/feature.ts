/*
 * Gathers the parts of the daily feature into the one object that describes it to the core.
 * `showInvite` appears twice: the declaration gives callers its type, and `services` supplies the
 * function itself.
 */
import type { Feature } from "#core/feature.ts";
import { defaults } from "./defaults.ts";
import { goto } from "./goto.ts";
import { showInvite } from "./invite/InviteProxy.ts";
import { dots, entries, greetings, mainScreen } from "./mainScreen.ts";
import { pushes } from "./pushes.ts";
import { rewardPlaces } from "./screen.ts";
import { everySecond } from "./seconds.ts";

declare module "#core/feature.ts" {
  interface Services {
    showInvite: typeof showInvite;
  }
}

export const daily: Feature = {
  name: "daily",
  mainScreen,
  goto,
  pushes,
  entries,
  dots,
  greetings,
  rewardPlaces,
  everySecond,
  defaults,
  services: { showInvite },
};
