import type { Feature } from "#core/feature.ts";
import { goto } from "./goto.ts";
import { offers } from "./offers.ts";
import { pushes } from "./pushes.ts";

export const board: Feature = { name: "board", goto, pushes, offers };
