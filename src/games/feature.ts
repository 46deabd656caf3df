import type { Feature } from "#core/feature.ts";
import { goto } from "./goto.ts";

export const games: Feature = { name: "games", goto };
