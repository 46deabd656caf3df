/*
 * Builds five splash scenes from one template: a coloured band sweeps in, a hero sneaks on, a prop
 * pops up beside them and confetti bursts. What differs between scenes is given as data, while the
 * template owns the positions and the timing. A change to the timing therefore reaches all five,
 * and a new scene needs just another entry in the export.
 */
import { shower } from "../../board/shower.ts";
import {
  at,
  box,
  circle,
  colours,
  down,
  edgeOf,
  icon,
  moved,
  path,
  picture,
  place,
  rimmed,
  shade,
  stroke,
} from "../../draw/index.ts";
import { actor, cowboy, type Look, type Pose, rascal, secretary, surfer } from "../../people/index.ts";
import {
  bob,
  breathe,
  clip,
  come,
  during,
  type PartRecipe,
  part,
  pop,
  type Skeletons,
  swing,
} from "../../rig/index.ts";

// Splashes: somebody in the act, on a band across the screen. The title hangs on the part "chuji01".

/** The game shows one at a time. */
export const apart = true;

/**
 * Fixes the band's layers from top to bottom: white to 12, the colour to 396, its edge tone to 408
 * and white again to 420. The boxes overlap, so their order matters.
 */
const bandHeight = 420;

/** A strip that is stretched over the screen; wider, as it lies aslant. */
const band = (colour: string) =>
  picture(
    20,
    bandHeight,
    box(0, 0, 20, bandHeight, 0, { fill: "#ffffff" }) +
      box(0, 12, 20, bandHeight - 24, 0, { fill: edgeOf(colour) }) +
      box(0, 12, 20, bandHeight - 36, 0, { fill: down(shade(colour, 0.1), colour) }),
  );
/**
 * The remainder scatters the starting points without chance, so the drawing comes out the same
 * each time: x is 10, 141, 112, 83 and 54. The lengths grow from 80 to 168, and the furthest end
 * is at 243, well within the width of 375.
 */
const streaks = picture(
  375,
  150,
  [10, 40, 76, 104, 136]
    .map((y, index) => stroke(`M${10 + ((index * 131) % 160)} ${y}h${80 + index * 22}`, "#fff", 6, { opacity: 0.3 }))
    .join(""),
);

/**
 * What one scene supplies to the template.
 */
interface Splash {
  colour: string;
  hero: Look;
  /**
   * Spread into the actor's options after the size, so a size given here would replace 3.5.
   */
  pose: Pose;
  /** Stands beside the hero. */
  prop: PartRecipe;
  /**
   * Name of the drawing that the shower scatters.
   */
  confetti: string;
}

/**
 * Returns an object with a single skeleton, ready to be spread into the export. The animation name
 * serves as both the end of the skeleton's key and the clip's name, so the two cannot drift apart.
 */
function splash(animation: string, { colour, hero, pose, prop, confetti }: Splash) {
  const { parts, burst } = shower(confetti, 64);
  // Legs swing in opposite directions while the upper body bobs. These tracks run inside the
  // window in which the stage moves in, so the steps stop when the hero arrives at 0.7 s.
  const sneaking = [swing("heroLegL", -16, 4), swing("heroLegR", 16, 4), bob("heroUpper", 8, 8)];
  // The stage and prop wrappers carry the entrance, leaving the actor free to move its limbs and
  // the prop to keep its own offset and angle. The strip is 20 wide and scaled by 46 to 920, which
  // leaves length to spare for the tilt of 5 degrees. Confetti is listed between band and stage,
  // so it flies behind the hero.
  return {
    [`spine/dice/${animation}`]: {
      parts: [
        part(
          "band",
          null,
          { y: 60, angle: 5 },
          part("strip", band(colour), { scaleX: 46 }),
          part("streaks", streaks, { scaleX: 2, scaleY: 2 }),
        ),
        ...parts,
        part("stage", null, { x: -70, y: -70 }, actor("hero", hero, { size: 3.5, ...pose })),
        part("prop", null, { x: 190, y: -64 }, prop),
        part("chuji01", null, { y: -190 }),
      ],
      animations: {
        [animation]: clip(
          1.3,
          during(0, 0.25, come("band", { x: 900 }, "quadOut")),
          during(0.1, 0.7, come("stage", { x: -620 }, "sineOut"), ...sneaking),
          during(0.45, 0.75, pop("prop")),
          during(0.75, 1.3, breathe("heroUpper", 0.05, 1), swing("heroHead", 5)),
          during(0.25, 0.6, pop("chuji01")),
          ...burst(0.5),
        ),
      },
    },
  };
}

