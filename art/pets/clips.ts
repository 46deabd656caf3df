/*
 * Builds timed clips for a grown dog and a puppy out of moves on named rig parts. A mood function
 * takes a side and ends its part names with it, as in `head2`, so these names must match the ones
 * the dog and head recipes create. The adult table runs each mood for both sides; the puppy is
 * drawn from the front and uses side 1.
 */
import type { Key } from "../../src/engine/animation/motion.ts";
import {
  bob,
  breathe,
  type ClipRecipe,
  clip,
  during,
  flip,
  hide,
  hop,
  keys,
  type Move,
  pieces,
  pulse,
  show,
  swing,
} from "../rig/index.ts";
import { fierceEyes, happyEyes, type Side, sadEyes } from "./head.ts";
import { sparkleCount } from "./outfits.ts";

/** Goes to a value, stays there, and comes back; `from` and `to` are shares of the time. */
const held = (value: number, from: number, to: number, rest = 0): Key[] => [
  [0, rest],
  [from, value, "sineInOut"],
  [to, value],
  [1, rest, "sineInOut"],
];

/**
 * Rests at 1, since a scale of 0 would flatten the eyes. A blink at 1.3 is shut by 1.38, opens
 * from 1.42 and ends at 1.5.
 */
const blink = (side: Side, at: number) => during(at, at + 0.2, keys(`eyes${side}`, { scaleY: held(0.1, 0.4, 0.6, 1) }));

/**
 * With `times` 2, sparkles 1 and 2 pulse twice but 3 and 4 three times, so they fall out of step.
 */
const glitter = (times: number): Move[] => [
  pulse("aura1", 0.07, times),
  ...pieces(sparkleCount, (index) => pulse(`sparkle${index + 1}`, index % 2 ? 0.5 : -0.8, times + (index > 1 ? 1 : 0))),
];

const flapEars = (side: Side, degrees: number, times: number) => [
  swing(`earL${side}`, degrees, times),
  swing(`earR${side}`, -degrees, times),
];

/**
 * Side 1 needs no moves because the rig starts with `dog1` shown and `dog2` hidden.
 */
const facing = (side: Side) => (side === 1 ? [] : [hide("dog1"), show("dog2")]);
/** The other eyes are drawn for the front only. */
const looking = (side: Side, eyes: typeof happyEyes) => (side === 1 ? [flip("eyes1", eyes)] : []);

const resting = (side: Side) => [
  breathe(`dog${side}`, 0.025, 2),
  bob(`head${side}`, -3, 2),
  swing(`head${side}`, 4),
  swing(`tail${side}`, 14, 6),
  swing(`wing${side}`, 9, 2),
  during(0.5, 1, swing(`earL${side}`, 12, 2)),
  during(2, 2.5, swing(`earR${side}`, -12, 2)),
  blink(side, 1.3),
  blink(side, 2.8),
  ...glitter(2),
];

/**
 * Legs swing in diagonal pairs, the near foreleg with the far hind leg. The body bobs twice, once
 * for each pair.
 */
const walking = (side: Side) => [
  swing(`foreNear${side}`, 26),
  swing(`hindFar${side}`, 26),
  swing(`foreFar${side}`, -26),
  swing(`hindNear${side}`, -26),
  bob(`dog${side}`, 6, 2),
  swing(`head${side}`, 3, 2),
  swing(`tail${side}`, 16, 2),
  swing(`cape${side}`, 4, 2),
  swing(`wing${side}`, 14),
  ...flapEars(side, 8, 2),
];

/**
 * The two hops fill the 1.4 of the win clip without a gap, and the shadow pulses twice to match.
 */
const cheering = (side: Side) => [
  during(0, 0.7, hop(`dog${side}`, 56)),
  during(0.7, 1.4, hop(`dog${side}`, 40)),
  swing(`foreNear${side}`, -40, 2),
  swing(`foreFar${side}`, -30, 2),
  swing(`head${side}`, 8, 2),
  swing(`tail${side}`, 24, 6),
  swing(`wing${side}`, 22, 4),
  pulse("shadow", -0.25, 2),
  ...flapEars(side, 18, 4),
  ...looking(side, happyEyes),
  ...glitter(3),
];

function pouncing(side: Side): Move[] {
  // Draws back until 30% of the time, shoots forth by 50%, then returns to rest. The dog looks
  // left, so negative x is forwards.
  const lunge = (back: number, forth: number): Key[] => [
    [0, 0],
    [0.3, back, "sineOut"],
    [0.5, forth, "quadOut"],
    [1, 0, "sineInOut"],
  ];
  // Seen from behind, forwards is also up the screen, hence 34 instead of 8. The shadow takes the
  // x but not the y, so it stays on the ground.
  return [
    keys(`dog${side}`, { x: lunge(16, -52), y: lunge(0, side === 1 ? 8 : 34), angle: lunge(5, -12) }),
    keys("shadow", { x: lunge(16, -52) }),
    keys(`foreNear${side}`, { angle: lunge(14, -60) }),
    keys(`foreFar${side}`, { angle: lunge(14, -48) }),
    keys(`hindNear${side}`, { angle: lunge(-10, 40) }),
    ...flapEars(side, 16, 1),
    ...looking(side, fierceEyes),
  ];
}

/**
 * The rig has a `mouth` for the front only, so side 2 must not move it.
 */
const sulking = (side: Side) => [
  keys(`head${side}`, { y: held(-16, 0.15, 0.9), angle: held(12, 0.15, 0.9) }),
  keys(`earL${side}`, { angle: held(38, 0.2, 0.9) }),
  keys(`earR${side}`, { angle: held(-38, 0.2, 0.9) }),
  keys(`tail${side}`, { angle: held(-75, 0.2, 0.9) }),
  breathe(`dog${side}`, -0.04, 3),
  ...looking(side, sadEyes),
  ...(side === 1 ? [keys("mouth", { scaleY: held(0.7, 0.15, 0.9, 1) })] : []),
];

/** Each clip once for each side: "idle_01", "idle_02" … */
export const adultClips: Record<string, ClipRecipe> = Object.fromEntries(
  ([1, 2] as const).flatMap((side) => [
    [`idle_0${side}`, clip(3.2, ...facing(side), ...resting(side))],
    [`walk_0${side}`, clip(0.8, ...facing(side), ...walking(side))],
    [`win_0${side}`, clip(1.4, ...facing(side), ...cheering(side))],
    [`attack_0${side}`, clip(0.6, ...facing(side), ...pouncing(side))],
    [`lose_0${side}`, clip(2, ...facing(side), ...sulking(side))],
  ]),
);

/**
 * A puppy wears both wings on `dog1`, the second one flipped, so `wing2` gets its own swing with
 * the opposite sign.
 */
export const puppyClips: Record<string, ClipRecipe> = {
  animation: clip(3.2, ...resting(1), swing("wing2", -9, 2)),
  win_01: clip(1.4, ...cheering(1), swing("wing2", -22, 4)),
};
