import type { Feature } from "#core/feature.ts";
import { defaults } from "./defaults.ts";
import { goto } from "./goto.ts";
import { dots, entries, greetings } from "./mainScreen.ts";
import { pushes } from "./pushes.ts";
import { rewardPlaces } from "./screen.ts";
import { everySecond } from "./seconds.ts";

export const daily: Feature = {
  name: "daily",
  goto,
  pushes,
  entries,
  dots,
  greetings,
  rewardPlaces,
  everySecond,
  defaults,
};
