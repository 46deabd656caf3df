import { hasUnlocked } from "../core/unlocks.ts";
import type { Visit } from "../core/visit.ts";

/** The timed events are for those who have the daily tasks. */
export const takesPart = (visit: Visit) => hasUnlocked(visit.player, "dailyTask");
