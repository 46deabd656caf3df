/*
 * Composes the opening's pictures from layered parts with timed entrances. Three of them use
 * scene, which stacks sky, clouds and ground around a panel of figures, and share the approach and
 * drifting moves; the others place their own layers. Moves find parts by name, including those
 * that actor derives from its own name, such as heroUpper, leftHat or grannyPlace, so renaming an
 * actor means renaming its moves too. Lists like graduates and mourners also set the order in
 * which the figures start to move.
 */
import {
  at,
  box,
  circle,
  colours,
  element,
  group,
  icon,
  outwards,
  type Picture,
  picture,
  standingDisc,
  stroke,
  sunburst,
} from "../../draw/index.ts";
import {
  aftermath,
  campus,
  dawn,
  freedom,
  greyCloud,
  type Scenery,
  snapshot,
  voyage,
  whiteCloud,
} from "../../guide/panels.ts";
import * as storm from "../../guide/storm.ts";
import { actor, baker, boy, figure, florist, girl, granny, type Look, type Pose } from "../../people/index.ts";
import { dove } from "../../pets/birds.ts";
import {
  bob,
  breathe,
  clip,
  come,
  during,
  fadeIn,
  hop,
  keys,
  type Move,
  type PartRecipe,
  part,
  pieces,
  pop,
  pulse,
  type SkeletonRecipe,
  type Skeletons,
  show,
  swing,
  toss,
} from "../../rig/index.ts";

/** The pictures of the opening. Each plays "animation1", then loops "idle"; bubbles hang on "frame" and "frame2". */
export const apart = true;

/**
 * The spread comes first, so the gown, its colours and the hat replace what the look had, while
 * the rest of the person stays the same.
 */
const gown = (look: Look): Look => ({
  ...look,
  clothes: "gown",
  shirt: "#4a4f8f",
  trousers: "#4a4f8f",
  hat: ["graduate", "#4a4f8f"],
});
const cheering: Pose = { left: "up", right: "up", mood: "glad" };

/**
 * A part without a picture: it only marks the spot where a bubble hangs.
 */
const bubbleAt = (name: string, x: number, y: number) => part(name, null, { x, y });
const enter = (name: string, from = 0) => during(from, from + 0.6, come(name, { scale: 0.8, opacity: 0 }));

const skyClouds = [
  { x: -310, y: 470, size: 0.9 },
  { x: 320, y: 400, size: 0.75 },
  { x: -60, y: 660, size: 0.8 },
  { x: 300, y: 720, size: 1.1 },
].map((place, index) => ({ ...place, name: `cloud${index}` }));

/**
 * A scene that fills the screen, with its middle part under the name "panel". It moves towards the player as it begins.
 */
const scene = ({ sky, light, middle, ground }: Scenery, cloud: Picture, ...things: PartRecipe[]) =>
  part(
    "scene",
    null,
    {},
    part("sky", sky, { y: 570, scaleX: 48, scaleY: 4.8 }),
    ...(light ? [part("light", light, { y: 240, scaleX: 6, scaleY: 6 })] : []),
    ...skyClouds.map(({ name, x, y, size }) => part(name, cloud, { x, y, scaleX: size, scaleY: size })),
    part("ground", ground, { y: -664, scaleX: 2, scaleY: 2 }),
    part("panel", null, { y: 90 }, part("middle", middle, { y: -390, anchor: [0.5, 0] }), ...things),
  );
const drifting = skyClouds.map(({ name }, index) => bob(name, index % 2 ? 8 : -8));
/**
 * The scene starts 14 % larger and settles to its own size in 2 s, so a clip that uses this must
 * last at least that long.
 */
const approach = during(0, 2, come("scene", { scale: 1.14 }, "sineOut"));

/**
 * The hero comes last and starts 0.2 s after the first: he hops from 0.6 to 1.4, and his hat flies
 * from 0.8. All three hats finish together at 2.2.
 */
const graduates = ["left", "right", "hero"];
const graduation: SkeletonRecipe = {
  parts: [
    scene(
      campus,
      whiteCloud,
      actor("left", gown(girl), { x: -210, y: -310, size: 2.3, ...cheering }),
      actor("right", gown(florist), { x: 210, y: -310, size: 2.3, ...cheering }),
      actor("hero", gown(boy), { x: 0, y: -345, size: 2.8, ...cheering }),
      part("popperL", icon("party-popper", 120), { x: -285, y: 250 }),
      part("popperR", icon("party-popper", 120, { flip: true }), { x: 285, y: 250 }),
    ),
    bubbleAt("frame", 0, -380),
  ],
  animations: {
    animation1: clip(
      2.4,
      approach,
      during(0.5, 0.9, pop("popperL"), pop("popperR")),
      ...graduates.map((name, index) => during(0.4 + index * 0.1, 1.2 + index * 0.1, hop(name, 50))),
      ...graduates.map((name, index) => during(0.6 + index * 0.1, 2.2, toss(`${name}Hat`, 0, 300, 0, 1))),
    ),
    idle: clip(
      1.6,
      ...drifting,
      ...graduates.map((name) => breathe(`${name}Upper`)),
      swing("popperL", 8),
      swing("popperR", -8),
    ),
  },
};

