import type { Feature } from "#core/feature.ts";

/** All features of the game. */
export const features: Feature[] = [];
