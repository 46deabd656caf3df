import type { Weeds } from "./debris.ts";
import { type Drawing, shifted, together } from "./drawing.ts";
import { drawHouse, type Frame, frameOf, type House, type Stage } from "./houses.ts";
import { type Ornament, type Spot, windowed } from "./ornaments.ts";
import { drawRuin } from "./ruins.ts";

export interface Shop {
  /** The middle of the front wall's foot, in island units. */
  at: [x: number, y: number];
  house: House;
  /** What lies about and is cleared away first. */
  rubbish?: Drawing[];
  /** What the steps after the house add, in their order. */
  ornaments: Ornament[];
  /** Which way the queue stands: 1 to the right, -1 to the left. */
  queue?: 1 | -1;
}

/** Puts the shops on their feet, in order. */
export const standOn = (feet: Shop["at"][], shops: Omit<Shop, "at">[]): Shop[] =>
  shops.map((shop, index) => ({ at: feet[index] ?? [0, 0], ...shop }));

export interface Placed {
  drawing: Drawing;
  /** Order among the shop's pictures, the highest in front. */
  z: number;
}

const houseZ = 20;

/** The spots of each kind, best first: x, y (downwards) and order. */
function spotsOf({ width, eaves, top, windows }: Frame): Record<Spot, [x: number, y: number, z: number][]> {
  const half = width / 2;
  const both = (x: number, y: number, z: number): [number, number, number][] => [
    [-x, y, z],
    [x, y, z],
  ];
  return {
    behind: [...both(half + 24, -16, 4), ...both(half + 74, -12, 3), [0, -60, 1]],
    ground: [[0, 0, 10]],
    wall: [[0, -5, houseZ + 1]],
    window: windows.map(([x, y]) => [x, -y, houseZ + 2]),
    roof: [...both(width * 0.29, -top + 34, houseZ + 3), [0, -top + 14, houseZ + 3]],
    awning: [[0, -82, houseZ + 4]],
    eaves: [
      [0, -eaves + 6, houseZ + 5],
      [0, -eaves + 22, houseZ + 6],
    ],
    sign: [
      [0, -eaves - (top - eaves) * 0.5, houseZ + 7],
      [width * 0.32, -eaves - (top - eaves) * 0.36, houseZ + 7],
    ],
    door: [[0, 0, houseZ + 4]],
    carpet: [[0, 0, houseZ + 8]],
    yard: [
      ...both(half + 32, 4, 40),
      ...both(80, 34, 50),
      ...both(134, 38, 51),
      ...both(half + 78, 14, 41),
      ...both(106, 68, 60),
      ...both(160, 66, 59),
      ...both(half + 92, 44, 52),
    ],
    fence: [[0, 84, 70]],
  };
}

/** Finds a spot for every ornament and draws it there. */
function arrange(name: string, house: House, stage: Stage, ornaments: Ornament[]): Placed[] {
  const frame = frameOf(house, stage);
  const free = spotsOf(frame);
  // Ornaments that have only one possible spot are placed first.
  const choosy = [...ornaments].sort((a, b) => Number(Boolean(a.icon)) - Number(Boolean(b.icon)));
  const placed = new Map<Ornament, Placed>();
  for (const ornament of choosy) {
    const other = ornament.icon ? (ornament.spot === "yard" ? "window" : "yard") : undefined;
    const kind = free[ornament.spot].length || !other ? ornament.spot : other;
    const spot = free[kind].shift();
    if (!spot)
      throw new Error(`${name} has no "${ornament.spot}" spot left for step ${ornaments.indexOf(ornament) + 2}`);
    const [x, y, z] = spot;
    const drawn = kind === "window" && ornament.icon ? windowed(ornament.icon, house.trim) : ornament.draw(frame);
    placed.set(ornament, { drawing: shifted(drawn, x, y), z });
  }
  return ornaments.map((ornament) => placed.get(ornament) as Placed);
}

export interface ShopPictures {
  /** Keyed by the end of the node's name: step and form. */
  steps: Record<string, Placed>;
  stages: Record<2 | 3, Drawing>;
  /** Each step by itself, for the build panel. */
  icons: Drawing[];
}

const rubbishSpots: [x: number, y: number][] = [
  [-74, 30],
  [78, 36],
];

export function drawShop(
  name: string,
  { house, rubbish = [], ornaments }: Shop,
  weeds: Weeds,
  number: number,
): ShopPictures {
  const steps: ShopPictures["steps"] = {};
  rubbish.forEach((heap, index) => {
    const [x, y] = rubbishSpots[index] ?? [0, 30];
    steps[`${index + 1}_1`] = { drawing: shifted(heap, x, y), z: 50 + index };
  });
  const main = rubbish.length + 1;
  steps[`${main}_1`] = { drawing: drawRuin(house, ornaments, weeds, number), z: houseZ };
  steps[`${main}_2`] = { drawing: drawHouse(house, 1), z: houseZ };
  arrange(name, house, 1, ornaments).forEach((placed, index) => {
    steps[`${main + 1 + index}_3`] = placed;
  });
  const whole = (stage: Stage) => {
    const parts = [...arrange(name, house, stage, ornaments), { drawing: drawHouse(house, stage), z: houseZ }];
    return together(...parts.sort((a, b) => a.z - b.z).map(({ drawing }) => drawing));
  };
  // Ornaments as wide as the house would look thin in a square icon, so they are drawn for a narrow house.
  const narrow = { ...frameOf(house, 1), width: 76 };
  const icons = ornaments.map(({ sample, draw }) => sample?.() ?? draw(narrow));
  return { steps, stages: { 2: whole(2), 3: whole(3) }, icons: [...rubbish, drawHouse(house, 1), ...icons] };
}
