import { whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";

/** The player whom a request is about. Refuses the sender's own uid, and one that nobody has. */
export function otherPlayer(visit: Visit, fid: string | undefined): Visit {
  const other = visit.of(whole(fid, 1));
  if (!other || other.player.uid === visit.player.uid) throw new Refusal("tips16");
  return other;
}
