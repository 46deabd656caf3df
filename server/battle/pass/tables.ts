import type { Rewards } from "#core/data/wire.ts";
import type { Task } from "../../core/tasks.ts";
import type { TextKey } from "../../core/texts.ts";

export const passPoints = { win: 20, loss: 10, unlock: 300 };

export const passProduct = { id: "purchase11002", price: 30 };
/** The price in the seasons that sell it for diamonds. */
export const passDiamonds = 600;
/** The seasons take turns. */
export const unlockTypes = ["rmb", "diamond"] as const;

/** One reward a level and track; they repeat every five levels. */
const prizes = (level: number): [free: Rewards, paid: Rewards][] => [
  [{ petFood: 100 + 10 * level }, { diamond: 40 }],
  [{ petToy: 5 }, { petTicket: 30 }],
  [{ energy: 10 }, { petFood: 500 + 40 * level }],
  [{ petTicket: 10 }, { petMedicine: 3 }],
  [{ petBoxKey1: 1 }, level % 10 ? { petBoxKey2: 1 } : { petBoxKey3: 1 }],
];

export const passLevels = Array.from({ length: 30 }, (_, index) => {
  const [free, paid] = prizes(index + 1)[index % 5]!;
  return { id: index + 1, need: 100 * (index + 1), free, paid };
});

/** The box that points beyond the last level fill: a pet, and some of each range. */
export const finalBox = {
  points: 200,
  perSeason: 5,
  petBox: "petBox4",
  /** What takes the place of a box that was due when the season ended. */
  byMail: { petBoxKey3: 1, petFood: 500, diamond: 20 },
  ranges: [
    { type: "petFood", least: 200, most: 800 },
    { type: "petToy", least: 5, most: 20 },
    { type: "diamond", least: 10, most: 30 },
  ],
} as const;

export interface PassTask extends Task {
  /** Its text, and what fills the gap in place of `need`. */
  des: [text: TextKey, argument?: TextKey];
  score: number;
}

/** Ids are unique across both lists. */
export const dailyTasks: PassTask[] = [
  { id: 1, deed: "petFight", need: 1, des: ["ui_pets340"], score: 20 },
  { id: 2, deed: "petFight", need: 5, des: ["ui_pets340"], score: 30 },
  { id: 3, deed: "winPetFight", need: 3, des: ["ui_pets341"], score: 30 },
  { id: 4, deed: "roll", need: 50, des: ["ui_petPassRoll"], score: 20 },
];

export const seasonTasks: PassTask[] = [
  { id: 101, deed: "login", need: 7, des: ["ui_pets351"], score: 100 },
  { id: 102, deed: "petFight", need: 30, des: ["ui_pets340"], score: 100 },
  { id: 103, deed: "petFight", need: 100, des: ["ui_pets340"], score: 200 },
  { id: 104, deed: "winPetFight", need: 50, des: ["ui_pets341"], score: 200 },
  { id: 105, deed: "petGrade:3", need: 1, des: ["ui_pets344", "ui_pets280"], score: 100 },
  { id: 106, deed: "petGrade:5", need: 1, des: ["ui_pets344", "ui_pets282"], score: 200 },
];
