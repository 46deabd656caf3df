import { circle, ellipse, icon, path, picture, rimmed, shade } from "../../draw/index.ts";
import { bob, clip, during, hop, part, pulse, type Skeletons, swing } from "../../rig/index.ts";

/** A rubber duck that looks to the right. */
function duck(colour: string) {
  const edge = shade(colour, -0.2);
  const body = picture(
    120,
    100,
    path("M8 48Q26 62 52 54H92Q112 62 102 82Q94 96 56 96Q10 96 8 48Z", rimmed(colour, 5, edge)) +
      path("M98 30Q120 30 116 40Q108 48 96 44Z", rimmed("#ff8a3c", 3)) +
      circle(78, 32, 26, rimmed(colour, 5, edge)) +
      circle(86, 27, 4.5, { fill: "#4a2a10" }) +
      circle(78, 41, 6, { fill: "#ff8ab4", opacity: 0.6 }),
  );
  const wing = picture(46, 30, path("M4 6Q26 2 42 10Q40 26 22 26Q6 22 4 6Z", rimmed(shade(colour, -0.08), 3, edge)));
  const wake = picture(140, 26, ellipse(70, 13, 68, 11, { fill: "#fff", opacity: 0.55 }));
  return {
    parts: [
      part("wake", wake, { y: 8 }),
      part("body", body, { anchor: [0.5, 0] }, part("wing", wing, { x: -8, y: 26 })),
    ],
    animations: { swim: clip(1.4, bob("body", 4), swing("body", 4), swing("wing", 10, 2), pulse("wake", 0.1)) },
  };
}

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
