import type { Path } from "#core/net/wire.ts";
import { whole } from "./core/params.ts";
import type { Visit } from "./core/visit.ts";
import { handlers } from "./features.ts";

/** Carries out a player's request, which may take no more than the price that it names. */
export function carryOut(visit: Visit, path: Path, params: Record<string, string>): object {
  visit.price = params.price === undefined ? Number.POSITIVE_INFINITY : whole(params.price);
  const handler = handlers[path] as (visit: Visit, params: Record<string, string>) => object;
  return handler(visit, params);
}
