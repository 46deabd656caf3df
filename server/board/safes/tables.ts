export const safes = {
  caught: 0.15,
  /** What all four hold together, in rolls and for a bet of 1. */
  goldRolls: 6,
  /** How that may be split among them. One is always empty: a perfect robbery leaves that one shut. */
  splits: [
    [0.5, 0.3, 0.2, 0],
    [0.4, 0.35, 0.25, 0],
    [0.6, 0.25, 0.15, 0],
  ],
  keys: 3,
  /** The victim loses at most this share of what lies in their tills. */
  tillShare: 0.2,
};
