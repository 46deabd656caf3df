/*
 * Draws the benches, lamps, ponds and other things that stand about an island, as SVG strings
 * around a foot at 0, 0 with negative y going up. Parts are listed from back to front, because
 * later strings cover earlier ones. Functions that return several drawings give the looks in
 * order, from the plainest to the grandest, and callers rely on that order. Simpler things go
 * through `scene`, which joins its parts and passes them to `drawing`. The bounds are written by
 * hand and are not measured from the body, so a part that is moved or enlarged may need wider
 * bounds as well.
 */
import { across, box, circle, down, ellipse, path, place, shade, shadow, starPath, stroke } from "../draw/index.ts";
import { type Drawing, drawing, shifted, together } from "./drawing.ts";
import { put, type Thing } from "./ornaments.ts";

/** Seats of the bench at each of its looks, from its foot; y upwards. */
export const seats: Record<2 | 4 | 6, [x: number, y: number][]> = {
  2: [-30, 30].map((x) => [x, 12]),
  4: [-81, -27, 27, 81].map((x) => [x, 12]),
  6: [-54, 0, 54].flatMap((x): [number, number][] => [[x, 62]]).concat([-54, 0, 54].map((x) => [x, 12])),
};

/**
 * Builds from back to front: shadow, rear legs, two bars of the backrest, the seat, its front edge
 * and the short front legs. The larger benches reuse it, and the one for six sets two of these
 * behind each other, 50 apart.
 */
const oneBench = (width: number, colour: string): Drawing => {
  const half = width / 2;
  // Each bar fades from slightly lighter than its tone to slightly darker. A negative tone darkens
  // the bench's colour, as on the front edge below the seat.
  const bar = (y: number, height: number, tone: number) =>
    box(-half, y, width, height, 6, { fill: down(shade(colour, tone + 0.05), shade(colour, tone - 0.05)) });
  // There is more room on the right than on the left because the shadow is shifted 6 that way.
  return drawing(
    -half - 8,
    -66,
    half + 14,
    10,
    [
      shadow(6, 0, width + 14, 24),
      stroke(`M${-half + 12} 0V-56M${half - 12} 0V-56`, shade(colour, -0.24), 8),
      bar(-62, 13, 0.04),
      bar(-46, 13, 0),
      path(`M${-half + 4} -30H${half - 4}L${half + 2} -14H${-half - 2}Z`, {
        fill: shade(colour, 0.09),
        stroke: shade(colour, 0.09),
        strokeWidth: 6,
        strokeLinejoin: "round",
      }),
      bar(-13, 8, -0.12),
      stroke(`M${-half + 6} -5V2M${half - 6} -5V2`, shade(colour, -0.24), 8),
    ].join(""),
  );
};

/** The bench for two, four and six. */
export const bench = (colour: string, beside: Thing): Drawing[] => [
  oneBench(122, colour),
  together(oneBench(226, colour), drawing(106, -52, 150, 4, put(beside, 130, -22, 44))),
  together(
    shifted(oneBench(176, shade(colour, -0.04)), 0, -50),
    oneBench(176, colour),
    drawing(88, -70, 142, 4, put(beside, 116, -28, 54)),
  ),
];

