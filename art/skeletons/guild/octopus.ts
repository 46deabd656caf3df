/*
 * Assembles the octopus out of a body and six jointed arms, with five clips from rising out of the
 * water to lying beaten under a white flag. Arms are chains of nested parts, so turning one joint
 * carries all the thinner ones with it. The clips mix waves over the joints with moves of whole
 * arms, which works because those act on different parts. The last two clips share the slump and
 * droop values, so the second picks up where the first ends.
 */
import { box, circle, ellipse, icon, picture } from "../../draw/index.ts";
import { darkSkin, eyes, hat, head, mouths, skin } from "../../guild/octopus.ts";
import {
  bob,
  breathe,
  clip,
  come,
  during,
  fadeOut,
  flip,
  go,
  hide,
  keys,
  type Move,
  type PartRecipe,
  part,
  pieces,
  pulse,
  type Skeletons,
  show,
  spin,
  swing,
  toss,
} from "../../rig/index.ts";

/**
 * The number of bubbles follows the width: 96 gives round(4) - 1 = 3, at 22, 45 and 68, and 216
 * gives 8. Odd ones sit 4 lower for an uneven edge.
 */
const foam = (width: number) =>
  picture(
    width,
    36,
    ellipse(width / 2, 20, width / 2, 15, { fill: "#bff1ff", opacity: 0.6 }) +
      pieces(Math.round(width / 24) - 1, (index) =>
        circle(22 + index * 23, 15 + (index % 2) * 4, 13, { fill: "#fff" }),
      ).join(""),
  );

/**
 * Each joint's radius shrinks by 2.7 from 25, so the seventh has 8.8. Ten joints would leave 0.7,
 * and an eleventh would go below zero.
 */
const joints = 7;
const jointLength = 23;

/** Where each arm leaves the water, how it leans, and how far each joint curls. */
const arms = [
  { x: -128, y: 30, angle: 24, curl: -9, colour: darkSkin },
  { x: 128, y: 30, angle: -24, curl: 9, colour: darkSkin },
  { x: -176, y: -6, angle: 26, curl: -13, colour: skin },
  { x: 176, y: -6, angle: -26, curl: 13, colour: skin },
  { x: -96, y: -26, angle: -4, curl: 20, colour: "#e46ad2", size: 0.72 },
  { x: 96, y: -26, angle: 4, curl: -20, colour: "#e46ad2", size: 0.72 },
];

/** A joint of an arm with all the thinner ones beyond it. */
function joint(arm: number, index: number): PartRecipe {
  const { curl, colour, angle } = arms[arm]!;
  const radius = 25 - index * 2.7;
  const [width, height] = [radius * 2, radius * 2 + jointLength];
  // The sign of the curl picks the side of the sucker, so that mirrored arms get mirrored suckers.
  const sucker = circle(radius * (1 + 0.42 * Math.sign(curl)), radius + 10, radius * 0.36, { fill: "#ffe0f4" });
  const look = picture(width, height, box(0, 0, width, height, radius, { fill: colour }) + sucker);
  // Angles add up along the chain, since each joint hangs in the one before. With a curl of 20,
  // joint 1 turns 11 degrees and joint 6 turns 66, which makes 231 in all and rolls up the tip.
  const at = index === 0 ? { angle } : { y: jointLength, angle: curl * index * 0.55 };
  // Builds the rest of the arm by calling itself, and stops at the last joint.
  const beyond = index + 1 < joints ? [joint(arm, index + 1)] : [];
  // The thinner joint lies behind this one, so that the suckers stay in sight.
  return part(
    `arm${arm}_${index}`,
    null,
    at,
    ...beyond,
    part(`skin${arm}_${index}`, look, { anchor: [0.5, radius / height] }),
  );
}

/**
 * The root holds place and size, and the arm inside it is what clips scale and turn. The foam sits
 * beside the arm, so it stays on the water when the arm sinks or grows.
 */
const armPart = (arm: number) => {
  const { x, y, size = 1 } = arms[arm]!;
  return part(
    `root${arm}`,
    null,
    { x, y, scaleX: size, scaleY: size },
    part(`arm${arm}`, null, {}, joint(arm, 0)),
    part(`foam${arm}`, foam(96), { y: -16 }),
  );
};

/**
 * Gives one move for each of the 6 * 7 = 42 joints. The arm and index let a wave start later along
 * the arm and differ between arms.
 */
const everyJoint = (move: (name: string, arm: number, index: number) => Move) =>
  arms.flatMap((_, arm) => pieces(joints, (index) => move(`arm${arm}_${index}`, arm, index)));

