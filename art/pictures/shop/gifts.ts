import { type Pictures, picture, place } from "../../draw/index.ts";

/** A gift's emblem between two smaller things that it holds. */
const face = (emblem: string, thing: string) =>
  picture(240, 240, place(emblem, 120, 108, 190) + place(thing, 46, 192, 84) + place(thing, 198, 198, 70));

export default {
  "image/paid/gift/petGift": face("wrapped-gift", "paw-prints"),
  "image/paid/gift/petRollerGift": face("slot-machine", "coin"),
  "image/paid/gift/trainingPetGift": face("rocket", "bone"),
  "image/paid/gift/specialDiamond": face("gem-stone", "gem-stone"),
  "image/paid/gift/piggyBank": face("pig-face", "game-die"),
  "image/paid/gift/shopHotGift2": face("party-popper", "game-die"),
  "image/paid/gift/shopHotGift3": face("shopping-cart", "bone"),
  "image/paid/gift/shopHotGift4": face("wrapped-gift", "coin"),
  "image/paid/gift/comeOnGift": face("party-popper", "gem-stone"),
  "image/paid/gift/boostCompetition": face("rocket", "game-die"),
  "image/paid/gift/lock": picture(44, 44, place("locked", 22, 22, 42)),
  "image/paid/gift/strike": picture(100, 20, '<path d="M4 16 96 4" stroke="#e5483c" stroke-width="5"/>'),
} satisfies Pictures;
