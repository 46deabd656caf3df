import type { Feature } from "#core/feature.ts";
import { goto } from "./goto.ts";
import { dots, entries } from "./mainScreen.ts";
import { pushes } from "./pushes.ts";

export const parking: Feature = { name: "parking", goto, pushes, entries, dots };
