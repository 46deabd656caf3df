/*
 * Builds the people of the town: one plain, one in a halo with stars, and one with dust and
 * streaks of air. surrounded() makes all three from the same figure, skins and clips, and adds
 * parts behind and in front whose moves join every clip of the body. Thought bubbles are clips of
 * their own that touch only the "thought" part, so they can be laid over whatever the body does.
 */
import { at, box, circle, down, outwards, path, picture, place, shadow, starPath, stroke } from "../../draw/index.ts";
import {
  baker,
  blush,
  dress,
  expression,
  florist,
  granny,
  type Mood,
  singer,
  specialVisitors,
  student,
  surfer,
  walker,
} from "../../people/index.ts";
import {
  bob,
  breathe,
  type ClipRecipe,
  chance,
  clip,
  during,
  hide,
  hop,
  keys,
  type Move,
  type PartRecipe,
  part,
  pieces,
  type SkeletonRecipe,
  type Skeletons,
  show,
  spin,
  swing,
} from "../../rig/index.ts";

/** The looks of visitors; 11 to 14 are the special ones. */
const looks = { 1: surfer, 2: student, 3: florist, 4: baker, 5: granny, 6: singer, ...specialVisitors };

/**
 * Every skeleton here shares this one set of skins, and walker() gets skin 1 to build the figure.
 */
const skins = Object.fromEntries(Object.entries(looks).map(([name, look]) => [name, dress(look)]));

// --- Thoughts ---

const bubble =
  path("M22 46L29 60L36 46Z", { fill: "#8fb4cc" }) +
  box(3, 3, 52, 48, 18, { fill: "#8fb4cc" }) +
  box(3, 1, 52, 47, 18, { fill: down("#ffffff", "#eaf6fd") }) +
  path("M23 46L29 56L35 46Z", { fill: "#eaf6fd" });
/**
 * The bubble comes first in the string, so whatever is passed in is drawn on top of it.
 */
const thought = (...drawing: string[]) => picture(58, 62, bubble + drawing.join(""));
/** The bubble itself makes the face. */
const mood = (name: Mood, tint = "#fff3c4") =>
  thought(box(5, 3, 48, 43, 16, { fill: tint }), at(29, 22, 0.42, blush, expression(name, "#7a4a2c", "#7a4a2c")));
const sign = (name: string) => place(name, 29, 24, 36);
/**
 * The white line is wider and lies below, which leaves a rim of 2 on either side of the red one
 * and sets it off from the sign.
 */
const isClosed = stroke("M15 38L43 10", "#ffffff", 9) + stroke("M15 38L43 10", "#e8453c", 5);

/** In the order of the game's list. */
const thoughts = [
  mood("glad"),
  mood("angry", "#ffc9bd"),
  mood("surprised"),
  mood("shouting", "#ffb0a4"),
  thought(sign("toilet")),
  thought(sign("toilet"), isClosed),
  thought(sign("chair")),
  thought(sign("red-heart")),
];

/** To be played on top of what the person does: "think_1" shows a thought for 2 seconds, "keep_1" until it is ended. */
const thinking = thoughts.flatMap((shown, index): [string, ClipRecipe][] => {
  // The bubble grows in 0.3 seconds, stands until 2.2 and has shrunk away by 2.3. The single
  // picture key at 0 puts in the drawing for the whole clip, so one part serves all thoughts.
  const think = clip(
    2.3,
    keys("thought", { picture: [[0, shown]] }),
    during(
      0,
      0.3,
      keys("thought", {
        scale: [
          [0, 0],
          [1, 1, "backOut"],
        ],
      }),
    ),
    during(
      2.2,
      2.3,
      keys("thought", {
        scale: [
          [0, 1],
          [1, 0],
        ],
      }),
    ),
  );
  // Starts at scale 1 rather than 0, so when the clip repeats, the bubble swells to 1.2 once every
  // 3 seconds instead of vanishing and coming back.
  const keep = clip(
    3,
    keys("thought", { picture: [[0, shown]] }),
    during(
      0,
      0.5,
      keys("thought", {
        scale: [
          [0, 1],
          [0.5, 1.2, "sineInOut"],
          [1, 1, "sineInOut"],
        ],
      }),
    ),
  );
  // Names count from 1 and the list from 0, so the glad mood is think_1 and keep_1. A thought
  // inserted in the middle would shift the names of all that follow.
  return [
    [`think_${index + 1}`, think],
    [`keep_${index + 1}`, keep],
  ];
});

// --- Moves ---

const step = [
  during(0, 0.3, bob("legL", 8)),
  during(0.3, 0.6, bob("legR", 8)),
  swing("legL", -18),
  swing("legR", 18),
  bob("upper", 4, 2),
  swing("upper", 3),
];
/** A walker looks in the direction of the walk. */
const look = (part: string, x: number) => keys(part, { x: [[0, x]] });
/**
 * The two belong together: a clip seen from behind that used only one of them would show both
 * sides of the head or neither.
 */
const behind = [show("nape"), hide("head")];
/**
 * Flips only "figure". The shadow, the surroundings and the thought are parts beside it, so their
 * drawings keep their direction.
 */
const mirrored = keys("figure", { scaleX: [[0, -1]] });
/**
 * The left leg takes the angle as -16 and the right one as 16, so they spread apart while sitting.
 */
