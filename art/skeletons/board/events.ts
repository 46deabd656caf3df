/*
 * Animates four small moments: a flash on a dial, a winning scratch number, stars along a winning
 * row and the opening of a race. Most of the motion is written beside its parts, but the row's
 * clips come from a helper that takes the number of stars. Empty parts, such as "title", hold a
 * place for content that is hung on them by name, so those names must stay as they are.
 */
import { star, starburst } from "../../board/shower.ts";
import { circle, colours, down, icon, outwards, picture } from "../../draw/index.ts";
import {
  clip,
  during,
  fadeIn,
  fadeOut,
  keys,
  part,
  pieces,
  pop,
  pulse,
  type Skeletons,
  spin,
  swing,
} from "../../rig/index.ts";

/**
 * Shared by the dial flash and the race opening, which scales it by 3 to 600 across.
 */
const glow = picture(200, 200, circle(100, 100, 98, { fill: outwards("#ffffffff", "#fff6c4aa", "#fff6c400") }));

// --- The scratch card ---

const rowStars = pieces(6, (index) => `twinkle${index}`);
/**
 * Lets the first count stars flare up and shrink away one after another, 0.15 s apart. The sixth
 * runs from 0.75 to 1.45 s, so it still ends inside the 1.6 s clip; a longer row or delay needs a
 * longer clip.
 */
const twinkling = (count: number) =>
  clip(
    1.6,
    ...rowStars.slice(0, count).map((name, index) =>
      during(
        index * 0.15,
        index * 0.15 + 0.7,
        keys(name, {
          scale: [
            [0, 0],
            [0.5, 0.6],
            [1, 0],
          ],
        }),
        spin(name, 0.4),
      ),
    ),
  );

/**
 * The row's stars are placed from the middle outwards: x is -40, 40, -120, 120, -200, 200. Taking
 * the first few therefore shortens the row at its ends. In the race opening, "all" wraps the
 * flags, cup, glow and title so that one fade from 1.7 s takes them away together; the starburst's
 * parts stay outside it.
 */
export default {
  /** Flashes on the zone of the wood factory's dial where the pointer has stopped. */
  "spine/dice/woodZone": {
    parts: [part("glow", glow, { hidden: true }), part("star", star, { y: 66, hidden: true })],
    animations: {
      animation01: clip(0.4, fadeOut("glow"), pulse("glow", 0.4), pop("star"), spin("star", 0.2)),
      animation02: clip(0.4, fadeOut("glow")),
    },
  },
  /** A winning number, which hangs on the part "images/zi1". */
  "spine/dice/scratchNumber": {
    parts: [
      part(
        "disc",
        picture(
          76,
          76,
          circle(38, 38, 35, { fill: down("#ffe27a", colours.orange), stroke: "#ffffff", strokeWidth: 4 }),
        ),
        {},
        part("images/zi1", null),
      ),
    ],
    animations: { animation2: clip(0.4, pop("disc")), animation3: clip(1.2, pulse("disc", 0.08)) },
  },
  /** Stars along a winning row: "animation1" for six numbers, "animation6" for one. */
  "spine/dice/scratchRow": {
    parts: rowStars.map((name, index) =>
      part(name, star, {
        x: (index % 2 ? 1 : -1) * (40 + 80 * Math.floor(index / 2)),
        y: index % 3 ? 40 : -40,
        hidden: true,
      }),
    ),
    animations: Object.fromEntries(rowStars.map((_, index) => [`animation${index + 1}`, twinkling(6 - index)])),
  },
  /** The three-day race begins; its name hangs on the part "title". */
  "spine/dice/raceOpening": {
    parts: [
      ...starburst.parts,
      part(
        "all",
        null,
        {},
        part("glow", glow, { y: 120, scaleX: 3, scaleY: 3 }),
        part("left", icon("chequered-flag", 180), { x: -170, y: 90, scaleX: -1 }),
        part("right", icon("chequered-flag", 180), { x: 170, y: 90 }),
        part("cup", icon("trophy", 280), { y: 140 }),
        part("title", null, { y: -70 }),
      ),
    ],
    animations: {
      day3Open: clip(
        2,
        during(0, 0.4, pop("cup"), fadeIn("glow")),
        during(0.2, 0.6, pop("title")),
        swing("left", 10, 3),
        swing("right", -10, 3),
        during(1.7, 2, fadeOut("all")),
        ...starburst.burst(0.3),
      ),
    },
  },
} satisfies Skeletons;
