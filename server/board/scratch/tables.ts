export const scratchCard = {
  highestNumber: 99,
  numbersInRow: 6,
  /** Each row with its chance to hold the lucky number. One always does: the card ends with congratulations. */
  rows: [
    { diamond: 1, chance: 1 },
    { diamond: 2, chance: 0.2 },
    { diamond: 5, chance: 0.1 },
    { diamond: 10, chance: 0.04 },
    { diamond: 50, chance: 0.004 },
  ],
  /** A player's first card, as its guide describes it: the first row wins. */
  first: { luckNum: 58, diamond: 10 },
  winnersShown: 6,
};
