/*
 * Draws a dog's head for both sides and puts it together as parts that clips can move. `head` cuts
 * each drawing to a fixed reach, hangs it on a joint and sorts the layers by the breed's ears,
 * mane and crest. The extra pairs of eyes are ready pictures that a clip can put in place of the
 * normal ones. Eyes and cheeks are also used for other animals.
 */
import { circle, down, ellipse, moved, outwards, type Picture, path, stroke } from "../draw/index.ts";
import { type PartRecipe, part } from "../rig/index.ts";
import { cut, jointed, mirrored, outlined, type Reach } from "../rig/pen.ts";
import type { Breed } from "./breeds.ts";
import { slot } from "./outfits.ts";

/** "1" faces the player, "2" faces away; both look to the left. The names of a side's parts end with it. */
export type Side = 1 | 2;

const skullReach: Reach = [90, 60, 82, 57];
const earReach: Reach = [30, 66, 46, 66];
/**
 * Shared by the normal eyes and the ones that replace them. With a different reach, the eyes would
 * jump when a clip flips the picture.
 */
const eyesReach: Reach = [44, 18, 44, 30];
const maneReach: Reach = [100, 130, 100, 80];
const mouthReach: Reach = [34, 10, 34, 38];
export const dark = "#2c2230";
/** The face is turned a little to the left. */
const faceX = -8;

/**
 * Painted from back to front: a dark ball, an iris that brightens downwards, the pupil and two
 * highlights. The larger highlight is on the upper left of either eye, so draw a pair with two
 * calls.
 */
export const eye = (x: number, iris: string) =>
  ellipse(x, 0, 11, 13, { fill: dark }) +
  ellipse(x, 3, 8.5, 8.5, { fill: down(dark, iris) }) +
  ellipse(x, -0.5, 5.5, 6.5, { fill: dark }) +
  circle(x - 3.6, -5.2, 4.4, { fill: "#fff" }) +
  circle(x + 4.2, 4.6, 2, { fill: "#fff" });

export const happyEyes = cut(eyesReach, mirrored(stroke("M17 4Q27 -11 37 4", dark, 5.5)));
export const sadEyes = cut(
  eyesReach,
  mirrored(
    stroke("M17 0Q27 9 37 3M16 -14L33 -8", dark, 5) + path("M35 9Q44 23 35 25Q27 23 35 9Z", { fill: "#7fd6ff" }),
  ),
);
export const sleepyEyes = cut(eyesReach, mirrored(stroke("M17 2Q27 12 37 2", dark, 5.5)));
export const fierceEyes = cut(eyesReach, mirrored(stroke("M36 -8L19 1L36 8", dark, 5.5)));

function mouth({ line, jowls, muzzle }: Breed): Picture {
  // A breed with its own muzzle replaces the entire mouth, so its `jowls` have no effect.
  if (muzzle) return cut(mouthReach, muzzle);
  const open = "M-11 16Q0 13 11 16C12 36 -12 36 -11 16Z";
  // The jowls cover the lips and the open mouth, and the nose follows so that they cannot hide it.
  return cut(
    mouthReach,
    path(open, { fill: "#a93a48" }) +
      ellipse(0, 26, 8, 7, { fill: down("#ff9aa8", "#ff7590") }) +
      stroke("M-11 17C-12 38 12 38 11 17", line, 3) +
      mirrored(stroke("M0 6V11C2 19 14 20 18 11", line, 3.5)) +
      (jowls ? moved(0, -10, jowls) : "") +
      path("M-10 -3Q0 -8 10 -3Q11 4 0 8Q-11 4 -10 -3Z", { fill: dark }) +
      ellipse(-3, -2.5, 3.5, 1.6, { fill: "#fff", opacity: 0.7 }),
  );
}

/**
 * The last two digits of each colour are its opacity, from about 69% in the middle through 44% to
 * nothing at the rim, which leaves no hard edge.
 */
