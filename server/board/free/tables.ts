/** The advert rewards for a player who runs out of energy, gold or wood; the latter two in rolls. */
export const freebies = { energy: 10, energyLimit: 3, rolls: 8, limit: 5 };
