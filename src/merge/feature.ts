import type { Feature } from "#core/feature.ts";
import { goto } from "./goto.ts";

export const merge: Feature = { name: "merge", goto };
