import { unixTime } from "./clock.ts";
import { fixedRandom, isTownsperson } from "./townspeople.ts";
import type { Visit } from "./visit.ts";

const hourSeconds = 3600;

/** How long ago a player or townsperson was last online. */
export function offlineSeconds(visit: Visit, uid: number) {
  const seconds = unixTime(visit.now);
  if (!isTownsperson(uid)) return Math.max(0, seconds - unixTime(visit.of(uid)!.player.presence.seenAt));
  // Each townsperson plays for an hour, every few hours.
  const random = fixedRandom(uid, "online");
  return Math.max(
    0,
    ((seconds + random.whole(0, 24 * hourSeconds)) % (random.whole(2, 9) * hourSeconds)) - hourSeconds,
  );
}
