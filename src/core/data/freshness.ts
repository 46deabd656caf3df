import { arrivalOf } from "../net/arrival.ts";

/** For each field, the arrival order of the reply that set it last. */
const setBy = new Map<string, number>();

/**
 * Whether a reply may set a field: not if a later reply has set it already. A yes is recorded, so ask only when you set
 * it. Values that the client made itself are always accepted.
 */
export function accept(reply: object, field: string): boolean {
  const order = arrivalOf(reply)?.order;
  if (order === undefined) return true;
  if (order < (setBy.get(field) ?? 0)) return false;
  setBy.set(field, order);
  return true;
}