/** A wave that runs along every arm. */
const writhe = (degrees: number, times = 1) =>
  everyJoint((name, arm, index) =>
    keys(name, {
      angle: pieces(12 * times + 1, (step) => [
        step / (12 * times),
        degrees * Math.sin((step / 6) * Math.PI + arm * 1.9 - index * 0.7),
      ]),
    }),
  );

/** The arms sink outwards, or with `isDown` lie there already. */
const droop = (isDown: boolean) =>
  arms.map(({ x }, arm) => {
    // The side is read from x, so that left and right arms fall away from the body.
    const angle = x < 0 ? 52 : -52;
    return keys(`arm${arm}`, {
      angle: [
        [0, isDown ? angle : 0],
        [1, angle, "bounceOut"],
      ],
      scale: [
        [0, isDown ? 0.55 : 1],
        [1, 0.55],
      ],
    });
  });

/**
 * Shared by the clip that falls into this pose and the one that holds it; separate values would
 * make the body jump between them.
 */
const slump = { y: -8, angle: -9, scale: 0.86 };
const drop = picture(20, 20, circle(10, 10, 9, { fill: "#e4f9ff" }));
/**
 * Ten drops fan out evenly, from -4.5 * 44 = -198 to 198, with heights going round 130, 180 and
 * 230. The clips need drop parts with these same ten names.
 */
const splash = pieces(10, (index) => [
  toss(`drop${index}`, (index - 4.5) * 44, 130 + (index % 3) * 50),
  fadeOut(`drop${index}`),
]).flat();
/**
 * Squashes the eyes to a tenth of their height and back, without changing their picture.
 */
const blink = keys("eyes", {
  scaleY: [
    [0, 1],
    [0.5, 0.1],
    [1, 1],
  ],
});

/**
 * Later parts are drawn in front, so arms 0 to 3 lie behind the body and the small arms 4 and 5
 * before it. These lists must cover each entry of `arms` once, because the clips move them all.
 */
export default {
  "spine/guildOctopus/octopus": {
    parts: [
      part("shadow", picture(460, 110, ellipse(230, 55, 228, 53, { fill: "#0b2a45", opacity: 0.25 })), { y: -8 }),
      ...[0, 1, 2, 3].map(armPart),
      part(
        "body",
        null,
        {},
        part("head", head, { anchor: [0.5, 0] }),
        part("eyes", eyes.open, { y: 108 }),
        part("mouth", mouths.grin, { y: 46 }),
        part("hat", hat, { x: 8, y: 212, angle: -7 }),
      ),
      part("foam", foam(216)),
      ...[4, 5].map(armPart),
      part("stars", icon("dizzy", 84), { x: -70, y: 210, hidden: true }),
      part("flag", icon("white-flag", 110), { x: 170, y: 24, anchor: [0.15, 0.05], hidden: true }),
      ...pieces(10, (index) => part(`drop${index}`, drop, { hidden: true })),
    ],
    animations: {
      animation1: clip(
        1.4,
        ...arms.map((_, arm) => during(arm * 0.06, 0.45 + arm * 0.06, come(`arm${arm}`, { scale: 0 }))),
        during(0.3, 0.8, come("body", { scale: 0 })),
        during(0.3, 1.1, ...splash),
        during(0.6, 1.4, flip("mouth", mouths.howl, mouths.howl, mouths.grin), bob("hat", 26)),
        ...writhe(11, 2),
      ),
      animation2: clip(
        3,
        breathe("body", 0.045, 2),
        swing("body", 2.5),
        swing("hat", 3),
        during(2.2, 2.45, blink),
        pulse("foam", 0.06, 2),
        ...writhe(8),
      ),
      animation3: clip(
        0.6,
        flip("eyes", eyes.shut),
        flip("mouth", mouths.howl),
        swing("body", 8, 2),
        breathe("body", -0.14),
        bob("hat", 44),
        ...writhe(17, 2),
      ),
      animation4: clip(
        1.4,
        flip("eyes", eyes.shut, eyes.crossed),
        flip("mouth", mouths.howl, mouths.limp),
        during(0, 0.6, swing("head", 6, 4), ...writhe(18, 2)),
        during(0.6, 1.4, go("body", slump, "bounceOut"), ...droop(false), ...splash),
        during(0.1, 0.9, toss("hat", 150, 120, 160, -1), fadeOut("hat")),
        during(1, 1.4, come("flag", { scale: 0 })),
      ),
      animation5: clip(
        3,
        flip("eyes", eyes.crossed),
        flip("mouth", mouths.limp),
        hide("hat"),
        show("stars", "flag"),
        keys("body", { y: [[0, slump.y]], angle: [[0, slump.angle]], scale: [[0, slump.scale]] }),
        spin("stars"),
        swing("flag", 10, 2),
        ...droop(true),
        ...writhe(2),
      ),
    },
  },
} satisfies Skeletons;