const suitcase = part("suitcase", icon("luggage", 120), { x: 4, y: -50 });
/**
 * Two tilted panels that appear in turn, the lower one at 3.2. Figures hang on their panel and so
 * share its tilt and entrance; the bubble marks stay outside and keep still. The ship stops at
 * 5.8, the end of the clip.
 */
const journey: SkeletonRecipe = {
  parts: [
    part(
      "upper",
      freedom,
      { y: 310, angle: 1.5 },
      actor("hero", boy, { x: -150, y: -184, size: 2.4, left: "wave", holdsRight: suitcase }),
      part("bird", picture(200, 170, at(100, 100, 0.9, dove)), { x: 110, y: 120 }),
    ),
    part(
      "lower",
      voyage,
      { y: -230, angle: -1.5 },
      part("ship", icon("passenger-ship", 270, { flip: true }), { x: -110, y: -40 }),
    ),
    bubbleAt("frame", 90, 70),
    bubbleAt("frame2", 130, -450),
  ],
  animations: {
    animation1: clip(
      5.8,
      enter("upper"),
      during(0.5, 1.3, hop("hero", 40)),
      during(0.6, 3, come("bird", { x: -230, y: -90, scale: 0.3 }, "sineInOut")),
      enter("lower", 3.2),
      during(3.4, 5.8, come("ship", { x: -120 }, "sineOut")),
    ),
    idle: clip(2.4, bob("bird", 14, 2), swing("ship", 2), bob("ship", 6), breathe("heroUpper")),
  },
};

const corner = picture(100, 100, stroke("M10 90V34Q10 10 34 10H90", "#ffffff", 14));
const corners = pieces(4, (index) => {
  // The drawing is a top left corner, and the other three are mirror images of it. Index 0 gives x
  // -1 and y 1, so both scales are 1; index 3 gives x 1 and y -1, so both are -1.
  const [x, y] = [index % 2 ? 1 : -1, index < 2 ? 1 : -1];
  return part(`corner${index}`, corner, { x: x * 230, y: y * 200, scaleX: -x, scaleY: y });
});
/** The traveller in a round frame. */
const photographer = picture(
  300,
  310,
  standingDisc(150, 148, 146, colours.orange, 10, 10) +
    element("clipPath", { id: "photographer" }, circle(150, 148, 136, {})) +
    group(
      { clipPath: "url(#photographer)" },
      sunburst(150, 120, 130),
      figure(boy, 150, 372, 3.1, { left: "chest", right: "chest" }),
    ),
);
/**
 * The steps follow on from each other: the photographer slides in until 0.5, the finder closes in
 * from 1.5 times its size until 1.6, then the camera pulses.
 */
const photo: SkeletonRecipe = {
  parts: [
    part("finder", null, { y: 30 }, ...corners),
    part("hero", photographer, { x: -205, y: -430 }, part("camera", icon("camera-with-flash", 140), { x: 0, y: -80 })),
    bubbleAt("frame", 130, -300),
  ],
  animations: {
    animation1: clip(
      2.8,
      during(0, 0.5, come("hero", { x: -350 })),
      during(0.5, 1.6, come("finder", { scale: 1.5, opacity: 0 }, "sineOut")),
      during(1.6, 1.9, pulse("camera", 0.25)),
    ),
  },
};

const treat = part("treat", icon("soft-ice-cream", 44), { y: 16 });
/**
 * The place in this list gives a shot its name, spot and turn. The first argument of snapshot is
 * something else: it skips 3.
 */
const snapshots = [
  snapshot(0, { left: "offer", holdsLeft: treat, mood: "glad" }, 90, "#7fd0fa"),
  snapshot(1, cheering, 216, "#8fe6f5"),
  snapshot(2, { right: "wave", mood: "winking" }, 84, "#ffc2dc"),
  snapshot(4, { left: "hip", right: "hip", mood: "loving" }, 214, "#c9b2ff"),
  snapshot(5, { right: "up", mood: "surprised" }, 90, "#ffb98a"),
];
/**
 * One spot for each snapshot, matched by index. The fifth lands in the middle, after the four
 * around it.
 */
