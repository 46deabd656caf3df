/** The energy panel's first way: the day's first claims are free, the others take a video or a share. */
export const byVideo = { id: 1, mergeEnergy: 20, freePerDay: 1, perDay: 6 };
/** Each claim of a day makes the next one `dearer`. */
export const byDiamonds = { id: 2, mergeEnergy: 100, perDay: 5, diamonds: 20, dearer: 20 };
/** The permanent VIP card multiplies both ways. */
export const vipFactor = 2;

export const energyGift = { id: "purchase9001", price: 6, perDay: 3, rewards: { mergeEnergy: 300, diamond: 60 } };

export const freeGift = { mergeEnergy: 15 };

/** One pack for each level of chest. The energy alone is worth the diamonds that the same money buys. */
export const packs = [
  { id: "purchase9011", lvl: 1, price: 1, perDay: 1, mergeEnergy: 50 },
  { id: "purchase9012", lvl: 2, price: 3, perDay: 2, mergeEnergy: 160 },
  { id: "purchase9013", lvl: 3, price: 6, perDay: 3, mergeEnergy: 330 },
  { id: "purchase9014", lvl: 4, price: 12, perDay: 3, mergeEnergy: 680 },
  { id: "purchase9015", lvl: 5, price: 30, perDay: 3, mergeEnergy: 1750, sparkles: true },
  { id: "purchase9016", lvl: 6, price: 68, perDay: 3, mergeEnergy: 4100, sparkles: true },
];