/** A small house with two doors; each look is a little grander. */
export const toilet = (wall: string, roof: string): Drawing[] =>
  [0, 1, 2].map((look) => {
    // The looks are 124, 142 and 160 wide. The doors keep their size but move apart, as their
    // middles lie at half of `half`: 31 from the centre at first, 40 at the last look.
    const half = 62 + look * 9;
    const height = 84 + look * 8;
    // The top bound rises by 12 a look on top of the growing height, which leaves room for the
    // star over the roof. For the last look it is -190, while the star's middle is at -154. Plants
    // appear from the second look on, the star only on the third.
    return drawing(
      -half - 18,
      -height - 66 - look * 12,
      half + 24,
      20,
      [
        ellipse(8, 3, half * 1.2, 17, { fill: "#2b3a1e", opacity: 0.26 }),
        box(-half, -height, half * 2, height, 10, { fill: across(shade(wall, 0.05), shade(wall, -0.07)) }),
        box(-half, -22, half * 2, 22, 6, { fill: shade(roof, 0.14) }),
        ...[-1, 1].flatMap((side) => [
          box(side * half * 0.5 - 21, -66, 42, 66, 8, { fill: "#ffffff" }),
          box(side * half * 0.5 - 17, -62, 34, 62, 6, {
            fill: side < 0 ? down("#6ec5f2", "#4aa6dd") : down("#ff9dbd", "#f27aa2"),
          }),
          place(side < 0 ? "mens-room" : "womens-room", side * half * 0.5, -42, 25),
        ]),
        path(`M${-half - 12} ${-height + 6}L${-half + 18} ${-height - 42}H${half - 18}L${half + 12} ${-height + 6}Z`, {
          fill: down(shade(roof, 0.1), roof),
          stroke: roof,
          strokeWidth: 10,
          strokeLinejoin: "round",
        }),
        stroke(`M${-half - 10} ${-height + 9}H${half + 10}`, shade(roof, -0.14), 8),
        place("restroom", 0, -height - 20, 42),
        look > 0 ? place("potted-plant", -half - 4, -18, 40) + place("potted-plant", half + 6, -18, 40) : "",
        look > 1 ? path(starPath(0, -height - 54, 15), { fill: "#ffd23f", stroke: "#e89a1c", strokeWidth: 3 }) : "",
      ].join(""),
    );
  });

/**
 * A vending machine in three sizes; from the second look on, the first of the goods also stands on
 * its top, and the third look adds a star.
 */
export const machine = (colour: string, ...goods: Thing[]): Drawing[] =>
  [0, 1, 2].map((look) => {
    const half = 33 + look * 5;
    const height = 104 + look * 8;
    // Six cans in two rows of three, 17 apart across and 25 down. The goods repeat in turn, so two
    // kinds alternate as a, b, a over b, a, b. Can 4 of the smallest machine, 104 high, lands at x
    // 17 - 24 = -7 and y -104 + 34 + 25 = -45. Without any goods the index is NaN and an empty
    // string is put instead.
    const cans = Array.from({ length: 6 }, (_, index) =>
      put(goods[index % goods.length] ?? "", (index % 3) * 17 - 24, -height + 34 + Math.floor(index / 3) * 25, 19),
    );
    // The darker box comes first and the front, 3 higher and 3 narrower, covers most of it; what
    // still shows forms the right side and the lower edge.
    return drawing(
      -half - 10,
      -height - 26,
      half + 16,
      10,
      [
        shadow(6, 0, half * 2.4, 24),
        box(-half - 4, -height, half * 2 + 8, height + 2, 12, { fill: shade(colour, -0.18) }),
        box(-half - 4, -height - 3, half * 2 + 5, height, 12, { fill: down(shade(colour, 0.08), colour) }),
        box(-half + 3, -height + 18, 52, 54, 7, { fill: "#fff7e3" }),
        ...cans,
        box(half - 13, -height + 24, 10, 26, 4, { fill: "#ffffff" }),
        circle(half - 8, -height + 60, 4, { fill: "#ffd23f" }),
        box(-half + 5, -27, 46, 17, 5, { fill: "#3a3f52" }),
        stroke(`M${-half + 4} ${-height + 7}H${half - 8}`, "#ffffff", 6, { opacity: 0.55 }),
        look > 0 ? put(goods[0] ?? "", 0, -height - 4, 42) : "",
        look > 1 ? path(starPath(-half + 2, -height, 12), { fill: "#ffd23f", stroke: "#e89a1c", strokeWidth: 3 }) : "",
      ].join(""),
    );
  });

