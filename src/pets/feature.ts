import type { Feature } from "#core/feature.ts";
import { goto } from "./goto.ts";
import { dots, entries } from "./mainScreen.ts";
import { pushes } from "./pushes.ts";
import { views } from "./screen.ts";

export const pets: Feature = { name: "pets", goto, pushes, entries, dots, views };
