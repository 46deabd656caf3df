import type { TextKey } from "../../core/texts.ts";

export interface Unlock {
  /** The feature's key. */
  system: string;
  name: TextKey;
  /** One line about it. */
  about: TextKey;
  /** It opens at this prestige, or after this much energy has been spent on the board. */
  prestige?: number;
  energy?: number;
  /** The energy spent from which it is listed, so that the board shows two locked features at a time. */
  listedFrom?: number;
  /** It is always listed once this feature is open: its lock shows there, or it opens soon after. */
  listedWith?: string;
}

/**
 * What a new player finds closed, in the order in which it opens; the days are those of `npm run simulate`. Keep the
 * thresholds further apart than the prestige of a new shop, or the announcements come in a row.
 */
export const unlocks: Unlock[] = [
  // The first day
  { system: "newGoal", name: "ui_unlock14", about: "ui_unlock_goal", prestige: 1 },
  { system: "goOut", name: "ui_unlock18", about: "ui_unlock35", prestige: 10 },
  { system: "betx2", name: "ui_unlock20", about: "ui_unlock36", energy: 20 },
  { system: "pet", name: "ui_unlock33", about: "ui_unlock34", prestige: 40, listedWith: "goOut" },
  { system: "autoDice", name: "ui_unlock23", about: "ui_unlock39", energy: 50 },
  { system: "dailyTask", name: "ui_unlock9", about: "ui_unlock_task", prestige: 85 },
  { system: "shop", name: "ui_unlock8", about: "ui_unlock_shop", prestige: 130 },
  { system: "card", name: "ui_unlock13", about: "ui_unlock32", prestige: 180 },
  { system: "map", name: "ui_unlock1", about: "ui_unlock24", prestige: 320 },
  // Days 2 to 5
  { system: "guild", name: "ui_unlock7", about: "ui_unlock31", prestige: 500 },
  { system: "betx3", name: "ui_unlock21", about: "ui_unlock36", energy: 700, listedFrom: 20 },
  { system: "cargoShip", name: "ui_unlock6", about: "ui_unlock29", prestige: 650 },
  { system: "jigsaw", name: "ui_unlock2", about: "ui_unlock25", energy: 1000 },
  { system: "fruit", name: "ui_unlock19", about: "ui_unlock19", energy: 1500 },
  { system: "slingshot", name: "ui_unlock3", about: "ui_unlock26", prestige: 1000 },
  { system: "merge", name: "ui_unlock37", about: "ui_unlock38", prestige: 1550 },
  // Days 6 to 12, beginning with the prestige race, which has its own table
  { system: "grabParking", name: "ui_unlock5", about: "ui_unlock28", prestige: 2100 },
  { system: "battlePass", name: "ui_unlock15", about: "ui_unlock_pass", prestige: 2400 },
  { system: "lostItem", name: "ui_unlock17", about: "ui_unlock_lost", prestige: 2650 },
  { system: "satisfaction", name: "ui_unlock16", about: "ui_unlock_satisfaction", prestige: 3050 },
  { system: "selection", name: "ui_unlock4", about: "ui_unlock_selection", prestige: 3450 },
  { system: "autoMerge", name: "mergeDes153", about: "mergeDes202", prestige: 3800, listedWith: "merge" },
];

/** Of the features that still need prestige, the player is shown the next few. */
export const previewCount = 2;

/** The prestige that opens a feature; 0 for one that opens otherwise. */
export const prestigeFor = (name: string) => unlocks.find(({ system }) => system === name)?.prestige ?? 0;