/** A figure on a base of stone, later of silver and gold. */
export const statue = (figure: Thing, stone: string, top = 92): Drawing[] =>
  [stone, shade(stone, 0.08), "#ffcf55"].map((colour, look) => {
    // The base is 92, 108 and 124 wide over the three looks, while the figure grows from `top` by
    // 8 a look.
    const half = 46 + look * 8;
    // The base is stacked from the ground up: two flat ellipses as a step, then the block, then
    // its lid at -38. The figure comes after the lid so that it stands on it. Its height depends
    // on `top`, and so does the upper bound, which lets taller figures fit without other changes.
    return drawing(
      -half - 10,
      -top - 38 - look * 10,
      half + 16,
      18,
      [
        ellipse(6, 5, half * 1.2, 17, { fill: "#2b3a1e", opacity: 0.26 }),
        ellipse(0, 0, half, 16, { fill: shade(colour, -0.16) }),
        ellipse(0, -6, half, 16, { fill: shade(colour, 0.06) }),
        box(-half * 0.66, -38, half * 1.32, 34, 9, { fill: across(shade(colour, 0.04), shade(colour, -0.12)) }),
        ellipse(0, -38, half * 0.66, 10, { fill: shade(colour, 0.1) }),
        put(figure, 0, -36 - top * 0.44 - look * 3, top + look * 8),
        look > 1 ? place("sparkles", half * 0.7, -top - 4, 34) : "",
      ].join(""),
    );
  });

/** A post whose head is `size` wide; the head's middle is 100 over the foot. */
export const lampPost = (colour: string, head: string): Drawing =>
  drawing(
    -26,
    -132,
    30,
    8,
    [
      shadow(4, 0, 40, 13),
      box(-11, -9, 22, 11, 5, { fill: shade(colour, -0.1) }),
      stroke("M0 -4V-80", colour, 8),
      stroke("M-2 -10V-78", "#ffffff", 2, { opacity: 0.4 }),
      head,
    ].join(""),
  );

/** The post as bought, then with flowers at its foot, then with a ribbon too. */
export function lampLooks(post: Drawing): Drawing[] {
  const flowers = ["#ff6f91", "#ffcf45", "#ffffff", "#ff8a5c"]
    .map((colour, index) => {
      // Centres the four flowers on the post, at -13.5, -4.5, 4.5 and 13.5.
      const x = index * 9 - 13.5;
      return circle(x, -3, 6.5, { fill: "#5fb445" }) + circle(x, -8, 4.5, { fill: colour });
    })
    .join("");
  // The copy keeps the post's bounds, so the flowers and the ribbon must fit inside them. The
  // flowers reach 20 to either side. The given post itself is left unchanged, as it is also the
  // first look.
  const grown = { ...post, body: post.body + flowers };
  return [post, grown, { ...grown, body: grown.body + place("ribbon", 0, -62, 30) }];
}

/** Anything else: a picture of things on the ground. */
export const scene = (left: number, top: number, right: number, bottom: number, ...parts: string[]): Drawing =>
  drawing(left, top, right, bottom, parts.join(""));

/**
 * A raised bed with plants in a row. They share the width less 44, about one plant's size, so that
 * the outer ones stay over the soil: with a width of 164, three plants stand at -60, 0 and 60.
 * `Math.max` avoids dividing by zero for a single plant, which then stands in the middle. Every
 * second plant is 8 lower, which loosens the row.
 */
export const bed = (width: number, ...plants: Thing[]): Drawing => {
  const half = width / 2;
  // Four ellipses make the bed: the shadow, the outer side of the rim, its upper face 5 higher,
  // and the soil, 9 smaller at either end so that the rim stays visible.
  return scene(
    -half - 6,
    -64,
    half + 12,
    22,
    ellipse(5, 6, half * 1.06, 17, { fill: "#2b3a1e", opacity: 0.26 }),
    ellipse(0, 2, half, 18, { fill: "#c7b195" }),
    ellipse(0, -3, half, 18, { fill: "#f0e2c8" }),
    ellipse(0, -4, half - 9, 13, { fill: "#8a5a36" }),
    ...plants.map((plant, index) =>
      put(
        plant,
        (index - (plants.length - 1) / 2) * ((width - 44) / Math.max(1, plants.length - 1)),
        -24 + (index % 2) * 8,
        44,
      ),
    ),
  );
};

