/*
 * Holds the recipes of the guild balloon race: ripples, leaping fish and an own marker for the
 * race, then base, ribbon, arrows and emblem for the result. Small helpers draw rings and glows or
 * build a whole leap from a drawing, and the table at the end gives each recipe its path. The
 * result pieces mostly come with clips to open, loop and close, which are separate, so the code
 * that plays them has to choose the order.
 */
import {
  at,
  banner,
  beams,
  box,
  circle,
  colours,
  down,
  ellipse,
  outwards,
  path,
  picture,
  rimmed,
  standing,
} from "../../draw/index.ts";
import { emblems, gold } from "../../guild/race.ts";
import { dolphin, fish } from "../../pets/swimmers.ts";
import {
  bob,
  clip,
  come,
  during,
  fadeIn,
  fadeOut,
  go,
  keys,
  part,
  pop,
  pulse,
  type SkeletonRecipe,
  type Skeletons,
  spin,
  swing,
  toss,
  vanish,
} from "../../rig/index.ts";

const folder = "spine/miniGames/balloonGuild";

/**
 * The radii stop 4 short of the edge to leave room for half the stroke, 2.5, which would otherwise
 * be cut off.
 */
const ring = (width: number, height: number) =>
  picture(
    width,
    height,
    ellipse(width / 2, height / 2, width / 2 - 4, height / 2 - 4, { fill: "none", stroke: "#ffffff", strokeWidth: 5 }),
  );

/** Appears, widens and fades. */
const ripple = (name: string, from: number) =>
  keys(name, {
    scale: [
      [0, from],
      [1, 1.1, "sineOut"],
    ],
    opacity: [
      [0, 0],
      [0.25, 190],
      [1, 0],
    ],
  });

/**
 * The toss carries the fish 90 sideways, from x -45 to 45, so it comes out of one ring and goes
 * down in the other. The second ripple starts at 0.75 seconds, just before the fish begins to fade
 * at 0.85 * 0.9 = 0.765. Moving a ring means changing the throw as well.
 */
const leaping = (drawing: string): SkeletonRecipe => ({
  parts: [
    part("rise", ring(80, 34), { x: -45, y: -30, hidden: true }),
    part("dive", ring(80, 34), { x: 45, y: -30, hidden: true }),
    part("fish", picture(72, 72, at(36, 36, 0.36, drawing)), { x: -45, y: -20, hidden: true }),
  ],
  animations: {
    animation: clip(
      1.5,
      during(0, 0.8, ripple("rise", 0.2)),
      during(
        0,
        0.9,
        toss("fish", 90, 70, 0, -0.2),
        keys("fish", {
          opacity: [
            [0, 0],
            [0.15, 255],
            [0.85, 255],
            [1, 0],
          ],
        }),
      ),
      during(0.75, 1.5, ripple("dive", 0.2)),
    ),
  },
});

/**
 * The last two digits of each colour are its opacity, which falls to 00 at the rim, so the circle
 * has no visible edge.
 */
const glow = (side: number) =>
  picture(side, side, circle(side / 2, side / 2, side / 2, { fill: outwards("#fff3a0ff", "#ffe45cb0", "#ffe45c00") }));

const pointer = picture(
  48,
  44,
  path("M15 5H33V18H43L24 39L5 18H15Z", rimmed(down("#8ce86f", colours.green), 5, "#ffffff")),
);

const own: SkeletonRecipe = {
  parts: [part("glow", glow(190)), part("arrow", pointer, { y: 104 })],
  animations: { animation: clip(1.2, pulse("glow", 0.12), bob("arrow", 12)) },
};

/** A golden dish for the emblem, on a plinth that carries the grade's name. */
const stand = picture(
  440,
  200,
  standing(10, 74, 420, 126, { colour: colours.purple, radius: 40 }) +
    box(60, 36, 320, 54, 18, { fill: "#a85f10" }) +
    box(60, 30, 320, 50, 18, { fill: down("#ffd75e", "#e8921c") }) +
    ellipse(220, 34, 168, 30, rimmed(gold, 6, "#fff3c0")) +
    ellipse(220, 32, 120, 17, { fill: "#fff8dc", opacity: 0.7 }),
);

