export const boost = {
  needed: 3,
  most: 5,
  /** The pedigree without supporters, and what each of them adds. */
  pedigree: 0.3,
  share: { player: 0.05, newPlayer: 0.14 },
  /** A supporter below this prestige counts as a new player. */
  newBelowPrestige: 30,
  /** Minutes between two townspeople who come to help, until there are enough. */
  townspersonMinutes: 10,
};
