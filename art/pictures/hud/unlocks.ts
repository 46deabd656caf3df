/*
 * Builds a badge for each feature out of a large picture and a small tilted one at its lower
 * right. `features` holds the pairs, and the export turns every entry into a key and a drawing.
 * Features whose main picture is not a plain named one are written out by hand below, mostly with
 * the same places and sizes.
 */
import { box, circle, type Pictures, picture, place } from "../../draw/index.ts";
import { standingAt } from "../../guide/postcards.ts";
import { freighter } from "../../islands/scenery.ts";
import { head, surfer } from "../../people/index.ts";
import { breeds } from "../../pets/breeds.ts";
import { portrait } from "../../pets/portrait.ts";

/** The icon of each feature that can be unlocked, and a smaller one beside it. */
const features = {
  DailyEnergy: ["game-die", "alarm-clock"],
  Jigsaw: ["puzzle-piece", "framed-picture"],
  NewGoal: ["triangular-flag", "glowing-star"],
  Task: ["clipboard", "check-mark-button"],
  Shop: ["wrapped-gift", "gem-stone"],
  Sign: ["calendar", "check-mark-button"],
  DoubleSpeed: ["chart-increasing", "coin"],
  Selection: ["ballot-box-with-ballot", "trophy"],
  Slingshot: ["bullseye", "wrapped-gift"],
  Hall: ["identification-card", "glowing-star"],
  GrabParking: ["automobile", "coin"],
  BigGuild: ["shield", "handshake"],
  Guild: ["shield", "handshake"],
  Map: ["world-map", "round-pushpin"],
  BattlePass: ["sports-medal", "crown"],
  LostItem: ["magnifying-glass-tilted-left", "purse"],
  GoOut: ["game-die", "world-map"],
  BigMerge: ["package", "sparkles"],
  Bet_2: ["game-die", "keycap-2"],
  Bet_3: ["game-die", "keycap-3"],
  Bet_5: ["game-die", "keycap-5"],
  AutoDice: ["game-die", "counterclockwise-arrows-button"],
  Comparison: ["chequered-flag", "1st-place-medal"],
} as const;

/**
 * The large picture spans 7 to 197 of the 220. The small one, 88 wide at 170, needs about 50 on
 * each side once tilted by 8, so it ends just inside the edge. The feature's name goes into the
 * key unchanged, so renaming an entry renames its picture. The breed 10020 has to exist, as the
 * lookup is asserted.
 */
export default {
  ...Object.fromEntries(
    Object.entries(features).map(([name, [main, small]]) => [
      `image/unlockFeature/image_${name}`,
      picture(220, 220, place(main, 102, 102, 190) + place(small, 170, 170, 88, { angle: 8 })),
    ]),
  ),
  "image/unlockFeature/image_Satisfaction": picture(
    220,
    220,
    head(surfer, 102, 112, 176, "glad") + place("red-heart", 170, 170, 88, { angle: 8 }),
  ),
  "image/unlockFeature/image_CargoShip": picture(
    220,
    220,
    standingAt(freighter, 104, 136, 0.5) + place("package", 170, 170, 88, { angle: 8 }),
  ),
  "image/unlockFeature/image_BigPet": portrait(breeds[10020]!, 220),
  "image/unlockFeature/side_plate": picture(
    96,
    100,
    box(0, 4, 96, 96, 48, { fill: "#8f8878" }) +
      circle(48, 48, 45, { fill: "#e6e0d2", stroke: "#ffffff", "stroke-width": 6 }),
  ),
} satisfies Pictures;
