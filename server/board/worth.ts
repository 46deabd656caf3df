import type { Visit } from "../core/visit.ts";
import { rollWorth } from "../town/income.ts";
import { enterTown } from "../town/visit.ts";

/** The gold or wood that a number of rolls earns this player on average; at least 1. */
export const worthOf = (visit: Visit, currency: "gold" | "wood", rolls: number) =>
  Math.max(1, Math.round(rollWorth(enterTown(visit))[currency] * rolls));
