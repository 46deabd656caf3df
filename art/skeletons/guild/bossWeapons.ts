/*
 * Builds recipes for the guild boss fight: a cannon, its shells in flight, a second shell, the
 * hits, a fire, a dropped item and an upgrade burst. Pictures are drawn once as constants and
 * shared, small functions turn them into moves and clips, and the exported table joins those clips
 * to their parts. Moves find parts by name, so a name must match in both places. Flight paths are
 * worked out from the shared places when the module loads.
 */
import { places } from "../../../src/guild/boss/places.ts";
import { across, box, circle, down, ellipse, icon, type Picture, path, picture, starPath } from "../../draw/index.ts";
import { bossItems, glow } from "../../guild/bossThings.ts";
import {
  bob,
  breathe,
  clip,
  come,
  during,
  fadeOut,
  flip,
  go,
  keys,
  type Move,
  part,
  pieces,
  pop,
  pulse,
  type SkeletonRecipe,
  type Skeletons,
  spin,
  swing,
} from "../../rig/index.ts";

const barrel = (dark: string, light: string) =>
  picture(
    76,
    112,
    [
      path("M15 16H61L70 80A32 30 0 0 1 6 80Z", { fill: across(dark, light, dark) }),
      box(7, 62, 62, 10, 4, { fill: "#ffc53d" }),
      box(8, 8, 60, 20, 10, { fill: across("#d0821a", "#ffe27a", "#d0821a") }),
      ellipse(38, 12, 25, 9, { fill: "#1c1f2e", stroke: "#ffc53d", strokeWidth: 4 }),
    ].join(""),
  );
const barrels = [barrel("#2e3342", "#8a93ab"), barrel("#7a1f9c", "#f58ae0")];

/**
 * Six planks of 27 starting at 4 end at 4 + 6 * 27 = 166, which just fits the raft's width of 170.
 */
const plank = (index: number) =>
  box(4 + index * 27, 4, 27, 48, 11, { fill: down("#e0ab68", "#b0722f"), stroke: "#7a4a1c", strokeWidth: 2 });
const raft = picture(170, 64, ellipse(85, 46, 85, 17, { fill: "#fff", opacity: 0.6 }) + pieces(6, plank).join(""));
const wheel = picture(
  20,
  52,
  box(1, 1, 18, 50, 8, { fill: down("#9a5f28", "#5f3512"), stroke: "#ffc53d", strokeWidth: 2 }),
);
const puff = picture(48, 48, circle(24, 24, 23, { fill: "#f4f4f8" }));
const spark = picture(32, 32, path(starPath(16, 16, 16, 4, 0.4), { fill: "#fff3a0" }));
const blast = icon("collision", 150);

/** Firing, idling and reloading; the second look is for a doubled shot. */
function cannonClips(look: 1 | 2) {
  // Each clip sets its own barrel, because one skeleton serves both looks and either may have
  // played before. Look 2 takes barrels[1] and adds the aura.
  const dress = [flip("barrel", barrels[look - 1]!), ...(look === 2 ? [pulse("aura", 0.2)] : [])];
  // Key times are fractions of the clip, so in the half-second shot the barrel is furthest back
  // after 0.1 seconds and spends the rest returning.
  const recoil = keys("barrel", {
    y: [
      [0, 0],
      [0.2, -18, "quadOut"],
      [1, 0, "backOut"],
    ],
  });
  return {
    [`cannon${look}_1`]: clip(0.5, ...dress, recoil, bob("raft", -6), during(0, 0.3, pop("flash"), fadeOut("flash"))),
    [`cannon${look}_2`]: clip(2, ...dress, bob("raft", 4), swing("raft", 2)),
    [`cannon${look}_3`]: clip(0.6, ...dress, breathe("barrel", -0.16, 2), swing("barrel", 7)),
  };
}

/** Flies in an arc between two points. */
const lob = (from: { x: number; y: number }, to: { x: number; y: number }) =>
  keys("shell", {
    x: [
      [0, from.x],
      [1, to.x],
    ],
    y: [
      [0, from.y],
      [0.65, to.y + 90, "quadOut"],
      [1, to.y, "quadIn"],
    ],
    scale: [
      [0, 0.4],
      [0.5, 0.85],
      [1, 0.6],
    ],
  });

/**
 * One clip for each pair of shell and attack point, with both counted from 1 in the name: the time
 * bomb at the first point is cannon3_1. Reordering either list changes what a name plays.
 */
