/*
 * Assembles the part trees of a grown dog and a sitting puppy from a breed's colours, sizes and
 * drawings. Drawings have y pointing down from a joint, but the places of parts have y pointing up
 * from the ground, so a leg's joint is placed one leg length high. Within a list, later parts
 * cover earlier ones. Empty slots for outfits are set among the body parts, and the part names are
 * what the clips and skins refer to.
 */
import { colours, ellipse, moved, path, picture, shadow, stroke } from "../draw/index.ts";
import { type PartRecipe, part } from "../rig/index.ts";
import { clipped, cut, jointed, mirrored, outlined, outlineWidth, type Reach } from "../rig/pen.ts";
import type { Breed } from "./breeds.ts";
import { head, type Side } from "./head.ts";
import { slot } from "./outfits.ts";

/**
 * How far the drawing reaches from its joint: left, up, right and down. The picture and the joint
 * must share the same reach, or the part would sit off its place.
 */
const tailReach: Reach = [16, 76, 56, 18];

const tail = (breed: Breed, side: Side, place: PartRecipe["place"]) =>
  jointed(`tail${side}`, tailReach, cut(tailReach, breed.tail), place);

/** Has no outline at the top, so that it blends into the body. */
function leg({ coat, light, line }: Breed, length: number, isFar: boolean): string {
  // This path stays open between its two upper ends, so the stroke draws no line across the top of
  // the leg.
  const edge = `M-13 4V${length - 14}C-22 ${length - 10} -20 ${length} -10 ${length}H4Q13 ${length} 13 ${length - 10}V4`;
  // Closes the path with a curve that rises to y -8, which lets the fill run up into the body.
  const shape = `${edge}C13 -12 -13 -12 -13 4Z`;
  return (
    path(shape, { fill: coat }) +
    clipped(shape, ellipse(-2, length, 26, 17, { fill: light })) +
    (isFar ? path(shape, { fill: line, opacity: 0.2 }) : "") +
    stroke(edge, line, outlineWidth) +
    stroke(`M-9 ${length - 6}V${length}M-1 ${length - 6}V${length}`, line, 2.5)
  );
}

function trunk({ coat, light, line, saddle = "", trunkLength: half }: Breed, side: Side): string {
  const shape = `M${-half} -4C${-half} -44 -20 -38 4 -36C${half - 16} -40 ${half} -26 ${half} 0C${half} 30 ${half - 20} 36 0 36C${20 - half} 36 ${-half} 28 ${-half} -4Z`;
  // The front shows the light chest on the left. From behind, a smaller patch lies at the rear end
  // on the right.
  const bib =
    side === 1 ? ellipse(16 - half, 0, 30, 34, { fill: light }) : ellipse(half - 8, 18, 22, 22, { fill: light });
  // Centred at 44, below the belly line at 36, so it darkens just the lowest strip of the body.
  const underside = ellipse(0, 44, half, 14, { fill: line, opacity: 0.12 });
  return outlined(shape, coat, line, saddle, ellipse(0, 40, 30, 16, { fill: light }), bib, underside);
}

/** A grown dog on its four legs, seen from one side. */
function standing(breed: Breed, side: Side): PartRecipe {
  const { legLength, trunkLength: half } = breed;
  const isFront = side === 1;
  const legReach: Reach = [24, 10, 18, legLength + 4];
  // The order matters: `false` gives the near leg and `true` the darker far one. Each picture
  // serves both a foreleg and a hind leg.
  const [near, far] = [false, true].map((isFar) => cut(legReach, leg(breed, legLength, isFar)));
  // Here `y` is the height of the foot. Adding the leg length gives the height of the joint.
  const limb = (name: string, x: number, y: number, shown = near) =>
    jointed(`${name}${side}`, legReach, shown ?? null, { x, y: y + legLength });
  // The end that is further from the player stands higher on the screen.
  const [fore, hind] = isFront ? [0, 6] : [10, 0];
  const trunkReach: Reach = [half + 4, 44, half + 4, 40];
  // The trunk reaches 36 below its joint, so its lower edge is 14 under the top of a leg that
  // stands at 0, and no gap opens between them.
  const y = legLength + 22;
  const neck = { x: 24 - half, y: y + (isFront ? 22 : 30) };
  const body = jointed(`trunk${side}`, trunkReach, cut(trunkReach, trunk(breed, side)), {
    x: 6,
    y,
    angle: isFront ? 3 : -5,
  });
  // Raised by 4 and 5 against the near legs, which sets them further back on the ground. They go
  // before the body in both layer lists.
  const farLegs = [limb("foreFar", 22 - half, fore + 4, far), limb("hindFar", half - 38, hind + 5, far)];
  const nearLegs = [limb("foreNear", 50 - half, fore), limb("hindNear", half - 16, hind)];
  const cape = slot("cape", side, { x: neck.x + 16, y: y + 20 });
  const wing = slot("wing", side, { x: neck.x + 42, y: y + 20 });
  const top = [slot("neck", side, { x: neck.x, y: neck.y - 8 }), head(breed, side, neck)];
  // From the front the tail is behind everything. From behind, the rear is nearest to the player,
  // so the wing and tail come last, over the head.
  const layers = isFront
    ? [tail(breed, side, { x: half - 4, y: y + 16 }), ...farLegs, body, ...nearLegs, cape, wing, ...top]
    : [...farLegs, body, ...nearLegs, cape, ...top, wing, tail(breed, side, { x: half - 6, y: y + 8 })];
  // Has no picture of its own and just groups the parts, so that a clip can move or hide a whole
  // side at once. Side 2 starts hidden.
  return part(`dog${side}`, null, { x: 6, hidden: !isFront }, ...layers);
}

