/*
 * Composes the animated emblems of gifts from icons and drawings. Two layouts do most of the work:
 * surprise() has a pet hop out of an open box, and face() shows one emblem with two things beside
 * it and two small ones floating. Both hand their larger things to draw() with the size of the
 * slot, so a drawing stays a function until the layout settles how large it must be. Positions of
 * parts count upwards, while coordinates inside a picture count downwards.
 */
import {
  at,
  box,
  circle,
  colours,
  down,
  ellipse,
  giftBody,
  giftLid,
  group,
  icon,
  type Picture,
  path,
  petCoin,
  picture,
  place,
  rimmed,
  standingDisc,
  stroke,
} from "../../draw/index.ts";
import { shop } from "../../guide/postcards.ts";
import { figure, surfer } from "../../people/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { portrait } from "../../pets/portrait.ts";
import { bob, breathe, clip, during, hop, part, pop, pulse, type Skeletons, swing } from "../../rig/index.ts";

/** The name of an icon, or a drawing of our own in a given size. */
type Thing = string | ((size: number) => Picture);

/**
 * A string goes to icon(), a function is called with the size. That is how petRollerGift gets
 * coins of 108, 52 and 40 from the same function.
 */
const draw = (thing: Thing, size: number) => (typeof thing === "string" ? icon(thing, size) : thing(size));

/**
 * The portrait is made 1.15 times as large as the slot and rounded, so 196 gives 225. The number
 * has to be a key of breeds, because the ! silences the check for a missing one.
 */
const dog = (breed: number) => (size: number) => portrait(breeds[breed]!, Math.round(size * 1.15));
const [husky, shiba, corgi] = [dog(10010), dog(10020), dog(10040)];

/** In a field of 100 by 100: legs, tail, body, ear, snout, eye, and the slot with a die in it. */
const piggyBank = (size: number) => {
  const skin = rimmed(down("#ffb3cf", "#ff86b3"), 2, "#cf4a80");
  // Later shapes cover earlier ones. The die reaches down to about 32 and the body begins at 27,
  // so the body hides the die's lower edge, and the slot drawn over the body seems to hold it.
  const pig = [
    ...[28, 60].map((x) => box(x, 78, 15, 19, 5, skin)),
    stroke("M88 56q10 2 8 -7q-6 -4 -5 3", "#cf4a80", 2.5),
    place("game-die", 56, 17, 30, { angle: 14 }),
    ellipse(52, 58, 39, 31, skin),
    path("M24 38Q20 20 40 29Q38 42 24 38Z", skin),
    box(4, 51, 17, 20, 7, skin),
    stroke("M10 58v5M15 58v5", "#cf4a80", 2),
    circle(29, 51, 3.4, { fill: "#4a2a18" }),
    ellipse(34, 64, 6, 4, { fill: "#ff6f9f" }),
    stroke("M47 34Q57 32 67 36", "#8f2a55", 3.5),
    stroke("M76 44Q83 50 83 58", "#fff", 3, { opacity: 0.6 }),
  ];
  // Scales the field of 100 to the size asked for: at 196 each unit becomes 1.96.
  return picture(size, size, group({ transform: `scale(${size / 100})` }, ...pig));
};

/** A shop with all that stands around it, wider than high. */
const building = (number: number) => (size: number) => {
  const { left, top, right, bottom, body } = shop(number);
  // The width is fixed at 1.2 times the size, and the height follows from the proportions of the
  // drawing. With a left edge at -60, a right edge at 60 and a size of 100 the scale is 1, and the
  // shift by -left moves the left edge to 0.
  const scale = (size * 1.2) / (right - left);
  return picture(size * 1.2, (bottom - top) * scale, at(-left * scale, -top * scale, scale, body));
};

/**
 * Comes first in both layouts, so that everything else lies over it. Box and emblem are anchored
 * by their lower edge at -98, so they stand on it whatever their height. In surprise() the box
 * follows the pet in the list and covers its lower part, which makes the pet seem to sit inside.
 */
const ground = picture(420, 46, ellipse(210, 23, 208, 21, { fill: "#2a1c4e", opacity: 0.16 }));

/** A pet that jumps out of its box, between what falls around it. */
const surprise = (pet: Thing, colour: string, left: Thing, right: Thing, small: string) => ({
  parts: [
    part("ground", ground, { y: -96 }),
    part("lid", picture(150, 90, at(75, 82, 1.2, giftLid(colour))), { x: 106, y: 30, angle: -32 }),
    part("pet", draw(pet, 168), { y: 22 }),
    part("box", picture(144, 100, at(72, 98, 1.3, giftBody(colour))), { y: -98, anchor: [0.5, 0] }),
    part("left", draw(left, 100), { x: -142, y: -46 }),
    part("right", draw(right, 92), { x: 172, y: -40 }),
    part("high", icon(small, 54), { x: -150, y: 62 }),
    part("low", icon(small, 44), { x: 196, y: 54 }),
  ],
  animations: {
    idle: clip(
      2.4,
      during(0, 1.2, hop("pet", 26)),
      during(0, 1.2, breathe("box", 0.05)),
      swing("lid", 9),
      bob("lid", 12),
      swing("left", 7),
      swing("right", -7),
      bob("high", 9),
      bob("low", -7),
    ),
  },
});

