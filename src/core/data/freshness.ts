import { Signal } from "#engine";
import { arrivalOf } from "../net/arrival.ts";
import { isDamaged } from "./vitalFields.ts";

/** For each field, the arrival order of the reply that set it last. */
const setBy = new Map<string, number>();

/** A reply has brought a vital field that cannot be used. */
export const replyDamaged = new Signal();

/**
 * Whether a reply may set a field: not if the value is malformed or a later reply has set it. A true result is
 * recorded, so call it only when you will set the field. Values made by the client always pass.
 */
export function accept(reply: object, field: string): boolean {
  if (isDamaged(field, Reflect.get(reply, field))) {
    replyDamaged.emit();
    return false;
  }
  const order = arrivalOf(reply)?.order;
  if (order === undefined) return true;
  if (order < (setBy.get(field) ?? 0)) return false;
  setBy.set(field, order);
  return true;
}

/** What the player has spent or gained on the client and the server has not been told of yet. */
export const unsent = { gold: 0, speed: 0 };

/** The value to store for a reply's field: the server's totals do not include `unsent` yet. */
export function valueToStore(reply: object, field: string): unknown {
  const value: unknown = Reflect.get(reply, field);
  const lacksUnsent = Object.hasOwn(unsent, field) && typeof value === "number" && arrivalOf(reply);
  return lacksUnsent ? value + unsent[field as keyof typeof unsent] : value;
}
