import { box, circle, ellipse, icon, picture, place, standingDisc, stroke } from "../../draw/index.ts";
import { bob, breathe, clip, part, pop, pulse, type Skeletons, swing } from "../../rig/index.ts";

/** A gift's emblem between two things that it holds, and two small ones that float beside it. */
const face = (emblem: string, left: string, right: string, small: string) => ({
  parts: [
    part("emblem", icon(emblem, 190), { y: -92, anchor: [0.5, 0] }),
    part("left", icon(left, 104), { x: -134, y: -46 }),
    part("right", icon(right, 96), { x: 134, y: -52 }),
    part("high", icon(small, 52), { x: -150, y: 62 }),
    part("low", icon(small, 40), { x: 116, y: 40 }),
  ],
  animations: {
    idle: clip(2.4, breathe("emblem", 0.05), swing("left", 7), swing("right", -7), bob("high", 9), bob("low", -7)),
  },
});

const tick = picture(100, 104, standingDisc(50, 49, 44, "#66cf4f") + stroke("M30 50 44 64 70 34", "#fff", 11));

const wake = picture(150, 36, ellipse(75, 18, 72, 15, { fill: "#ffffff", opacity: 0.6 }));

const exclamation = box(43, 22, 14, 34, 7, { fill: "#fff" }) + circle(50, 69, 8, { fill: "#fff" });

export default {
  "spine/gift/petGift": face("wrapped-gift", "dog-face", "cat-face", "paw-prints"),
  "spine/gift/petRollerGift": face("slot-machine", "coin", "rabbit-face", "coin"),
  "spine/gift/trainingPetGift": face("dog", "bone", "tennis", "glowing-star"),
  "spine/gift/specialDiamond": face("gem-stone", "money-bag", "ring", "gem-stone"),
  "spine/gift/piggyBank": face("pig-face", "game-die", "game-die", "coin"),
  "spine/gift/shopHotGift2": face("circus-tent", "game-die", "balloon", "game-die"),
  "spine/gift/shopHotGift3": face("cat-face", "bone", "canned-food", "paw-prints"),
  "spine/gift/shopHotGift4": face("building-construction", "wood", "hammer", "coin"),
  "spine/gift/comeOnGift": face("party-popper", "running-shoe", "chequered-flag", "gem-stone"),
  "spine/gift/boostCompetition": face("rocket", "trophy", "game-die", "glowing-star"),
  "spine/gift/supermarket": face("shopping-cart", "shopping-bags", "basket", "red-apple"),
  "spine/gift/newGift": face("wrapped-gift", "game-die", "dog-face", "gem-stone"),
  "spine/gift/dicePack": face("game-die", "wrapped-gift", "gem-stone", "high-voltage"),
  "spine/gift/parkGift": face("automobile", "fuel-pump", "p-button", "gear"),

  "spine/gift/cool1": face("tropical-drink", "palm-tree", "spiral-shell", "bubbles"),
  "spine/gift/cool2": face("soft-ice-cream", "doughnut", "lollipop", "candy"),
  "spine/gift/cool3": face("watermelon", "pineapple", "grapes", "strawberry"),
  "spine/gift/cool4": face("snowman", "evergreen-tree", "gloves", "snowflake"),
  "spine/gift/cool5": face("cherry-blossom", "tulip", "kite", "butterfly"),
  "spine/gift/cool6": face("jack-o-lantern", "ear-of-corn", "chestnut", "maple-leaf"),
  "spine/gift/cool7": face("ringed-planet", "telescope", "crescent-moon", "star"),
  "spine/gift/cool8": face("red-paper-lantern", "red-envelope", "firecracker", "coin"),

  "spine/gift/taken": {
    parts: [part("tick", tick)],
    animations: { animation1: clip(0.3, pop("tick")), animation2: clip(2, pulse("tick", 0.04)) },
  },
  "spine/gift/claimNow": {
    parts: [part("sign", picture(100, 104, standingDisc(50, 49, 44, "#ff5c4d") + exclamation))],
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
