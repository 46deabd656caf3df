import { i18n } from "#core/text/i18n.ts";
import type { SeasonTask } from "./wire.ts";

export const taskStates = { 1: "claimed", 2: "ready", 3: "locked" } as const;

/** A rich text, with the goal in colour. */
export function describeTask({ des: [text, argument], taskVal }: SeasonTask): string {
  return i18n.t(text, { 1: `<color=#cf6700>${argument ? i18n.t(argument) : taskVal}</c>` });
}
