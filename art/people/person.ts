import { at, colours, type Picture, picture, shadow } from "../draw/index.ts";
import { type PartRecipe, part } from "../rig/figure.ts";
import { type Reach, still } from "../rig/pen.ts";
import { type Gesture, headReach, type Look, legOf, legReach, limb, piece, trunkOf, unit } from "./body.ts";
import type { Mood } from "./face.ts";
import { accessories, faceOf, type HeadLook, headOf, skullOf } from "./head.ts";

const trunkReach: Reach = [62, 88, 62, 16];
const faceReach: Reach = [64, 40, 60, 54];

export interface Pose {
  /** "happy" unless told otherwise. */
  mood?: Mood;
  /** The arms on the picture's left and right. */
  left?: Gesture;
  right?: Gesture;
  /** Things in the hands. Their joint is where they are held, and they stay upright. */
  holdsLeft?: PartRecipe;
  holdsRight?: PartRecipe;
}

interface Stand extends Pose {
  x?: number;
  y?: number;
  size?: number;
}

/**
 * A person who acts, with the feet at x, y. Parts: the name, and the name with "Place", "Shadow", "LegL", "LegR", "Upper",
 * "ArmL", "ArmR", "Head" and "Face". `worn` lies over the upper body.
 */
export function actor(name: string, look: Look, stand: Stand = {}, ...worn: PartRecipe[]): PartRecipe {
  const { x = 0, y = 0, size = 1, mood = "happy", left, right, holdsLeft, holdsRight } = stand;
  const scale = unit * size;
  const reach = headReach(look);
  const hat = accessories(look);
  const skull = piece(`${name}Head`, reach, size, skullOf(look), { y: 124 * scale });
  const face = faceOf(look, mood);
  if (face) skull.parts.push(piece(`${name}Face`, faceReach, size, face));
  if (hat) skull.parts.push(piece(`${name}Hat`, reach, size, hat));
  const ground = picture(56 * size, 18 * size, shadow(28 * size, 9 * size, 54 * size, 15 * size, colours.night));
  return part(
    `${name}Place`,
    null,
    { x, y },
    part(`${name}Shadow`, ground),
    part(
      name,
      null,
      {},
      piece(`${name}LegL`, legReach, size, legOf(look), { x: -17 * scale, y: 55 * scale }),
      piece(`${name}LegR`, legReach, size, legOf(look), { x: 17 * scale, y: 55 * scale }),
      part(
        `${name}Upper`,
        null,
        { y: 42 * scale },
        piece(`${name}Trunk`, trunkReach, size, trunkOf(look)),
        limb(name, look, "L", size, left, holdsLeft),
        limb(name, look, "R", size, right, holdsRight),
        skull,
        ...worn,
      ),
    ),
  );
}

/** Another face for an actor of that size: `keys("heroFace", { picture: [[0, faceFor(boy, "sad", 2)]] })`. */
export const faceFor = (look: Look, mood: Mood, size = 1): Picture =>
  piece("", faceReach, size, faceOf(look, mood)).picture!;

/** A person as a part of a drawing, with the feet at x, y. */
export const figure = (look: Look, x: number, y: number, size: number, pose: Pose = {}) =>
  still([actor("figure", look, { x, y: -y, size, ...pose })]);

/** Head and shoulders as a part of a drawing: the head's middle at x, y, and about `size` wide. */
export const bust = (look: Look, x: number, y: number, size: number, mood?: Mood) =>
  at(x, y, size / 150, at(0, 130, 1.25, trunkOf(look)), headOf(look, mood));

/** The head alone. */
export const head = (look: HeadLook, x: number, y: number, size: number, mood?: Mood) =>
  at(x, y, size / 150, headOf(look, mood));
