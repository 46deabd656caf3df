import type { TextKey } from "../../core/texts.ts";

/** The lost-item quest. `goldRolls` is the reward, in what dice rolls earn on average. */
export const quest = { restMinutes: 45, searchSeconds: 180, goldRolls: 10, energy: 5, thanks: 3, letDown: -2 };

/** Their pictures are numbered in this order. */
export const lostThings: TextKey[] = [1, 2, 3, 4, 5].map((id) => `ui_lost_thing${id}` as TextKey);
export const homelands: TextKey[] = ["ui_lost_place1", "ui_lost_place2", "ui_lost_place3"];

/** The points where things get lost; every island has them. */
export const hidingPlaces = [1, 2, 3, 4, 5, 6, 7, 101, 102, 103];
