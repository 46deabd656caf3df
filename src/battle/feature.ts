import type { Feature } from "#core/feature.ts";
import { goto } from "./goto.ts";
import { pushes } from "./pushes.ts";

export const battle: Feature = { name: "battle", goto, pushes };
