import { Refusal } from "./refusal.ts";
import type { Visit } from "./visit.ts";

/** How often something limited may still be done today. */
export const leftToday = ({ player }: Visit, what: string, limit: number) =>
  Math.max(0, limit - (player.today[what] ?? 0));

/** Counts one more time today, or refuses it. */
export function useToday(visit: Visit, what: string, limit: number) {
  if (leftToday(visit, what, limit) === 0) throw new Refusal("tips25");
  visit.player.today[what] = (visit.player.today[what] ?? 0) + 1;
}
