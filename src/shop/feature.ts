import type { Feature } from "#core/feature.ts";
import { goto } from "./goto.ts";
import { dots, entries, greetings, mainScreen } from "./mainScreen.ts";
import { offers } from "./offers.ts";
import { pushes } from "./pushes.ts";
import { views } from "./screen.ts";
import { everySecond } from "./seconds.ts";

export const shop: Feature = {
  name: "shop",
  mainScreen,
  goto,
  pushes,
  offers,
  everySecond,
  entries,
  dots,
  greetings,
  views,
};