const spots = [
  { x: -170, y: 350, angle: 8 },
  { x: 170, y: 320, angle: -7 },
  { x: -175, y: -250, angle: -6 },
  { x: 175, y: -280, angle: 9 },
  { x: 0, y: 30, angle: -2 },
];
/**
 * Shots land half a second apart, the last from 2.4 to 2.9. The 5 in both clips has to equal the
 * number of snapshots.
 */
const album: SkeletonRecipe = {
  parts: snapshots.map((shot, index) => part(`shot${index}`, shot, spots[index])),
  animations: {
    animation1: clip(
      3.2,
      ...pieces(5, (index) =>
        during(
          0.4 + index * 0.5,
          0.9 + index * 0.5,
          come(`shot${index}`, { scale: 1.8, angle: 20, opacity: 0 }, "quadOut"),
        ),
      ),
    ),
    idle: clip(4, ...pieces(5, (index) => swing(`shot${index}`, index % 2 ? 1.5 : -1.5))),
  },
};

/**
 * The streak leans just as it falls: 32 across for 112 down is the same slope as the 120 across
 * and 420 down in rain.
 */
const drop = picture(40, 120, stroke("M36 4L4 116", "#cfe6ff", 4, { opacity: 0.6 }));
/**
 * Shared by the parts and their moves, so that every drop has both.
 */
const drops = 48;
/** Each drop falls several times, and is invisible on its way back up. */
const rain = (seconds: number): Move[] =>
  pieces(drops, (index) => {
    // Rounded to a whole number, so that the last fall is complete when the clip repeats. In 2
    // seconds the drops fall 4, 5 or 6 times, depending on index % 3, which keeps them out of
    // step.
    const falls = Math.round(seconds * (2 + (index % 3) / 2));
    // Builds a sawtooth: with 4 falls a drop goes from start to end between 0 and 0.24975, and is
    // back at the start at 0.25. Without the 0.999 the end of one fall and the start of the next
    // would share the same time.
    const saw = (from: number, to: number) =>
      pieces(falls, (fall): [number, number][] => [
        [fall / falls, from],
        [(fall + 0.999) / falls, to],
      ]).flat();
    return keys(`drop${index}`, { x: saw(60, -60), y: saw(210, -210) });
  });
/** Lights up the sky too. */
const lightning = (bolt: string): Move[] => [
  keys(bolt, {
    opacity: [
      [0, 0],
      [0.1, 255],
      [0.2, 60],
      [0.3, 255],
      [1, 0],
    ],
  }),
  keys("flash", {
    opacity: [
      [0, 0],
      [0.1, 90],
      [0.2, 10],
      [0.3, 70],
      [1, 0],
    ],
  }),
];
/**
 * The sizes belong to a child part of each cloud. The outer part bobs while the child slides in,
 * so the two moves don't touch the same part.
 */
const stormClouds = [
  { x: -250, y: 600, size: 2 },
  { x: 230, y: 640, size: 2.2 },
  { x: -30, y: 560, size: 1.9 },
  { x: -350, y: 500, size: 1.5 },
  { x: 330, y: 510, size: 1.6 },
].map((place, index) => ({ ...place, name: `cloud${index}` }));
/**
 * Runs in both clips, which last 2 s like the rain. Both bolts also drive "flash", so their
 * windows must not overlap: one ends at 0.8, the other begins at 1.2.
 */
const gale = [
  during(0.1, 0.8, ...lightning("boltL")),
  during(1.2, 1.9, ...lightning("boltR")),
  ...stormClouds.map(({ name }, index) => bob(name, index % 2 ? 12 : -12)),
  ...rain(2),
];
const white = picture(16, 16, box(0, 0, 16, 16, 0, { fill: "#dfe8ff" }));
/**
 * Multiplying by 0.618 and keeping the fraction scatters the drops across -390 to 390 without
 * visible columns: drop 1 is at about 92, drop 2 at about -206. Their heights climb in steps of 30
 * from -705 to 705. The clouds slide in from offsets of four times their x, so the outer ones
 * travel furthest.
 */
const tempest: SkeletonRecipe = {
  parts: [
    part("sky", storm.sky, { y: 530, scaleX: 48, scaleY: 5.2 }),
    part("boltL", storm.bolt, { x: -285, y: 330 }),
    part("boltR", storm.bolt, { x: 290, y: 320, scaleX: -1 }),
    ...stormClouds.map(({ name, x, y, size }) =>
      part(name, null, { x, y }, part(`${name}Body`, storm.cloud, { scaleX: size, scaleY: size })),
    ),
    part("street", storm.street, { y: -575, scaleX: 2, scaleY: 2.76 }),
    part("town", storm.town, { y: 127 }),
    ...pieces(drops, (index) =>
      part(`drop${index}`, drop, { x: 780 * ((index * 0.618) % 1) - 390, y: 30 * index - 705 }),
    ),
    part("flash", white, { scaleX: 48, scaleY: 130 }),
  ],
  animations: {
    animation1: clip(
      2,
      ...stormClouds.map(({ name, x }) => during(0, 1, come(`${name}Body`, { x: 4 * x }, "sineOut"))),
      ...gale,
    ),
    idle: clip(2, ...gale),
  },
};

