import type { Flag, Rewards } from "#core/data/wire.ts";
import type { Visit } from "../core/visit.ts";

export const flagOf = (isSet: unknown): Flag => (isSet ? 1 : 0);

export const asList = (rewards: Rewards = {}) => Object.entries(rewards).map(([type, val]) => ({ type, val }));

export const hasUnlocked = ({ player }: Visit, system: string) => player.unlocks.opened.includes(system);

/** The timed events are for those who have the daily tasks. */
export const takesPart = (visit: Visit) => hasUnlocked(visit, "dailyTask");
