import type { IslandBuild } from "#core/data/wire.ts";

/* Names for the figures that a shop's record holds as lists. */

export const levelsOf = ({ lvls: [output = 0, capacity = 0, renovations = 0] }: Pick<IslandBuild, "lvls">) => ({
  output,
  capacity,
  renovations,
});

/** What a visitor spends, how long serving one takes, and how many are served at once. */
export const valuesOf = ({ vals: [price = 0, seconds = 1, places = 1] }: Pick<IslandBuild, "vals">) => ({
  price,
  seconds,
  places,
});

/** The gold pet in the shop, 0 for none, and the share of the income that it adds. */
export const goldPetOf = ({ petVals: [, rate = 0, petId = 0] }: Pick<IslandBuild, "petVals">) => ({ rate, petId });
