import type { Visit } from "../core/visit.ts";

/**
 * Any request but the sign-in shows that the client has got the reply to that: what it tells only once has been told. A
 * lost reply tells nobody, so the next sign-in repeats it.
 */
export function noteArrival(visit: Visit) {
  const { account, today } = visit.player;
  if (!account.isArriving) return;
  account.isArriving = account.isNew = false;
  today.login = 1;
  for (const { greeted } of visit.features) greeted?.(visit);
}
