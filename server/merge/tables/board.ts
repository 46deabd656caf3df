/** The first board by rows: an item id, negative under a veil, 0 for a free cell. The guide merges 45, 44, 54 and 55 into a tree. */
export const firstBoard = [
  [-4401, -4402, 4401, -5301, -5302, -2202, 1203],
  [-4403, -5401, 2302, -5303, 4301, -4301, -4302],
  [-5104, -5103, -5102, 0, 0, 2401, -4303],
  [-2101, -5101, 0, 4101, 4101, 0, -5102],
  [-2301, 0, 0, -4102, -4103, 0, -5101],
  [-5103, -5102, 0, 0, 0, 0, -2401],
  [-4203, -4202, 4201, -5201, 1202, -5202, -2102],
  [-5203, -2201, -4201, 1701, -5104, -5204, 1204],
];

/** Clouds hide their cells of the first board. Type 1 covers three columns, type 2 two; both cover two rows. */
export const clouds = [
  { id: 1, begin: "71", type: 1, needPrestige: 1550 },
  { id: 2, begin: "74", type: 2, needPrestige: 1650 },
  { id: 3, begin: "15", type: 1, needPrestige: 1800 },
  { id: 4, begin: "76", type: 2, needPrestige: 2000 },
  { id: 5, begin: "13", type: 2, needPrestige: 2250 },
  { id: 6, begin: "11", type: 2, needPrestige: 2500 },
];

/** Lifting a veil costs this for each level of the item. */
export const veilDiamonds = 4;
export const energy = { max: 100, everySeconds: 120 };
/** Each slot that is bought makes the next one `dearer`. */
export const bag = { slots: 4, unlockCostDiamond: 50, dearer: 25 };
/** Finding an item pays this much merge energy for each of its levels. */
export const atlasEnergy = 1;
export const autoMergeTrial = { trials: 3, useCnt: 5 };
export const display = { tipSecond: 5, newElementPopLimit: 4 };

export const orders = {
  atOnce: 4,
  customers: 6,
  /** Two taps on the first tree serve it. */
  first: [5101, 5101],
  /** Until this many orders are done, a finger shows each one that can be claimed. */
  hinted: 5,
  /** Needs begin at these levels, and the highest rises by one after each `ordersPerLevel` orders. */
  lowestLvl: 2,
  highestLvl: 3,
  ordersPerLevel: 8,
  twoNeedsChance: 0.5,
  /** For each item of level 1 that went into the needs. */
  pay: { heart: 1, gold: 300 },
  /** Every nth order asks for a level less at the same pay. */
  discountEvery: 7,
  discount: 0.5,
  /** Every nth finished order brings a chest, of one of these levels. */
  chestEvery: 3,
  chestLevels: [1, 1, 1, 2, 2, 3, 4],
};
