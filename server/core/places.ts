import type { Deed } from "./deeds.ts";
import type { Visit } from "./visit.ts";

/** Where a deed is done: a navigation code of the client, or null while this player cannot do it at all. */
export type Places = { [D in Deed]?: string | ((visit: Visit) => string | null) };

/** Where this player can do a deed now; null if nowhere. */
export function placeOf(visit: Visit, deed: Deed): string | null {
  const place = visit.features.map(({ places }) => places?.[deed]).find((one) => one !== undefined);
  return typeof place === "function" ? place(visit) : (place ?? null);
}
