import { at } from "../draw/index.ts";
import { type PartRecipe, part } from "../rig/figure.ts";
import { cut, jointed, type Reach } from "../rig/pen.ts";
import { arm, type Clothes, elbow, isSkirt, leg, trunk } from "./clothes.ts";
import { type HeadLook, skins } from "./head.ts";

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

/** All drawings of people are 250 high; at size 1 a person is 105 high. */
export const unit = 0.42;

export const legReach: Reach = [21, 10, 21, 58];
const armReach: Reach = [66, 42, 66, 96];

/** Pictures of heads have the head's middle in their own, and are as large as hair and hat need. */
export function headReach({ hair, hat, being }: HeadLook): Reach {
  const cut = hair?.[0] ?? "";
  const isWide = ["long", "braids", "pigtails", "ponytail", "curly"].includes(cut);
  const side = hat ? 112 : isWide ? 104 : 86;
  const half = hat ? 151 : isWide || cut === "bun" || being ? 108 : 94;
  return [side, half, side, half];
}

export const scaled = (reach: Reach, scale: number) =>
  reach.map((length) => Math.ceil(length * scale)) as unknown as Reach;

/** A part with a picture in the size in which it is shown. */
export const piece = (name: string, reach: Reach, size: number, drawing: string, place: PartRecipe["place"] = {}) => {
  const far = scaled(reach, unit * size);
  return jointed(name, far, cut(far, at(0, 0, unit * size, drawing)), place);
};

export const legOf = ({ clothes = "shirt", trousers, shoes = "#6b4a3a", skin = "light" }: Look) =>
  leg(trousers, shoes, isSkirt(clothes) ? skins[skin] : undefined);

export const trunkOf = ({ clothes = "shirt", shirt, sash }: Look) => trunk(clothes, shirt, sash);

/** An arm hangs on the upper body, whose joint is the hip. */
export function limb(
  name: string,
  look: Look,
  side: "L" | "R",
  size: number,
  gesture: Gesture = "down",
  held?: PartRecipe,
) {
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
