import { at, colours, type Picture, picture, shadow } from "../draw/index.ts";
import { type PartRecipe, part } from "../rig/figure.ts";
import { cut, jointed, type Reach, still } from "../rig/pen.ts";
import { arm, type Clothes, elbow, isSkirt, leg, trunk } from "./clothes.ts";
import type { Mood } from "./face.ts";
import { accessories, faceOf, type HeadLook, headOf, napeOf, skins, skullOf } from "./head.ts";

export interface Look extends HeadLook {
  /** "shirt" unless told otherwise. */
  clothes?: Clothes;
  shirt: string;
  trousers: string;
  shoes?: string;
  /** The colour of a mayor's sash. */
  sash?: string;
}

/** How an arm is held: degrees outwards from hanging down, degrees by which the elbow turns on, and its stretch. */
const gestures = {
  down: [8, 0, 1],
  out: [62, 12, 1.1],
  up: [126, 10, 1.5],
  wave: [92, 62, 1.45],
  hip: [42, -92, 1],
  /** The hand is before the chest. */
  chest: [18, -112, 1],
  /** The forearm points outwards. */
  offer: [22, 68, 1.1],
} as const;
/** A wave beside a wide hat. */
export const greeting = [84, 62, 1.85] as const;
export type Gesture = keyof typeof gestures | readonly [shoulder: number, elbow: number, stretch: number];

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

/** All drawings of people are 250 high; at size 1 a person is 105 high. */
const unit = 0.42;

const trunkReach: Reach = [62, 88, 62, 16];
const legReach: Reach = [21, 10, 21, 58];
const armReach: Reach = [66, 42, 66, 96];
const faceReach: Reach = [64, 40, 60, 54];

/** Pictures of heads have the head's middle in their own, and are as large as hair and hat need. */
function headReach({ hair, hat, being }: HeadLook): Reach {
  const cut = hair?.[0] ?? "";
  const isWide = ["long", "braids", "pigtails", "ponytail", "curly"].includes(cut);
  const side = hat ? 112 : isWide ? 104 : 86;
  const half = hat ? 151 : isWide || cut === "bun" || being ? 108 : 94;
  return [side, half, side, half];
}

const scaled = (reach: Reach, scale: number) => reach.map((length) => Math.ceil(length * scale)) as unknown as Reach;

/** A part with a picture in the size in which it is shown. */
const piece = (name: string, reach: Reach, size: number, drawing: string, place: PartRecipe["place"] = {}) => {
  const far = scaled(reach, unit * size);
  return jointed(name, far, cut(far, at(0, 0, unit * size, drawing)), place);
};

const legOf = ({ clothes = "shirt", trousers, shoes = "#6b4a3a", skin = "light" }: Look) =>
  leg(trousers, shoes, isSkirt(clothes) ? skins[skin] : undefined);

/** An arm hangs on the upper body, whose joint is the hip. */
function limb(name: string, look: Look, side: "L" | "R", size: number, gesture: Gesture = "down", held?: PartRecipe) {
  const [shoulder, turn, stretch] = typeof gesture === "string" ? gestures[gesture] : gesture;
  const sign = side === "L" ? -1 : 1;
  const scale = unit * size;
  const [handX, handY] = elbow(turn, stretch);
  const hand = { x: handX * scale, y: -handY * scale, angle: shoulder, scaleX: -sign };
  return part(
    `${name}Arm${side}`,
    null,
    { x: sign * 33 * scale, y: 66 * scale, angle: sign * shoulder, scaleX: -sign },
    ...(held ? [part(`${name}Hand${side}`, null, hand, held)] : []),
    piece(`${name}Limb${side}`, armReach, size, arm(look.shirt, skins[look.skin ?? "light"], turn, stretch)),
  );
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
        piece(`${name}Trunk`, trunkReach, size, trunk(look.clothes ?? "shirt", look.shirt, look.sash)),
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
  at(x, y, size / 150, at(0, 130, 1.25, trunk(look.clothes ?? "shirt", look.shirt, look.sash)), headOf(look, mood));

/** The head alone. */
export const head = (look: HeadLook, x: number, y: number, size: number, mood?: Mood) =>
  at(x, y, size / 150, headOf(look, mood));

/**
 * The pictures of one townsperson, by the parts that `walker` is made of. The town shows hundreds, so both arms are one
 * picture with the trunk.
 */
export function dress(look: Look): Record<string, Picture> {
  const body = (gesture: Gesture, reach: Reach) => {
    const arms = still([limb("", look, "L", 1 / unit, gesture), limb("", look, "R", 1 / unit, gesture)]);
    return piece("", reach, 1, trunk(look.clothes ?? "shirt", look.shirt, look.sash) + arms).picture!;
  };
  const seen = (drawing: string) => piece("", headReach(look), 1, drawing).picture!;
  const legs = piece("", legReach, 1, legOf(look)).picture!;
  return {
    legL: legs,
    legR: legs,
    body: body("down", bodyReach),
    arms: body("up", armsReach),
    head: seen(headOf(look)),
    nape: seen(napeOf(look)),
  };
}

const bodyReach: Reach = [66, 88, 66, 16];
const armsReach: Reach = [112, 136, 112, 16];

/**
 * A townsperson 105 high whose feet stand at the origin of "figure": two legs, and "upper" with the body and the head.
 * Hidden at rest are "arms", the body with raised arms, and "nape", the head from behind.
 */
export function walker(clothes: Record<string, Picture>): PartRecipe {
  const joint = ([, top, , bottom]: Reach): [number, number] => [
    0.5,
    Math.ceil(bottom * unit) / (Math.ceil(top * unit) + Math.ceil(bottom * unit)),
  ];
  return part(
    "figure",
    null,
    {},
    part("legL", clothes.legL!, { x: -7, y: 23, anchor: joint(legReach) }),
    part("legR", clothes.legR!, { x: 7, y: 23, anchor: joint(legReach) }),
    part(
      "upper",
      null,
      { y: 18 },
      part("body", clothes.body!, { anchor: joint(bodyReach) }),
      part("arms", clothes.arms!, { anchor: joint(armsReach), hidden: true }),
      part("head", clothes.head!, { y: 52 }),
      part("nape", clothes.nape!, { y: 52, hidden: true }),
    ),
  );
}
