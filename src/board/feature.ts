import type { Feature } from "#core/feature.ts";
import { defaults } from "./defaults.ts";
import { offers } from "./free/feature.ts";
import { dots } from "./gates/dots.ts";
import { goto } from "./goto.ts";
import { entries, greetings } from "./mainScreen.ts";
import { takeBoard } from "./model/DiceProxy.ts";
import { pushes } from "./pushes.ts";
import { rewardPlaces, views } from "./screen.ts";
import { everySecond } from "./seconds.ts";
import { diceToTown } from "./toTown.ts";

export const board: Feature = {
  name: "board",
  entries,
  takes: { qipanInfo: takeBoard },
  goto,
  greetings,
  dots,
  pushes,
  offers,
  everySecond,
  services: { diceToTown },
  views,
  rewardPlaces,
  defaults,
};