const mourners = ["granny", "baker", "child"];
/**
 * Neighbours sway in opposite directions. Two swings in 3.8 s and one in 1.9 s give the same
 * tempo, so the sobbing doesn't change pace between the clips.
 */
const sobbing = (times: number) => mourners.map((name, index) => swing(`${name}Head`, index % 2 ? 5 : -5, times));
/**
 * The mourners fade in one by one, 0.4 s apart. The child is fully there at 2.2, the moment the
 * heart pops up.
 */
const mourning: SkeletonRecipe = {
  parts: [
    scene(
      aftermath,
      greyCloud,
      actor("granny", granny, { x: -200, y: -300, size: 2.4, mood: "sad", left: "chest", right: "chest" }),
      actor("baker", baker, { x: 0, y: -320, size: 2.7, mood: "weeping", left: "hip" }),
      actor("child", girl, { x: 196, y: -300, size: 2.1, mood: "weeping", left: "up", right: "up" }),
      part("heart", icon("broken-heart", 100), { y: 90 }),
    ),
    bubbleAt("frame", 0, -380),
  ],
  animations: {
    animation1: clip(
      3.8,
      approach,
      ...mourners.map((name, index) => during(0.8 + index * 0.4, 1.4 + index * 0.4, fadeIn(`${name}Place`))),
      during(2.2, 2.7, pop("heart")),
      ...sobbing(2),
    ),
    idle: clip(1.9, ...drifting, ...sobbing(1), bob("heart", 10)),
  },
};

const sparkle = icon("sparkles", 90);
/**
 * The anchor near the lower left corner makes the hammer swing around that end instead of its
 * middle. It has its own name, so it can pop up and swing while the hero holds it.
 */
const hammer = part("hammer", icon("hammer", 130, { flip: true }), { anchor: [0.2, 0.15] });
/**
 * The sprout comes first, then the hero hops from 1.2 to 2; the hammer and sparkles appear during
 * that hop. In "idle" the sparkles pulse with opposite signs, so one grows as the other shrinks.
 */
const resolve: SkeletonRecipe = {
  parts: [
    scene(
      dawn,
      whiteCloud,
      actor("hero", boy, { x: 0, y: -345, size: 3.6, left: "hip", right: "up", holdsRight: hammer, mood: "shouting" }),
      part("sprout", icon("seedling", 100), { x: -190, y: -320, anchor: [0.5, 0] }),
      part("sparkleL", sparkle, { x: -170, y: 200 }),
      part("sparkleR", sparkle, { x: 190, y: 240 }),
    ),
    bubbleAt("frame", 0, -380),
  ],
  animations: {
    animation1: clip(
      3.2,
      approach,
      during(0.6, 1.2, pop("sprout")),
      during(1.2, 2, hop("hero", 60)),
      during(1.6, 2.1, pop("hammer"), pop("sparkleL"), pop("sparkleR")),
    ),
    idle: clip(
      1.6,
      ...drifting,
      breathe("heroUpper"),
      swing("hammer", 12),
      pulse("sparkleL", 0.2),
      pulse("sparkleR", -0.2),
    ),
  },
};

/**
 * The gradient ends fully transparent, so the disc shows no hard rim when it is enlarged.
 */
const burst = picture(256, 256, circle(128, 128, 128, { fill: outwards("#ffffffff", "#fff3b0aa", "#fff3b000") }));
/**
 * Grows the glow from 128 to 1280 across while it fades from 230 to 0. The part is hidden at rest,
 * so "show" is needed before the keys can have a visible effect.
 */
const light: SkeletonRecipe = {
  parts: [part("glow", burst, { y: 60, hidden: true })],
  animations: {
    animation1: clip(
      0.8,
      show("glow"),
      keys("glow", {
        scale: [
          [0, 0.5],
          [1, 5, "quadOut"],
        ],
        opacity: [
          [0, 230],
          [1, 0],
        ],
      }),
    ),
  },
};

export default {
  "spine/story/rc_dh01": graduation,
  "spine/story/rc_dh02": journey,
  "spine/story/rc_dh03": photo,
  "spine/story/rc_dh04": album,
  "spine/story/rc_dh05": tempest,
  "spine/story/rc_dh06": mourning,
  "spine/story/rc_dh07": resolve,
  "spine/story/rc_glow01": light,
} satisfies Skeletons;