/**
 * The rays are a part inside the light, so they can spin while the light keeps its own scale and
 * fade. In the same way images/saiqu, which has no picture here, moves with the stand.
 */
const base: SkeletonRecipe = {
  parts: [
    part("light", null, { y: 110, scaleX: 1.9, scaleY: 1.9 }, part("rays", beams())),
    part("stand", stand, { y: -130 }, part("images/saiqu", null, { y: -28 })),
  ],
  animations: {
    dizuo_open: clip(0.4, pop("stand"), fadeIn("light")),
    dizuo_loop: clip(14, spin("rays", -1)),
    dizuo_close: clip(0.3, vanish("stand"), fadeOut("light")),
  },
};

const band = picture(420, 128, banner(420));

/**
 * images/mc1 hangs on the band without a picture of its own, so whatever is put there pops, pulses
 * and vanishes with the ribbon.
 */
const ribbon: SkeletonRecipe = {
  parts: [part("band", band, { y: -310 }, part("images/mc1", null, { y: 10 }))],
  animations: {
    mc_open: clip(0.4, pop("band")),
    mc_loop: clip(2, pulse("band", 0.03)),
    mc_close: clip(0.25, vanish("band")),
  },
};

const upArrow = picture(
  110,
  150,
  path("M55 8L102 68H76V142H34V68H8Z", rimmed(down("#c4f59a", colours.green), 7, "#ffffff")),
);
/**
 * These are the part names as well as the order: the first goes to x -260 and the second to 260.
 */
const sides = ["left", "right"];

/**
 * The arrows rise into place within 1.2 seconds, and the opening clip then holds them still for 2
 * more. Closing sends them on upwards, so they leave in the direction they point.
 */
const arrow: SkeletonRecipe = {
  parts: sides.map((side, index) => part(side, upArrow, { x: index ? 260 : -260, y: 110 })),
  animations: {
    jiantou_open: clip(3.2, ...sides.map((side) => during(0, 1.2, come(side, { y: -180, opacity: 0 })))),
    jiantou_close: clip(0.6, ...sides.map((side) => go(side, { y: 200, opacity: 0 }, "quadIn"))),
  },
};

/**
 * All emblems lie hidden on the same spot, and the clips are made per emblem, so that one skeleton
 * can show whichever is wanted.
 */
const emblem: SkeletonRecipe = {
  parts: [
    part(
      "emblems",
      null,
      { y: 110, scaleX: 1.8, scaleY: 1.8 },
      ...emblems.map((drawn, index) => part(`icon0${index + 1}`, drawn, { hidden: true })),
    ),
  ],
  animations: Object.fromEntries(
    emblems.flatMap((_, index) => {
      // Has to be built just as in the parts above, since the clips find the emblem by it. Index 0
      // gives icon01, with icon01_open, icon01_loop and icon01_close.
      const name = `icon0${index + 1}`;
      return [
        [`${name}_open`, clip(0.45, pop(name))],
        [`${name}_loop`, clip(1.6, bob(name, 8), swing(name, 3))],
        [`${name}_close`, clip(0.3, vanish(name))],
      ];
    }),
  ),
};

/**
 * The three fish differ only in their drawing; leaping gives them the same path and timing.
 */
export default {
  [`${folder}/guild_wave`]: {
    parts: [part("ring", ring(340, 190))],
    animations: { animation: clip(2.6, ripple("ring", 0.8)) },
  },
  [`${folder}/guild_fish1`]: leaping(dolphin),
  [`${folder}/guild_fish2`]: leaping(fish("#4fb4f5", "#ffd23d")),
  [`${folder}/guild_fish3`]: leaping(fish("#ff8a3c", "#ffffff")),
  [`${folder}/guild_own`]: own,
  [`${folder}/result_base`]: base,
  [`${folder}/result_ribbon`]: ribbon,
  [`${folder}/result_arrow`]: arrow,
  [`${folder}/result_emblem`]: emblem,
} satisfies Skeletons;
