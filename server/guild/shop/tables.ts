/**
 * Sets the price, limits and prizes of the shop's draw. The handlers number prizes by their place
 * in the list, so moving an entry changes its id. Ten draws at the single stake cost 5000 coins.
 */
export const draws = { cost: 500, perDay: 10, doubleLimit: 5 };

/** Clockwise from the upper left. The chances add up to 1. */
export const prizes = [
  { key: "energy", count: 5, pro: 0.18 },
  { key: "diamond", count: 5, pro: 0.12 },
  { key: "petFood", count: 20, pro: 0.12 },
  { key: "videoCard", count: 1, pro: 0.06 },
  { key: "energy", count: 10, pro: 0.1 },
  { key: "horn", count: 1, pro: 0.08 },
  { key: "diamond", count: 50, pro: 0.01 },
  { key: "petToy", count: 5, pro: 0.1 },
  { key: "wantedCard", count: 1, pro: 0.08 },
  { key: "energy", count: 30, pro: 0.025 },
  { key: "doubleGoldCard", count: 1, pro: 0.065 },
  { key: "diamond", count: 15, pro: 0.06 },
];