/** A puppy that sits, with its paws towards the player. */
function sitting(breed: Breed): PartRecipe {
  const { coat, light, line, saddle = "", paws = light } = breed;
  const reach: Reach = [62, 84, 62, 8];
  const haunch =
    outlined("M20 -38C48 -46 58 -14 46 -4H20Z", coat, line) +
    outlined("M30 -4C26 -24 56 -26 57 -8C57 3 32 4 30 -4Z", paws, line) +
    ellipse(44, -8, 6, 4.5, { fill: "#ffa9b0" });
  const belly = outlined(
    "M-26 -78H26C40 -50 44 -4 22 -2H-22C-44 -4 -40 -50 -26 -78Z",
    coat,
    line,
    moved(-8, -36, saddle),
    ellipse(-2, -40, 21, 34, { fill: light }),
  );
  // Coat and light get the same colour, so the foot patch does not stand out from the rest of the
  // paw.
  const paw = leg({ ...breed, coat: paws, light: paws }, 28, false);
  const pawReach: Reach = [24, 10, 18, 32];
  // Uses the names of side 1, so the front clips also work on a puppy. Both wings come first,
  // behind the body, and a negative `scaleX` flips the second one, as it does one of the paws.
  return part(
    "dog1",
    null,
    {},
    slot("wing", 1, { x: 20, y: 44, scaleX: 0.8, scaleY: 0.8, angle: -14 }),
    slot("wing", 2, { x: -20, y: 44, scaleX: -0.8, scaleY: 0.8, angle: 14 }),
    tail(breed, 1, { x: 42, y: 26, scaleX: 0.8, scaleY: 0.8, angle: -12 }),
    jointed("trunk1", reach, cut(reach, mirrored(haunch) + belly), {}),
    jointed("foreFar1", pawReach, cut(pawReach, paw), { x: -13, y: 25, scaleX: 0.85 }),
    jointed("foreNear1", pawReach, cut(pawReach, paw), { x: 13, y: 25, scaleX: -0.85 }),
    slot("neck", 1, { y: 60, scaleX: 0.8, scaleY: 0.8 }),
    head(breed, 1, { x: 2, y: 66, scaleX: 0.92, scaleY: 0.92, angle: -4 }),
  );
}

/**
 * The aura slot is sized for a width of 170, so a puppy's 132 scales it to about 0.78. It lies
 * under the shadow.
 */
const ground = (width: number) => [
  slot("aura", 1, { y: 4, scaleX: width / 170, scaleY: width / 170 }),
  part("shadow", picture(width, 40, shadow(width / 2, 20, width - 4, 34, colours.night)), { y: 4 }),
];

/**
 * The four positions must match `sparkleCount`, because clips and skins number their sparkles from
 * 1 up to it. At size 0.82 the second one moves from 96, 170 to about 79, 139.
 */
const sparkles = (size: number) =>
  [
    [-108, 60],
    [96, 170],
    [-104, 186],
    [112, 44],
  ].map(([x = 0, y = 0], index) => slot("sparkle", index + 1, { x: x * size, y: y * size }));

/** About 220 wide and 220 high, standing on its origin. */
export const adultParts = (breed: Breed) => [...ground(170), standing(breed, 1), standing(breed, 2), ...sparkles(1)];

/** About 150 wide and 190 high. */
export const puppyParts = (breed: Breed) => [...ground(132), sitting(breed), ...sparkles(0.82)];
