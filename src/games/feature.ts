import type { Feature } from "#core/feature.ts";
import { goto } from "./goto.ts";
import { dots, entries } from "./mainScreen.ts";

export const games: Feature = { name: "games", goto, entries, dots };
