/*
 * Draws the signs, 72 by 72, that stand for the shop's offers. Some are a single icon, others a
 * coloured present with a second, smaller thing at its lower right that tells the offers apart.
 */
import { at, colours, icon, numbered, type Pictures, petCoin, picture, place } from "../../draw/index.ts";

/** A present with a sign of what is in it. */
const present = (colour: string, thing: string) =>
  picture(72, 72, place("wrapped-gift", 32, 32, 62, { colour }) + place(thing, 52, 52, 38));

/**
 * `present` takes the name of a thing, while `petCoin` is a ready drawing that goes through `at`,
 * so petRoller is put together by hand. The order of the eight cool gifts sets their numbers.
 */
export default {
  "image/paid/gate/boost": icon("rocket", 72),
  "image/paid/gate/comeOn": icon("party-popper", 72),
  "image/paid/gate/supermarket": icon("shopping-cart", 72),
  "image/paid/gate/special": present("#3cc4b0", "gem-stone"),
  "image/paid/gate/vipWeek": icon("crown", 72),
  "image/paid/gate/dicePack": present(colours.green, "game-die"),
  "image/paid/gate/piggy": icon("pig-face", 72),
  "image/paid/gate/jackpot": icon("slot-machine", 72),
  "image/paid/gate/petGift": present(colours.purple, "paw-prints"),
  "image/paid/gate/petRoller": picture(
    72,
    72,
    place("wrapped-gift", 32, 32, 62, { colour: colours.blue }) + at(34, 34, 0.38, petCoin),
  ),
  "image/paid/gate/petTraining": present(colours.red, "bone"),
  ...numbered(
    "image/main/main_btn_coolGift",
    [
      "tropical-drink",
      "soft-ice-cream",
      "watermelon",
      "snowman",
      "cherry-blossom",
      "maple-leaf",
      "ringed-planet",
      "red-paper-lantern",
    ],
    (thing) => icon(thing, 72),
  ),
} satisfies Pictures;
