import type { Feature } from "#core/feature.ts";
import { goto } from "./goto.ts";
import { dots, greetings } from "./mainScreen.ts";
import { pushes } from "./pushes.ts";

export const contests: Feature = { name: "contests", goto, pushes, dots, greetings };
