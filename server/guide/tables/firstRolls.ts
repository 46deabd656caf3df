/** A new player's first dice. They land on gold, wood, gold and gold, so that no event interrupts the first lesson. */
export const firstRolls: [number, number][] = [
  [2, 3],
  [4, 4],
  [1, 5],
  [6, 3],
];
