import { LoginData } from "#core/data/LoginData.ts";
import type { Feature } from "#core/feature.ts";
import { isDotLit } from "#core/plugins.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const entries: Feature["entries"] = [
  {
    name: "menu_btn_explore",
    place: "right",
    order: 40,
    icon: "image/main/explore",
    text: "ui_pets408",
    dot: "explore",
    view: ViewType.SelectWayView,
    goto: "selectWayView",
    isShown: () => LoginData.prestige >= (LoginData.mainSystemUnlock.pet ?? 0),
  },
];

/** The ways on the list whose dot is a badge. The others carry their own. */
const badges: Partial<Record<string, string>> = {
  petPeak: "petPeak",
  petSmash: "petSmash",
  jigsaw: "jigsaw",
  grabParking: "grabParking",
  bestMayor: "battlePass",
};

/** Whether there is news along a way. */
export function isWayLit(way: string): boolean {
  const badge = badges[way];
  return badge ? isDotLit(badge) : Boolean(LoginData.exploreActivity[way]?.dot);
}

export const dots: Feature["dots"] = {
  petSmash: () => Boolean(LoginData.activity.petFight?.dot),
  petPeak: () => Boolean(LoginData.activity.petPeak?.guessDot || LoginData.activity.petPeak?.exchangeDot),
  explore: () => Object.keys(LoginData.exploreActivity).some(isWayLit),
};
