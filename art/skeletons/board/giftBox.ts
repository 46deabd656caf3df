/*
 * Stages a gift box surrounded by six heads, from its appearance to its change into a heart. The
 * clips gift01 to gift05 depend on the names of the seats and on the shower's own parts, which are
 * listed first and so lie behind the box.
 */
import { shower } from "../../board/shower.ts";
import { icon } from "../../draw/index.ts";
import {
  breathe,
  clip,
  during,
  fadeIn,
  go,
  hide,
  hop,
  part,
  pop,
  pulse,
  type Skeletons,
  show,
  swing,
  vanish,
} from "../../rig/index.ts";

// The gift box: heads hang on the parts "images/tx1" to "images/tx6".

const seats = [
  [-250, 130],
  [250, 130],
  [0, 290],
  [-250, -150],
  [250, -150],
  [0, -300],
].map(([x, y], index) => ({ name: `images/tx${index + 1}`, x, y }));
const hearts = shower("sparkling-heart", 60);

/**
 * Heads pop up 0.07 s apart; the sixth runs from 0.55 to 0.85 s, inside the 0.9 s of gift01. As
 * the heart is hidden at rest, gift05 hides the box and shows the heart itself instead of relying
 * on gift04.
 */
export default {
  "spine/dice/giftBox": {
    parts: [
      ...hearts.parts,
      part("box", icon("wrapped-gift", 280)),
      part("heart", icon("sparkling-heart", 220), { hidden: true }),
      ...seats.map(({ name, x, y }) => part(name, null, { x, y })),
    ],
    animations: {
      gift01: clip(
        0.9,
        during(0, 0.4, pop("box")),
        ...seats.map(({ name }, index) => during(0.2 + index * 0.07, 0.5 + index * 0.07, pop(name))),
      ),
      gift02: clip(1.6, breathe("box", 0.06), swing("box", 3)),
      gift03: clip(
        1,
        during(0, 0.6, hop("box", 70)),
        during(0.5, 1, go("images/tx1", { x: 170, y: -110 }), go("images/tx2", { x: -170, y: -110 })),
      ),
      gift04: clip(
        0.9,
        during(0, 0.3, vanish("box")),
        during(0.2, 0.5, fadeIn("heart"), pop("heart")),
        ...hearts.burst(0.1),
      ),
      gift05: clip(1.2, hide("box"), show("heart"), pulse("heart")),
    },
  },
} satisfies Skeletons;
