import { EventCenter } from "../EventCenter.ts";
import { EventConst } from "../tables/EventConst.ts";

/** Lights a dot: `light(LoginData, "mailDot")`. Does nothing if the record is missing. */
export function light<K extends string>(holder: { [key in K]?: number } | null | undefined, dot: K) {
  if (holder) Object.assign(holder, { [dot]: 1 });
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}
