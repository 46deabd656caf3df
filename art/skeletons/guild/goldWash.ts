/*
 * Makes three recipes for the gold wash: a shovel digging up a nugget, a flag that drops into the
 * ground, and the scenery round the map. Digging is worked out from a number of strokes, whose hit
 * times drive the shovel, the flying clods and the sound or other cue alike, so the three stay in
 * step. Flag and scenery are fixed clips over their own parts.
 */
import { at, circle, ellipse, icon, picture } from "../../draw/index.ts";
import { glint, mound, nugget, pennant, pole, shovel } from "../../guild/goldWash.ts";
import { camel } from "../../pets/beasts.ts";
import { sitting } from "../../pets/portrait.ts";
import { duck } from "../../pets/swimmers.ts";
import {
  bob,
  breathe,
  type ClipRecipe,
  chance,
  clip,
  come,
  during,
  fadeOut,
  go,
  keys,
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

/**
 * Other digging times, such as the 0.08 and 0.12 around a hit, are in seconds and must fit inside
 * one stroke, or the shovel's keys would fall out of order.
 */
const strokeSeconds = 0.42;
const clodsPerStroke = 4;
/**
 * The recipe lays out clods for this many strokes, 5 * 4 = 20. A longer dig would move clods that
 * have no part.
 */
const mostStrokes = 5;

const clod = picture(22, 22, circle(11, 11, 9, { fill: "#f6cf85", stroke: "#c99a55", strokeWidth: 3 }));
const sparkle = picture(44, 44, glint(22, 22, 21));

/** The shovel strikes `strokes` times, and then the gold comes up. */
function digging(strokes: number): ClipRecipe {
  const end = strokes * strokeSeconds;
  // Each hit falls in the middle of its stroke: three strokes last 1.26 seconds and hit at 0.21,
  // 0.63 and 1.05.
  const hits = pieces(strokes, (index) => (index + 0.5) * strokeSeconds);
  // Keys want fractions, so the times in seconds are divided by `end`, and the swings must run
  // inside during(0, end) to match the hits. The blade lifts just before a hit, and tips back just
  // after it.
  const swings = keys("shovel", {
    y: [
      [0, 0],
      ...hits.flatMap((time): [number, number][] => [
        [(time - 0.08) / end, 26],
        [time / end, -44],
      ]),
      [1, 10],
    ],
    angle: [
      [0, 0],
      ...hits.flatMap((time): [number, number][] => [
        [time / end, 8],
        [(time + 0.12) / end, -26],
      ]),
      [1, 0],
    ],
  });
  // A clod flies for 0.45 seconds, longer than a stroke of 0.42, so clods of two strokes can be in
  // the air together and each stroke needs its own.
  const clods = hits.flatMap((time, stroke) =>
    pieces(clodsPerStroke, (index) => {
      // Numbers run on across the strokes: stroke 2, index 1 is clod9. They stay below 20, so the
      // 50 added for the height never repeats a number used for the sideways throw.
      const number = stroke * clodsPerStroke + index;
      const name = `clod${number}`;
      return during(
        time,
        time + 0.45,
        toss(name, chance(number, -120, 120), chance(number + 50, 60, 130), 30),
        fadeOut(name),
      );
    }),
  );
  // Runs for 0.35 seconds once the last stroke is over; the clip lasts 0.25 seconds more, so that
  // the gold can be seen at rest.
  const finding = [pop("gold"), go("gold", { y: 60 }, "backOut"), pop("sparkle"), fadeOut("shovel")];
  return {
    ...clip(
      end + 0.6,
      during(0, end, swings, breathe("mound", -0.08, strokes)),
      ...clods,
      during(end, end + 0.35, ...finding),
    ),
    events: hits.map((time) => [time, "dig"]),
  };
}

const dig: SkeletonRecipe = {
  parts: [
    part("shovel", picture(64, 160, at(32, 154, 1, shovel)), { x: 10, y: 80, anchor: [0.5, 0], angle: -12 }),
    part("mound", picture(210, 120, at(105, 86, 1, mound)), { y: 10, anchor: [0.5, 0.28] }),
    ...pieces(mostStrokes * clodsPerStroke, (index) => part(`clod${index}`, clod, { y: 70, hidden: true })),
    part("gold", picture(110, 100, at(55, 50, 1.3, nugget)), { y: 60, hidden: true }),
    part("sparkle", sparkle, { x: 44, y: 160, hidden: true }),
  ],
  animations: { show2: digging(2), show3: digging(3), show4: digging(4), show5: digging(mostStrokes) },
};

/**
 * The dust starts at 0.14 seconds, the moment the pole lands. The cloth is a child of the pole, so
 * it falls and fades along with it. The second clip shows the pole itself and does not rely on the
 * first.
 */
const flag: SkeletonRecipe = {
  parts: [
    part("dust", picture(150, 50, ellipse(75, 25, 70, 20, { fill: "none", stroke: "#fff8e0", strokeWidth: 8 })), {
      hidden: true,
    }),
    part(
      "pole",
      picture(26, 150, at(13, 144, 1, pole)),
      { anchor: [0.5, 0.04] },
      part("cloth", picture(92, 72, at(4, 38, 1, pennant("#ff6b5c", "#b3281c"))), { x: 2, y: 96, anchor: [0, 0.5] }),
    ),
  ],
  animations: {
    animation: clip(
      0.6,
      during(0, 0.14, come("pole", { y: 260 }, "quadIn")),
      during(0.14, 0.6, pop("dust"), fadeOut("dust")),
    ),
    animation2: clip(1.2, show("pole"), swing("cloth", 7, 3), during(0.9, 1.2, fadeOut("pole"))),
  },
};

/** Seen from the middle of the map. */
const palms = [
  [-590, 720, 190],
  [-170, 740, 170],
  [-470, 830, 150],
  [560, -880, 180],
  [-620, -880, 160],
] as const;
const glints = [
  [-350, -930],
  [300, -884],
  [286, 784],
  [494, 806],
] as const;

/**
 * Neighbours move against each other by their index: clouds and palms start in opposite
 * directions, and glints take turns at three and four pulses, so the scene does not move as one.
 */
const scenery: SkeletonRecipe = {
  parts: [
    ...pieces(2, (index) => part(`cloud${index}`, icon("cloud", 150), { x: index * 560 - 330, y: 1060 - index * 30 })),
    ...palms.map(([x, y, size], index) => part(`palm${index}`, icon("palm-tree", size), { x, y, anchor: [0.5, 0.05] })),
    part("camel", picture(130, 130, at(58, 124, 0.64, sitting(camel))), { x: -100, y: 640, anchor: [0.45, 0.03] }),
    part("fire", icon("fire", 56), { x: 146, y: 690, anchor: [0.5, 0] }),
    part("duck", picture(64, 60, at(32, 30, 0.52, duck("#ffd84d"))), { x: 120, y: -900 }),
    ...glints.map(([x, y], index) => part(`glint${index}`, sparkle, { x, y })),
  ],
  animations: {
    idle: clip(
      6,
      ...pieces(2, (index) => bob(`cloud${index}`, index ? 8 : -8)),
      ...palms.map((_, index) => swing(`palm${index}`, index % 2 ? 2.5 : -2.5, 2)),
      ...glints.map((_, index) => pulse(`glint${index}`, -0.9, 3 + (index % 2))),
      breathe("camel", 0.03, 3),
      breathe("fire", 0.16, 12),
      bob("duck", 5, 4),
    ),
  },
};

export default {
  "spine/guild/goldWash/dig": dig,
  "spine/guild/goldWash/flag": flag,
  "spine/guild/goldWash/scenery": scenery,
} satisfies Skeletons;
