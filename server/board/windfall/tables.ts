/** After a coin cell an advert may bring its gold several times more. */
export const windfall = { chance: 0.08, fromMove: 20, multipliers: [3, 5, 8], dailyLimit: 5 };