const bent = { scaleY: 0.6, angle: 16 };

/** A person with things behind and in front of them, which move whatever the person does. */
const surrounded = (back: PartRecipe[], front: PartRecipe[], ...always: Move[]): SkeletonRecipe => ({
  parts: [
    part("shadow", picture(50, 16, shadow(25, 8, 48, 15)), { y: 1 }),
    ...back,
    walker(skins[1]!),
    ...front,
    // As large as it is drawn when the person stands on an island.
    part("thought", thoughts[0]!, { y: 108, anchor: [0.5, 0], scaleX: 1.6, scaleY: 1.6, hidden: true }),
  ],
  skins,
  animations: {
    idle: clip(1.8, breathe("upper", 0.035), ...always),
    idle_back: clip(1.8, breathe("upper", 0.035), ...behind, ...always),
    /** Down the screen and to the left. */
    walk_front: clip(0.6, ...step, look("head", -5), ...always),
    walk_front_right: clip(0.6, ...step, look("head", -5), mirrored, ...always),
    /** Up the screen and to the right. */
    walk_back: clip(0.6, ...step, look("nape", 5), ...behind, ...always),
    walk_back_left: clip(0.6, ...step, look("nape", 5), ...behind, mirrored, ...always),
    sit: clip(
      2,
      breathe("upper", 0.03),
      keys("figure", { y: [[0, -8]] }),
      keys("legL", { scaleY: [[0, bent.scaleY]], angle: [[0, -bent.angle]] }),
      keys("legR", { scaleY: [[0, bent.scaleY]], angle: [[0, bent.angle]] }),
      ...always,
    ),
    cheer: clip(0.7, hop("figure", 26), swing("arms", 6, 2), show("arms"), hide("body"), ...always),
    ...Object.fromEntries(thinking),
  },
});

// --- Surroundings ---

const rays = pieces(8, (index) => {
  // Within this callback the name hides the imported at(). It gives a point on a circle of radius
  // 74 around (90, 90) as text for the path: angle 0 gives "164 90".
  const at = (angle: number) => [Math.cos(angle), Math.sin(angle)].map((share) => 90 + 74 * share).join(" ");
  // The middles lie an eighth of a turn apart and each ray is 0.32 radians wide. Spinning the halo
  // by 1 / 8 therefore puts each ray where the next one was, which holds only for eight rays.
  const middle = (index * Math.PI) / 4;
  return path(`M90 90L${at(middle - 0.16)}L${at(middle + 0.16)}Z`, { fill: "#fff3a0", opacity: 0.4 });
});
const halo = picture(
  180,
  180,
  circle(90, 90, 80, { fill: outwards("#fff6c4e6", "#ffe68a99", "#ffe68a00") }) + rays.join(""),
);
const star = picture(28, 28, path(starPath(14, 14, 13, 4, 0.3), { fill: "#fffbe0" }));
const stars = pieces(4, (index) => `star${index}`);
const twinkle = (name: string, index: number) => {
  // Odd stars start at full size and even ones at nothing, so they shine in turn. The first and
  // last values agree, which lets the clip loop.
  const shine = index % 2 ? [1, 0, 1] : [0, 1, 0];
  return keys(name, { scale: shine.map((size, at) => [at / 2, size, "sineInOut"]) });
};

const dust = picture(36, 36, circle(18, 18, 17, { fill: "#fff4d6", opacity: 0.8 }));
const puffs = pieces(3, (index) => `puff${index}`);
const gust = picture(14, 60, stroke("M7 7V53", "#ffffff", 7, { opacity: 0.75 }));
const gusts = pieces(3, (index) => `gust${index}`);
/**
 * Climbs once per clip; the jump back to 0 falls where the opacity is 0 and is not seen. The times
 * are shares of the clip, so a climb takes 0.6 seconds while walking and 2 while sitting.
 */
const rise = (name: string, height: number) =>
  keys(name, {
    y: [
      [0, 0],
      [1, height],
    ],
    opacity: [
      [0, 0],
      [0.4, 255],
      [1, 0],
    ],
  });

/**
 * The moves after the two lists of parts go into the eight body clips but not into the thoughts,
 * which would otherwise play them twice when laid on top. map() hands twinkle() the index as its
 * second argument. The list of x values for the stars has four entries and must keep up with their
 * count.
 */
export default {
  "spine/person": surrounded([], []),
  /** In a halo, with stars. */
  "spine/role/special": surrounded(
    [part("halo", halo, { y: 56 })],
    stars.map((name, index) => part(name, star, { x: [-44, 40, -34, 46][index], y: 18 + index * 26 })),
    // Turns by exactly one ray, so that the loop is seamless.
    spin("halo", 1 / 8),
    ...stars.map(twinkle),
  ),
  /** In a hurry. */
  "spine/role/speedUp": surrounded(
    puffs.map((name, index) => part(name, dust, { x: chance(index, -30, 30), y: 4 })),
    gusts.map((name, index) => part(name, gust, { x: index * 24 - 24, y: 20 + (index % 2) * 30 })),
    ...puffs.map((name, index) => rise(name, 20 + index * 8)),
    ...gusts.map((name) => rise(name, 46)),
  ),
} satisfies Skeletons;
