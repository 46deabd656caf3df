/*
 * Gives the ways to the card views: all go through the shop, and those to CardView and
 * CardInfoView then step back out of it.
 */
import type { Views, Way } from "../driver/ways.ts";

const inHall = (...taps: string[]): Way => ({ goto: "cardShop", taps: ["CardGiftView/BtnBack", ...taps] });

export const views: Views = {
  CardView: { ...inHall(), prepare: ({ player }) => (player.cards.levels[102] = 20) },
  CardInfoView: [
    { state: "locked", ...inHall("CardView/Card201") },
    { state: "upgraded", ...inHall("CardView/Card101", "CardInfoView/upgradeBtn"), wait: 0.4 },
  ],
  CardGiftView: { goto: "cardShop" },
};
