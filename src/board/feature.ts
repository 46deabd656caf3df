import type { Feature } from "#core/feature.ts";
import { goto } from "./goto.ts";
import { greetings } from "./mainScreen.ts";
import { takeBoard } from "./model/DiceProxy.ts";
import { offers } from "./offers.ts";
import { pushes } from "./pushes.ts";
import { everySecond } from "./seconds.ts";
import { diceToTown } from "./toTown.ts";

export const board: Feature = {
  name: "board",
  takes: { qipanInfo: takeBoard },
  goto,
  greetings,
  pushes,
  offers,
  everySecond,
  services: { diceToTown },
};
