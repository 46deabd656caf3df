/*
 * Builds two swimming ducks that differ only in colour, and a wrapped gift that can stand still or
 * hop and sway.
 */
import { ellipse, icon, moved, picture } from "../../draw/index.ts";
import { duckBody, duckWing } from "../../pets/swimmers.ts";
import { bob, clip, during, hop, part, pulse, type Skeletons, swing } from "../../rig/index.ts";

/** A duck that swims to the right. */
function duck(colour: string) {
  const body = picture(120, 104, moved(60, 52, duckBody(colour)));
  // Hung on the body, the wing follows its bobbing and adds its own flapping; the wake is a
  // separate part and stays level.
  const wing = picture(48, 32, moved(24, 16, duckWing(colour)));
  const wake = picture(140, 26, ellipse(70, 13, 68, 11, { fill: "#fff", opacity: 0.55 }));
  return {
    parts: [
      part("wake", wake, { y: 8 }),
      part("body", body, { anchor: [0.5, 0] }, part("wing", wing, { x: -12, y: 26 })),
    ],
    animations: { swim: clip(1.4, bob("body", 4), swing("body", 4), swing("wing", 10, 2), pulse("wake", 0.1)) },
  };
}

/**
 * The box hops until 0.5, sways until 1 and rests for the last 0.4 s.
 */
export default {
  "spine/comparison/duck_1": duck("#ffd84d"),
  "spine/comparison/duck_2": duck("#fffaf0"),
  "spine/limitRank/box": {
    parts: [part("box", icon("wrapped-gift", 136), { anchor: [0.5, 0] })],
    animations: {
      still: clip(1),
      loop: clip(1.4, during(0, 0.5, hop("box", 22)), during(0.5, 1, swing("box", 10, 2))),
    },
  },
} satisfies Skeletons;