/**
 * The ground shadow of canopies and single things, shifted to the right and down like the others
 * here. For a half width of 100 it reaches 105 to either side and is 48 high. It has to be the
 * first part of a scene, or it would darken what stands on it.
 */
const under = (half: number) => ellipse(8, 4, half * 1.05, half * 0.24, { fill: "#2b3a1e", opacity: 0.24 });

/** A pond with a stone rim and things in or on it. */
export const pond = (
  half: number,
  water: string,
  rim: string,
  ...things: [thing: Thing, x: number, y: number, size: number][]
) =>
  scene(
    -half - 4,
    -half * 0.5 - 50,
    half + 10,
    half * 0.46 + 8,
    ellipse(4, 6, half, half * 0.42, { fill: shade(rim, -0.2) }),
    ellipse(0, 0, half, half * 0.42, { fill: rim }),
    ellipse(0, 2, half - 15, half * 0.42 - 10, { fill: down(shade(water, -0.08), shade(water, 0.08)) }),
    stroke(`M${-half * 0.5} ${-half * 0.1}h${half * 0.3}M${half * 0.1} ${half * 0.16}h${half * 0.34}`, "#ffffff", 4, {
      opacity: 0.6,
    }),
    ...things.map(([thing, x, y, size]) => put(thing, x, y, size)),
  );

/** Posts under a cloth or a roof, with things in its shade. */
export const canopy = (half: number, cloth: string, wood: string, ...things: Thing[]) =>
  scene(
    -half - 12,
    -128,
    half + 16,
    24,
    under(half),
    stroke(`M${-half + 8} 0V-92M${half - 8} 0V-92`, wood, 9),
    ...things.map((thing, index) =>
      put(thing, (index - (things.length - 1) / 2) * ((half * 1.5) / things.length), -27, 54),
    ),
    path(`M${-half - 4} -84Q0 -100 ${half + 4} -84L${half - 16} -118Q0 -130 ${-half + 16} -118Z`, {
      fill: down(shade(cloth, 0.1), cloth),
      stroke: shade(cloth, 0.02),
      strokeWidth: 7,
      strokeLinejoin: "round",
    }),
    stroke(`M${-half * 0.5} -90L${-half * 0.4} -122M0 -92V-124M${half * 0.5} -90L${half * 0.4} -122`, "#ffffff", 7, {
      opacity: 0.5,
    }),
  );

/** One big thing on the ground, such as a fountain or a tree. */
export const single = (thing: Thing, size: number, ...beside: [thing: Thing, x: number, y: number, size: number][]) =>
  scene(
    -size * 0.6,
    -size - 14,
    size * 0.6 + 8,
    14,
    under(size * 0.42),
    put(thing, 0, -size * 0.46, size),
    ...beside.map(([one, x, y, small]) => put(one, x, y, small)),
  );

/** A court with lines. */
export const court = (half: number, fill: string, ...things: [thing: Thing, x: number, y: number, size: number][]) =>
  scene(
    -half - 12,
    -96,
    half + 16,
    48,
    path(`M${-half + 16} -38H${half - 16}L${half + 4} 40H${-half - 4}Z`, {
      fill,
      stroke: "#ffffff",
      strokeWidth: 6,
      strokeLinejoin: "round",
    }),
    stroke("M0 -36V38", "#ffffff", 4),
    ellipse(0, 1, 26, 13, { fill: "none", stroke: "#ffffff", strokeWidth: 4 }),
    ...things.map(([thing, x, y, size]) => put(thing, x, y, size)),
  );
