import type { Feature } from "#core/feature.ts";
import { defaults } from "./defaults.ts";
import { goto } from "./goto.ts";
import { dots, entries } from "./mainScreen.ts";
import { rewardPlaces } from "./screen.ts";

export const merge: Feature = { name: "merge", goto, entries, dots, rewardPlaces, defaults };
