import { fixedRandom, isTownsperson } from "./townspeople.ts";
import type { Visit } from "./visit.ts";

const hourSeconds = 3600;

/** How long ago a player or townsperson was last online. */
export function offlineSeconds(visit: Visit, uid: number) {
  const seconds = Math.floor(visit.now / 1000);
  if (!isTownsperson(uid)) return Math.max(0, seconds - Math.floor(visit.of(uid)!.player.presence.seenAt / 1000));
  // Each townsperson plays for an hour, every few hours.
  const random = fixedRandom(uid, "online");
  return Math.max(
    0,
    ((seconds + random.whole(0, 24 * hourSeconds)) % (random.whole(2, 9) * hourSeconds)) - hourSeconds,
  );
}
