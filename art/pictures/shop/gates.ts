import { icon, numbered, type Pictures, picture, place } from "../../draw/index.ts";

/** A present with a sign of what is in it. */
const present = (turn: number, thing: string) =>
  picture(72, 72, place("wrapped-gift", 32, 32, 62, { turn }) + place(thing, 52, 52, 38));

export default {
  "image/paid/gate/boost": icon("rocket", 72),
  "image/paid/gate/comeOn": icon("party-popper", 72),
  "image/paid/gate/supermarket": icon("shopping-cart", 72),
  "image/paid/gate/special": present(160, "gem-stone"),
  "image/paid/gate/vipWeek": icon("crown", 72),
  "image/paid/gate/dicePack": present(70, "game-die"),
  "image/paid/gate/piggy": icon("pig-face", 72),
  "image/paid/gate/jackpot": icon("slot-machine", 72),
  "image/paid/gate/petGift": present(280, "paw-prints"),
  "image/paid/gate/petRoller": present(230, "coin"),
  "image/paid/gate/petTraining": present(0, "bone"),
  ...numbered(
    "image/main/main_btn_coolGift",
    [
      "tropical-drink",
      "soft-ice-cream",
      "watermelon",
      "snowman",
      "cherry-blossom",
      "jack-o-lantern",
      "ringed-planet",
      "red-paper-lantern",
    ],
    (thing) => icon(thing, 72),
  ),
} satisfies Pictures;
