import { isTownsperson } from "./townspeople.ts";
import type { Visit } from "./visit.ts";

/** What the links that a player shares carry. */
export const shareCodeOf = (uid: number) => uid.toString(36);

/** The other player whose links carry this code; null for any other code. */
export function sharerOf(visit: Visit, code: string): Visit | null {
  const uid = /^[0-9a-z]{1,8}$/.test(code) ? Number.parseInt(code, 36) : 0;
  return uid !== visit.player.uid && !isTownsperson(uid) ? visit.of(uid) : null;
}
