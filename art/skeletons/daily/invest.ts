/*
 * Surrounds a framed bank with a money bag, wood and two coins that move gently. The bank itself
 * stays still, and the coins bob with opposite signs, so one rises while the other sinks.
 */
import { bank } from "../../daily/bank.ts";
import { icon } from "../../draw/index.ts";
import { framed } from "../../islands/drawing.ts";
import { bob, breathe, clip, part, type Skeletons, swing } from "../../rig/index.ts";

export default {
  /** The bank over its contract. */
  "spine/invest/bank": {
    parts: [
      part("bank", framed(bank, 220)),
      part("bag", icon("money-bag", 120), { x: -140, y: -100, anchor: [0.5, 0] }),
      part("wood", icon("wood", 104), { x: 142, y: -50 }),
      part("coinL", icon("coin", 54), { x: -190, y: 56 }),
      part("coinR", icon("coin", 44), { x: 160, y: 56 }),
    ],
    animations: { idle: clip(2, breathe("bag", 0.07), swing("wood", 4), bob("coinL", 12), bob("coinR", -12)) },
  },
} satisfies Skeletons;
