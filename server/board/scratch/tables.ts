export const scratchCard = {
  highestNumber: 99,
  numbersInRow: 6,
  /** Each row with its chance to hold the lucky number. */
  rows: [
    { diamond: 1, chance: 0.6 },
    { diamond: 2, chance: 0.3 },
    { diamond: 5, chance: 0.12 },
    { diamond: 10, chance: 0.04 },
    { diamond: 50, chance: 0.004 },
  ],
  /** A player's first card, as its guide describes it: the first row wins. */
  first: { luckNum: 58, diamond: 10 },
  winnersShown: 6,
};