/** A gift's emblem between two things that it holds, and two small ones that float beside it. */
const face = (emblem: Thing, left: Thing, right: Thing, small: Thing) => ({
  parts: [
    part("ground", ground, { y: -96 }),
    part("emblem", draw(emblem, 196), { y: -98, anchor: [0.5, 0] }),
    part("left", draw(left, 108), { x: -146, y: -48 }),
    part("right", draw(right, 100), { x: 146, y: -52 }),
    part("high", draw(small, 52), { x: -150, y: 62 }),
    part("low", draw(small, 40), { x: 116, y: 40 }),
  ],
  animations: {
    idle: clip(2.4, breathe("emblem", 0.05), swing("left", 7), swing("right", -7), bob("high", 9), bob("low", -7)),
  },
});

/**
 * A size of 96 draws the coin at scale 1, and other sizes scale it in proportion.
 */
const coins = (size: number) => picture(size, size, at(0, 0, size / 96, petCoin));
/**
 * At size 196 the figure is placed at (98, 192.08) with a scale of 1.75. All three values follow
 * the size, so it keeps its place in the picture in any slot.
 */
const runner = (size: number) =>
  picture(size, size, figure(surfer, size / 2, size * 0.98, size / 112, { mood: "glad", left: "up", right: "up" }));

const tick = picture(100, 104, standingDisc(50, 49, 44, "#66cf4f") + stroke("M30 50 44 64 70 34", "#fff", 11));

/**
 * The wake is a part of its own, so it can pulse while the boat swings and bobs.
 */
const wake = picture(150, 36, ellipse(75, 18, 72, 15, { fill: "#ffffff", opacity: 0.6 }));

/**
 * face() takes emblem, left, right and small. surprise() takes pet, box colour, left, right and
 * small, and its small thing must be an icon name, because it goes straight to icon(). building(0)
 * only returns a drawing function, which draw() calls later. The boat is mirrored by scale(-1 1),
 * and translate(140 0) brings it back into the picture: x 0 lands at 140, and the middle at 70
 * stays where it is.
 */
export default {
  "spine/gift/petGift": surprise(corgi, colours.purple, "bone", husky, "paw-prints"),
  "spine/gift/petRollerGift": face("ferris-wheel", coins, shiba, coins),
  "spine/gift/trainingPetGift": face(shiba, "bone", "tennis", "glowing-star"),
  "spine/gift/specialDiamond": face("gem-stone", "money-bag", "ring", "gem-stone"),
  "spine/gift/piggyBank": face(piggyBank, "game-die", "game-die", "coin"),
  "spine/gift/shopHotGift2": face("circus-tent", "game-die", "balloon", "game-die"),
  "spine/gift/shopHotGift3": face(corgi, "bone", "meat-on-bone", "paw-prints"),
  "spine/gift/shopHotGift4": face(building(0), "wood", "hammer", "coin"),
  "spine/gift/comeOnGift": face(runner, "party-popper", "chequered-flag", "gem-stone"),
  "spine/gift/boostCompetition": face("rocket", "trophy", "game-die", "glowing-star"),
  "spine/gift/supermarket": face(building(1), "shopping-cart", "shopping-bags", "red-apple"),
  "spine/gift/newGift": surprise(shiba, colours.red, "game-die", "gem-stone", "gem-stone"),
  "spine/gift/dicePack": face("game-die", "wrapped-gift", "gem-stone", "high-voltage"),
  "spine/gift/parkGift": face("automobile", "fuel-pump", "p-button", "gear"),

  "spine/gift/cool1": face("tropical-drink", "palm-tree", "spiral-shell", "bubbles"),
  "spine/gift/cool2": face("soft-ice-cream", "doughnut", "lollipop", "candy"),
  "spine/gift/cool3": face("watermelon", "pineapple", "grapes", "strawberry"),
  "spine/gift/cool4": face("snowman", "evergreen-tree", "gloves", "snowflake"),
  "spine/gift/cool5": face("cherry-blossom", "tulip", "kite", "butterfly"),
  "spine/gift/cool6": face("maple-leaf", "ear-of-corn", "chestnut", "fallen-leaf"),
  "spine/gift/cool7": face("ringed-planet", "telescope", "crescent-moon", "star"),
  "spine/gift/cool8": face("red-paper-lantern", "red-envelope", "firecracker", "coin"),

  "spine/gift/taken": {
    parts: [part("tick", tick)],
    animations: { animation1: clip(0.3, pop("tick")), animation2: clip(2, pulse("tick", 0.04)) },
  },
  "spine/gift/claimNow": {
    parts: [
      part("sign", picture(100, 104, standingDisc(50, 49, 44, colours.yellow) + place("wrapped-gift", 50, 45, 60))),
    ],
    animations: { idle: clip(1, pulse("sign", 0.1), swing("sign", 8)) },
  },
  /** It sails to the right. */
  "spine/gift/boat": {
    parts: [
      part("wake", wake, { y: -48 }),
      part(
        "boat",
        picture(140, 140, `<g transform="translate(140 0) scale(-1 1)">${place("sailboat", 70, 70, 136)}</g>`),
        { y: 14 },
      ),
    ],
    animations: { idle: clip(2.4, swing("boat", 5), bob("boat", 4, 2), pulse("wake", 0.08, 2)) },
  },
} satisfies Skeletons;
