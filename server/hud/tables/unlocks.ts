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

/** What a new player finds closed, in the order in which it opens. */
export const unlocks: Unlock[] = [
  { system: "newGoal", name: "ui_unlock14", about: "ui_unlock_goal", prestige: 1 },
  { system: "goOut", name: "ui_unlock18", about: "ui_unlock35", prestige: 10 },
  { system: "sign", name: "ui_unlock10", about: "ui_unlock_sign", prestige: 20 },
  { system: "betx2", name: "ui_unlock20", about: "ui_unlock36", energy: 20 },
  { system: "shop", name: "ui_unlock8", about: "ui_unlock_shop", prestige: 30 },
  { system: "autoDice", name: "ui_unlock23", about: "ui_unlock39", energy: 50 },
  { system: "pet", name: "ui_unlock33", about: "ui_unlock34", prestige: 40, listedWith: "goOut" },
  { system: "dailyTask", name: "ui_unlock9", about: "ui_unlock_task", prestige: 50 },
  { system: "card", name: "ui_unlock13", about: "ui_unlock32", prestige: 60 },
  { system: "jigsaw", name: "ui_unlock2", about: "ui_unlock25", energy: 80 },
  { system: "freeDice", name: "ui_unlock30", about: "ui_unlock40", energy: 100, listedFrom: 20 },
  { system: "cargoShip", name: "ui_unlock6", about: "ui_unlock29", prestige: 80 },
  { system: "map", name: "ui_unlock1", about: "ui_unlock24", prestige: 120 },
  { system: "doubleOutput", name: "ui_unlock11", about: "ui_unlock_double", prestige: 130 },
  { system: "guild", name: "ui_unlock7", about: "ui_unlock31", prestige: 180 },
  { system: "slingshot", name: "ui_unlock3", about: "ui_unlock26", prestige: 250 },
  { system: "betx3", name: "ui_unlock21", about: "ui_unlock36", energy: 200, listedFrom: 50 },
  { system: "fruit", name: "ui_unlock19", about: "ui_unlock19", energy: 250 },
  { system: "merge", name: "ui_unlock37", about: "ui_unlock38", prestige: 320 },
  { system: "grabParking", name: "ui_unlock5", about: "ui_unlock28", prestige: 450 },
  { system: "betx5", name: "ui_unlock22", about: "ui_unlock36", energy: 500, listedFrom: 100 },
  { system: "lostItem", name: "ui_unlock17", about: "ui_unlock_lost", prestige: 600 },
  { system: "battlePass", name: "ui_unlock15", about: "ui_unlock_pass", prestige: 750 },
  { system: "satisfaction", name: "ui_unlock16", about: "ui_unlock_satisfaction", prestige: 1000 },
  { system: "selection", name: "ui_unlock4", about: "ui_unlock_selection", prestige: 1300 },
  { system: "autoMerge", name: "mergeDes153", about: "mergeDes202", prestige: 1900, listedWith: "merge" },
];

/** Of the features that still need prestige, the player is shown the next few. */
export const previewCount = 2;
