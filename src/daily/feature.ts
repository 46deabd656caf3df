import type { Feature } from "#core/feature.ts";
import { goto } from "./goto.ts";
import { dots, entries, greetings } from "./mainScreen.ts";
import { pushes } from "./pushes.ts";

export const daily: Feature = { name: "daily", goto, pushes, entries, dots, greetings };
