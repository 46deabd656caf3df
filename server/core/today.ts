import { Refusal } from "./refusal.ts";
import type { Visit } from "./visit.ts";

export const usedToday = ({ player }: Visit, what: string) => player.today[what] ?? 0;

/** How often something limited may still be done today. */
export const leftToday = (visit: Visit, what: string, limit: number) => Math.max(0, limit - usedToday(visit, what));

/** Counts one more time today, or refuses it. */
export function useToday(visit: Visit, what: string, limit: number) {
  if (leftToday(visit, what, limit) === 0) throw new Refusal("tips25");
  visit.player.today[what] = usedToday(visit, what) + 1;
}
