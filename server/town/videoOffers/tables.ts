import type { TextKey } from "../../core/texts.ts";

export type OfferType = "output" | "serverTime" | "visitor1" | "visitor2" | "gold1" | "gold2" | "passNight";

interface Offer {
  id: number;
  type: OfferType;
  name: TextKey;
  weight: number;
  /** The strength that is shown; for gold it is the amount itself. */
  num: number;
  /** Gold at once, in minutes of the town's lasting income. */
  goldMinutes: number;
  /** How long the buff lasts. */
  buffMinutes: number;
  /** Generous visitors who come at once. */
  visitors: number;
}

const nothing = { num: 0, goldMinutes: 0, buffMinutes: 0, visitors: 0 };

/** What adverts offer. */
export const offers: Offer[] = [
  { ...nothing, id: 1, type: "output", name: "ui_video11", weight: 3, num: 2, buffMinutes: 15 },
  { ...nothing, id: 2, type: "serverTime", name: "ui_video_name1", weight: 3, num: 50, buffMinutes: 15 },
  { ...nothing, id: 3, type: "visitor1", name: "ui_video_name3", weight: 2, num: 3, goldMinutes: 12, visitors: 9 },
  { ...nothing, id: 4, type: "gold1", name: "ui_video19", weight: 2, goldMinutes: 18 },
  { ...nothing, id: 5, type: "visitor2", name: "ui_video_name5", weight: 1, num: 3, goldMinutes: 24, visitors: 18 },
  { ...nothing, id: 6, type: "gold2", name: "ui_video19", weight: 1, goldMinutes: 36 },
  { ...nothing, id: 7, type: "passNight", name: "ui_video_name7", weight: 3, goldMinutes: 18 },
];

/** The first offer waits for this many open shops, since its guide interrupts the player. */
export const firstOfferShops = 3;

/** The average time between two offers. */
export const offerMinutes = 8;

/** How many seconds an offer can be seen. */
export const offerSeconds = 60;

/** Strengths of the advert buffs, in percent. */
export const videoBuffNum = { gold1: 70, gold2: 60, output: 2, serverTime: 50, visitor1: 50, visitor2: 20 };
