/*
 * Sets up a waving mayor with a medal, a crown with a gem, and a locked gift between a gem and a
 * money bag. The moves for mayorUpper and mayorArmR reach parts that actor makes from the name
 * "mayor", so the two must change together.
 */
import { icon } from "../../draw/index.ts";
import { actor, type Look, student } from "../../people/index.ts";
import { bob, breathe, clip, during, hop, part, pulse, type Skeletons, swing, vanish } from "../../rig/index.ts";

/**
 * The spread has to come first: the entries after it replace those of the student.
 */
const mayor: Look = {
  ...student,
  hat: ["crown", "#ffc53d"],
  clothes: "suit",
  shirt: "#5b6db8",
  trousers: "#3d4a8e",
  sash: "#ffd23d",
};

/**
 * In "unlock" the lock shakes until 0.4 and is gone at 0.6; the gift already hops from 0.5, so the
 * two steps overlap.
 */
export default {
  "spine/bestMayor/mayor": {
    parts: [
      actor("mayor", mayor, { y: -110, size: 1.7, left: "hip", right: "wave" }),
      part("medal", icon("sports-medal", 76), { x: 78, y: -70 }),
    ],
    animations: { idle: clip(2, breathe("mayorUpper"), swing("mayorArmR", 10, 2), swing("medal", 8)) },
  },
  "spine/bestMayor/vip": {
    parts: [part("crown", icon("crown", 150), { y: 8 }), part("gem", icon("gem-stone", 56), { x: 64, y: -40 })],
    animations: { idle: clip(2, swing("crown", 6), bob("crown", 6), pulse("gem", 0.2, 2)), rest: clip(1) },
  },
  /** The special rewards behind their lock. */
  "spine/bestMayor/gift": {
    parts: [
      part("gem", icon("gem-stone", 80), { x: -134, y: -46 }),
      part("bag", icon("money-bag", 96), { x: 136, y: -42 }),
      part("gift", icon("wrapped-gift", 190)),
      part("lock", icon("locked", 84), { y: -48 }),
    ],
    animations: {
      idle: clip(2, breathe("gift"), swing("lock", 8, 2), bob("gem", 8), bob("bag", -8)),
      unlock: clip(
        1,
        during(0, 0.4, swing("lock", 18, 3)),
        during(0.4, 0.6, vanish("lock")),
        during(0.5, 1, hop("gift", 30)),
      ),
    },
  },
} satisfies Skeletons;
