import { EventCenter } from "#core/EventCenter.ts";
import type { EventConst } from "#core/tables/EventConst.ts";

/** Lets the island show what is being done there; `goOn` is called where there is no island that could. */
export function askIsland(event: EventConst, argument: unknown, goOn: () => void) {
  if (EventCenter.events.get(event)?.length) EventCenter.dispatchEvent(event, argument);
  else goOn();
}
