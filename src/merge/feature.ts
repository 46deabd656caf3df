import type { Feature } from "#core/feature.ts";
import { goto } from "./goto.ts";
import { dots, entries } from "./mainScreen.ts";

export const merge: Feature = { name: "merge", goto, entries, dots };
