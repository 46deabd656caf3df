/** The advert rewards for a player who runs out of energy, gold or wood; the gold in rolls. */
export const freebies = { energy: 10, energyLimit: 3, goldRolls: 8, wood: 30, limit: 5 };