/** A full bag with its knot at the top, 124 wide and 152 high, on 0, 0. */
const rubbishBag = [
  place("banana", -36, -118, 54, { angle: -30 }),
  place("fish-cake-with-swirl", 38, -110, 40),
  path(
    "M-12 -112Q-24 -138 0 -130Q22 -142 16 -112Q66 -90 62 -40Q58 0 2 0Q-58 0 -60 -42Q-60 -90 -12 -112Z",
    rimmed(down("#6d6b8c", "#4b4a63"), 6, "#26253a"),
  ),
  stroke("M-16 -108Q2 -98 20 -108", "#26253a", 6),
  stroke("M-34 -74Q-44 -60 -42 -40", "#ffffff", 8, { opacity: 0.4 }),
].join("");
/**
 * The bag is drawn around the middle of its base; this moves that point to 74, 152 so that nothing
 * has a negative position in the picture.
 */
const rubbish = picture(140, 156, at(74, 152, 1, rubbishBag));
const poster = picture(
  150,
  190,
  [
    box(6, 6, 138, 178, 10, rimmed("#fff7e3", 6, "#8a5a2c")),
    box(20, 20, 110, 92, 8, { fill: down("#8fdcff", "#dff6ff") }),
    place("soft-ice-cream", 75, 66, 84),
    stroke("M28 134H122M28 156H94", "#ff8a3c", 11),
  ].join(""),
);
/**
 * Three bars through the centre make six spokes. A bar is drawn twice, 15 wide in brown and 8 wide
 * in yellow, which leaves an outline of 3.5 on both sides. The hub must come last: it hides the
 * crossing, where the brown of a later bar cuts over the yellow of an earlier one.
 */
const safe = picture(
  190,
  190,
  [
    box(20, 166, 40, 18, 6, { fill: "#2f3a5c" }),
    box(130, 166, 40, 18, 6, { fill: "#2f3a5c" }),
    box(8, 8, 174, 164, 24, rimmed(down("#8fa6d8", "#5d75b0"), 6, "#2f3a5c")),
    box(26, 26, 138, 128, 14, rimmed(down("#b5c7ee", "#8099cf"), 4, "#4a5f95")),
    moved(
      95,
      90,
      ...[0, 60, 120].flatMap((angle) =>
        (
          [
            ["#a8690c", 15],
            ["#ffd23d", 8],
          ] as const
        ).map(([colour, width]) => stroke("M-40 0H40", colour, width, { transform: `rotate(${angle})` })),
      ),
    ),
    circle(95, 90, 20, { fill: "#ffd23d", stroke: "#a8690c", strokeWidth: 6 }),
  ].join(""),
);

/**
 * The scenes need different names, since a repeated key in these spreads would silently replace
 * the earlier scene.
 */
export default {
  ...splash("event_attack", {
    colour: colours.red,
    hero: rascal,
    pose: {
      mood: "sly",
      right: "offer",
      left: "wave",
      holdsRight: part("bag", rubbish, { anchor: [0.5, 0.75], x: 20 }),
    },
    prop: part("stink", icon("dashing-away", 130, { hue: 100, saturate: 1.4 }), { y: 60 }),
    confetti: "collision",
  }),
  ...splash("event_ad", {
    colour: colours.blue,
    hero: surfer,
    pose: {
      mood: "shouting",
      left: "up",
      right: "offer",
      holdsRight: part("megaphone", icon("loudspeaker", 150), { x: 50, y: 30 }),
    },
    prop: part("poster", poster, { x: 66, y: 60, angle: -8 }),
    confetti: "sparkles",
  }),
  ...splash("event_steal", {
    colour: colours.purple,
    hero: rascal,
    pose: { mood: "sly", right: "out" },
    prop: part("safe", safe, { y: 70 }),
    confetti: "coin",
  }),
  ...splash("event_redbag", {
    colour: colours.pink,
    hero: secretary,
    pose: { mood: "glad", left: "up", right: "up" },
    prop: part("gift", icon("wrapped-gift", 200), { y: 70 }),
    confetti: "red-heart",
  }),
  ...splash("event_business", {
    colour: colours.yellow,
    hero: cowboy,
    pose: { left: "up", right: "hip" },
    prop: part(
      "goods",
      picture(
        200,
        200,
        place("package", 76, 130, 130) + place("gem-stone", 150, 140, 90) + place("package", 110, 56, 96),
      ),
      { y: 70 },
    ),
    confetti: "gem-stone",
  }),
} satisfies Skeletons;
