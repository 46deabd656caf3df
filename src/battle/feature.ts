import type { Feature } from "#core/feature.ts";
import { defaults } from "./defaults.ts";
import { goto } from "./goto.ts";
import { dots, entries, mainScreen } from "./mainScreen.ts";
import { pushes } from "./pushes.ts";
import { views } from "./screen.ts";
import { everySecond } from "./seconds.ts";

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
};
