import { unixTime } from "./clock.ts";
import { fixedRandom, isTownsperson } from "./townspeople.ts";
import type { Visit } from "./visit.ts";

const hourSeconds = 3600;

/** Each townsperson plays for an hour, every few hours. */
function townOfflineSeconds(uid: number, at: number) {
  const random = fixedRandom(uid, "online");
  const shifted = unixTime(at) + random.whole(0, 24 * hourSeconds);
  return Math.max(0, (shifted % (random.whole(2, 9) * hourSeconds)) - hourSeconds);
}

/** What a townsperson does in others' sight, they do while this holds. */
export const isTownspersonOnline = (uid: number, at: number) => townOfflineSeconds(uid, at) === 0;

/** How long ago a player or townsperson was last online. */
export function offlineSeconds(visit: Visit, uid: number) {
  if (isTownsperson(uid)) return townOfflineSeconds(uid, visit.now);
  return Math.max(0, unixTime(visit.now) - unixTime(visit.of(uid)!.player.presence.seenAt));
}
