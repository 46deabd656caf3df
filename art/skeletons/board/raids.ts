/*
 * Animates what befalls an island, and a van that drives past with a loudspeaker. Two of the hits
 * differ only in tool, debris and clip name, so one function builds both; the rubbish has its own
 * timeline and an idle clip.
 */
import { rubbishHeap, stink } from "../../board/rubbish.ts";
import { shower } from "../../board/shower.ts";
import { icon } from "../../draw/index.ts";
import {
  bob,
  breathe,
  clip,
  come,
  during,
  fadeOut,
  go,
  hop,
  part,
  pop,
  pulse,
  type Skeletons,
  show,
  swing,
} from "../../rig/index.ts";

// Hits on an island.

function hit(animation: string, tool: string, debris: string) {
  // The parts and the burst belong together: the tracks move these very parts, so both must go
  // into the same skeleton.
  const { parts, burst } = shower(debris, 36);
  // The steps overlap on purpose: debris starts at 0.8 s and the bang at 0.85 s, before the tool
  // has faded out at 1 s, so no empty moment lies between them.
  return {
    parts: [
      ...parts,
      part("tool", icon(tool, 100), { y: 30 }),
      part("bang", icon("collision", 220), { y: 40, hidden: true }),
    ],
    animations: {
      [animation]: clip(
        1.6,
        during(0, 0.5, come("tool", { x: 260, y: 620, angle: -200 }, "quadIn")),
        during(0.5, 0.9, pulse("tool", 0.25, 2)),
        during(0.9, 1, fadeOut("tool")),
        during(0.85, 1.1, pop("bang")),
        during(1.3, 1.6, fadeOut("bang")),
        ...burst(0.8, 130),
      ),
    },
  };
}

const peels = shower("banana", 32);

/**
 * The low anchor lets the heap turn and breathe from near its base. The van sits in "way" so that
 * driving in moves the outer part and driving off the inner one, without two movements on the same
 * part.
 */
export default {
  "spine/build/building_setfire": hit("set_fire", "bomb", "fire"),
  "spine/build/com_dig": hit("com_dig", "pick", "droplet"),
  "spine/build/rubbish": {
    parts: [
      ...peels.parts,
      part("heap", rubbishHeap, { anchor: [0.5, 0.1] }),
      part("cloud", stink, { y: 108, hidden: true }),
      part("fly", icon("fly", 34), { x: 48, y: 126, hidden: true }),
    ],
    animations: {
      set_rubbish: clip(
        1.3,
        during(0, 0.5, come("heap", { x: 200, y: 620, angle: 120 }, "quadIn")),
        during(0.5, 1, hop("heap", 30)),
        ...peels.burst(0.5, 110),
      ),
      idle_rubbish: clip(1.2, show("fly", "cloud"), bob("fly", 14, 2), breathe("cloud", 0.08), breathe("heap")),
    },
  },

  "spine/dice/adCar": {
    parts: [
      part(
        "way",
        null,
        {},
        part(
          "car",
          icon("minibus", 340),
          {},
          part("horn", icon("loudspeaker", 130), { x: -30, y: 140, scaleX: -1 }),
          part("dust", icon("dashing-away", 130), { x: 230, y: -90 }),
        ),
      ),
    ],
    animations: {
      drive: clip(
        2,
        during(0, 0.6, come("way", { x: 700 })),
        during(1.4, 2, go("car", { x: -800 }, "backIn")),
        swing("horn", 12, 5),
        pulse("dust", 0.3, 6),
      ),
    },
  },
} satisfies Skeletons;
