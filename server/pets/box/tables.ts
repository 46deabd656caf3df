import type { PetBoxConfig } from "#pets/box/wire.ts";
import type { BornQuality } from "../tables/grades.ts";

/** The weights of the grades in each box, by the box's reward key. */
export const boxContents = {
  petBox1: { N: 60, R: 32, S: 8 },
  petBox2: { R: 50, S: 38, SR: 12 },
  petBox3: { S: 45, SR: 43, SSR: 12 },
  petBox4: { SR: 70, SSR: 30 },
  petBox5: { SSR: 1 },
} satisfies Record<string, Partial<Record<BornQuality, number>>>;

export type BoxType = keyof typeof boxContents;
export type Box = PetBoxConfig & { type: BoxType };

/** The first one can also be opened free or for a video, a few times a day. */
export const keyBoxes: Box[] = [
  { id: 1, type: "petBox1", costType: "petBoxKey1", costNum: 1, colorStone: 1 },
  { id: 2, type: "petBox2", costType: "petBoxKey2", costNum: 1, colorStone: 4 },
  { id: 3, type: "petBox3", costType: "petBoxKey3", costNum: 1, colorStone: 10 },
];

export const stoneBoxes: Box[] = [
  { id: 4, type: "petBox4", costType: "colorStone", costNum: 100, colorStone: 0 },
  { id: 5, type: "petBox5", costType: "colorStone", costNum: 300, colorStone: 0 },
];

export const opensPerDay = { free: 1, video: 3 };

/** The amounts of colour stones for which the client has a flight. */
export const stoneFlights = [1, 4, 10, 40];
