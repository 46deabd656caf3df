import type { Deed } from "../../core/deeds.ts";

/** What native builds report to their attribution log, once each: when the player has done `deed` this often in all. */
export const milestones = [
  { push: "af_lv40", deed: "gain:prestige", need: 40 },
  { push: "af_time30", deed: "playMinute", need: 30 },
  { push: "af_time60", deed: "playMinute", need: 60 },
] as const satisfies { push: string; deed: Deed; need: number }[];
