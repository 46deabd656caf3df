import { EventCenter } from "#core/EventCenter.ts";
import type { EventName, Payload } from "#core/tables/declared.ts";

/** Lets the island show what is being done there; `goOn` is called where there is no island that could. */
export function askIsland<Name extends EventName>(event: Name, payload: Payload<Name>, goOn: () => void) {
  if (EventCenter.events.get(event)?.length) EventCenter.dispatchEvent(event, payload);
  else goOn();
}