const shots = [bossItems.bomb, bossItems.fireBomb, bossItems.timeBomb].flatMap((shell, kind) =>
  places.attackPoints.map(({ x, y }, point) => {
    // The flight is measured from the cannon, so the cannon's place is taken off the target. It
    // starts 100 above that origin, near the muzzle.
    const flight = lob({ x: 0, y: 100 }, { x: x - places.cannon.x, y: y - places.cannon.y });
    return [`cannon${kind + 1}_${point + 1}`, clip(0.55, flip("shell", shell), flight, spin("shell", -1))] as const;
  }),
);

/**
 * The parts and the moves both count up to this, so that every bit that is moved also exists.
 */
const bits = 8;
const bitParts = (look: Picture) => pieces(bits, (index) => part(`bit${index}`, look));

function scatter(look: Picture, distance: number): Move[] {
  return pieces(bits, (index) => {
    // Spreads the bits evenly round a circle. Of eight bits, index 2 gets a quarter turn, so at
    // distance 110 it flies to about x 0, y 110.
    const turn = (index / bits) * 2 * Math.PI;
    const way = { x: Math.cos(turn) * distance, y: Math.sin(turn) * distance, scale: 0.4, opacity: 0 };
    // The flip gives the bit its picture for this clip, as the three hits share one set of parts
    // but scatter different things.
    return [flip(`bit${index}`, look), go(`bit${index}`, way, "quadOut")];
  }).flat();
}

/**
 * The core pops up in the first 0.2 seconds, holds briefly and fades from 0.25 to the end, while
 * the bits fly for the whole clip.
 */
const hit = (core: Picture, bit: Picture, distance: number) =>
  clip(
    0.45,
    flip("core", core),
    during(0, 0.2, pop("core")),
    during(0.25, 0.45, fadeOut("core")),
    fadeOut("light"),
    ...scatter(bit, distance),
  );

/**
 * The middle flame comes last so that it is drawn in front, and its x of 0 also picks the larger
 * size. Their index gives each flame its own pace: the first breathes twice and sways four times,
 * the last the other way round.
 */
const flames = [-26, 26, 0];
const fire: SkeletonRecipe = {
  parts: [
    part("light", glow(150, "#ffb02e")),
    ...flames.map((x, index) => part(`flame${index}`, icon("fire", x ? 52 : 80), { x, y: -32, anchor: [0.5, 0] })),
  ],
  animations: {
    burn: clip(
      1.2,
      pulse("light", 0.2, 2),
      ...flames.flatMap((_, index) => [breathe(`flame${index}`, 0.2, index + 2), swing(`flame${index}`, 6, 4 - index)]),
    ),
  },
};

/**
 * The second shell has its origin at helperTarget, so it starts at the difference between the two
 * places and lands on 0, 0.
 */
const { helper, helperTarget } = places;

export default {
  "spine/guildOctopus/cannon": {
    parts: [
      part("aura", glow(200, "#ff9df0"), { y: 50, hidden: true }),
      part(
        "raft",
        raft,
        {},
        part("left", wheel, { x: -42, y: 20 }),
        part("right", wheel, { x: 42, y: 20 }),
        part("barrel", barrels[0]!, { y: 22, anchor: [0.5, 0.25] }),
      ),
      part("flash", icon("collision", 100), { y: 120, hidden: true }),
    ],
    animations: { ...cannonClips(1), ...cannonClips(2) },
  },
  "spine/guildOctopus/bullet": { parts: [part("shell", bossItems.bomb)], animations: Object.fromEntries(shots) },
  "spine/guildOctopus/otherBullet": {
    parts: [part("shell", bossItems.bomb)],
    animations: {
      animation: clip(
        0.5,
        lob({ x: helper.x - helperTarget.x, y: helper.y - helperTarget.y }, { x: 0, y: 0 }),
        spin("shell", -1),
      ),
    },
  },
  "spine/guildOctopus/hit": {
    parts: [part("light", glow(260, "#fff3a0")), ...bitParts(puff), part("core", blast)],
    animations: {
      hit_1: hit(blast, puff, 110),
      hit_2: hit(icon("fire", 150), icon("fire", 48), 110),
      hit_3: hit(icon("collision", 220), icon("star", 48), 170),
    },
  },
  "spine/guildOctopus/fire": fire,
  "spine/guildOctopus/drop": {
    parts: [part("light", glow(130, "#ffffff"), { y: -14, scaleY: 0.5 }), part("images/item", null)],
    animations: { drop: clip(0.5, come("images/item", { y: 220 }, "bounceOut"), pop("light"), fadeOut("light")) },
  },
  "spine/guildOctopus/upgrade": {
    parts: [part("light", glow(150, "#fff3a0")), ...bitParts(spark)],
    animations: { animation1: clip(0.6, pop("light"), fadeOut("light"), ...scatter(spark, 70)) },
  },
} satisfies Skeletons;
