/*
 * Ties two red dots to flags in LoginData: the dot functions read the flags, and the pushes name
 * the same ones to DataProxy.light.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";

/** The prestige gift and the monthly card. */
export const welfare: Feature = {
  name: "welfare",
  dots: {
    prestigeGift: () => Boolean(LoginData.shopPrestigeDot),
    monthlyCard: () => Boolean(LoginData.monthDiamondCardDot),
  },
  pushes: {
    "shop:monthDiamondCardDot": () => DataProxy.light(LoginData, "monthDiamondCardDot"),
    "shop:prestigeDot": () => DataProxy.light(LoginData, "shopPrestigeDot"),
  },
};
