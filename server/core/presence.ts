import { minute, unixTime } from "./clock.ts";
import { fixedRandom, isTownsperson } from "./townspeople.ts";
import type { Scene } from "./turn.ts";
import type { Visit } from "./visit.ts";

declare module "./state.ts" {
  interface WorldParts {
    /** When townspeople last did something that names them, by uid. */
    townDeeds: Record<number, number>;
  }
}

const hourSeconds = 3600;

/** Each townsperson plays for an hour, every few hours. */
function townOfflineSeconds(uid: number, at: number) {
  const random = fixedRandom(uid, "online");
  const shifted = unixTime(at) + random.whole(0, 24 * hourSeconds);
  return Math.max(0, (shifted % (random.whole(2, 9) * hourSeconds)) - hourSeconds);
}

/** Members of a guild talk there only in their hour. */
export const isTownspersonOnline = (uid: number, at: number) => townOfflineSeconds(uid, at) === 0;

/** Whoever writes, gives, raids or fights was online then, also outside their hour. */
export function noteDeed({ world }: Scene, uid: number, at: number) {
  if (isTownsperson(uid)) world.townDeeds[uid] = Math.max(at, world.townDeeds[uid] ?? 0);
}

/** A shorter pause is no absence. */
export const absence = 3 * minute;

/** A push would not reach the player. */
export const isAway = ({ player, now }: Visit) => now - player.presence.seenAt >= absence;

/** How long ago a player or townsperson was last online. */
export function offlineSeconds(visit: Visit, uid: number) {
  const since = (time: number) => Math.max(0, unixTime(visit.now) - unixTime(time));
  if (!isTownsperson(uid)) return since(visit.of(uid)?.player.presence.seenAt ?? visit.world.calendar.foundedAt);
  return Math.min(townOfflineSeconds(uid, visit.now), since(visit.world.townDeeds[uid] ?? 0));
}