export const blush = (x: number, y: number) =>
  ellipse(x, y, 15, 10, { fill: outwards("#ff7f8fb0", "#ff7f8f70", "#ff7f8f00") });

const roundness = (line: string) =>
  path("M-90 20C-40 58 50 56 62 -40H100V70H-90Z", { fill: line, opacity: 0.1 }) +
  stroke("M-44 -36Q-34 -47 -18 -49", "#fff", 5, { opacity: 0.35 });

const skullFront = ({ skull, coat, line, mask }: Breed) =>
  outlined(skull, coat, line, moved(faceX, 0, mask, blush(-43, 19), blush(43, 19)), roundness(line));

/** From behind, a cheek, one eye and the muzzle still show. */
const skullBack = ({ skull, coat, light, line, nape = "" }: Breed) =>
  outlined("M-50 -2C-70 -6 -85 0 -84 12C-82 28 -64 34 -46 32Z", light, line) +
  ellipse(-81, 3, 7, 6, { fill: dark }) +
  outlined(skull, coat, line, nape, ellipse(-62, 26, 36, 30, { fill: light }), blush(-42, 18), roundness(line));

/** A head whose joint is the neck. */
export function head(breed: Breed, side: Side, place: PartRecipe["place"]): PartRecipe {
  const isFront = side === 1;
  const earPicture = cut(earReach, isFront ? breed.ear : breed.earBack);
  // Hanging ears start further out and without a tilt; upright ones are tilted by 14, in opposite
  // directions.
  const [spread, height, angle] = breed.hasHangingEars ? [44, 42, 0] : [39, 40, 14];
  // From behind, the left ear moves towards the middle because the head is turned: a hanging one
  // from -44 to -18, an upright one from -39 to -31. The right ear keeps its place. Hanging ears
  // are not flipped from behind, so there both use the drawing as it is.
  const ear = (name: string, sign: number) =>
    jointed(`${name}${side}`, earReach, earPicture, {
      x: sign * spread + (isFront || sign > 0 ? 0 : breed.hasHangingEars ? 26 : 8),
      y: height,
      scaleX: isFront || !breed.hasHangingEars ? sign : 1,
      angle: -sign * angle,
    });
  const ears = [ear("earL", -1), ear("earR", 1)];
  const skull = jointed(`skull${side}`, skullReach, cut(skullReach, (isFront ? skullFront : skullBack)(breed)), {});
  // From behind there is one narrowed eye and no mouth part, so moves for `mouth` fit side 1
  // alone.
  const face = isFront
    ? [
        jointed("eyes1", eyesReach, cut(eyesReach, eye(-27, breed.iris) + eye(27, breed.iris)), { x: faceX, y: 3 }),
        jointed("mouth", mouthReach, mouth(breed), { x: faceX - 2, y: -12 }),
      ]
    : [jointed("eyes2", eyesReach, cut(eyesReach, eye(0, breed.iris)), { x: -51, y: 8, scaleX: 0.62, scaleY: 0.85 })];
  // Hanging ears fall over the face and come last; upright ears stand behind the skull and come
  // first.
  const layers = breed.hasHangingEars ? [skull, ...face, ...ears] : [...ears, skull, ...face];
  const { mane, crest } = breed;
  // Goes to the front of the list, behind even the upright ears, while a crest goes to the end and
  // covers the face.
  if (mane) layers.unshift(jointed(`mane${side}`, maneReach, cut(maneReach, mane), {}));
  if (crest) layers.push(jointed(`crest${side}`, maneReach, cut(maneReach, crest), {}));
  // The outer part turns around the neck. The inner one lifts the face by 40, so a swing of the
  // head carries the skull, ears and hat along.
  return part(
    `head${side}`,
    null,
    place,
    part(`face${side}`, null, { y: 40 }, ...layers, slot("hat", side, { y: 48 })),
  );
}
