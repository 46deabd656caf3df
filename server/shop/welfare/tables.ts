export const prestigeGift = {
  id: "purchase4301",
  price: 30,
  gotRewards: { diamond: 300 },
  steps: [100, 400, 900, 1600, 2500, 3500, 4500, 5500].map((prestige, index) => ({
    prestige,
    rewards: { gold: 20_000 },
    exRewards: { diamond: 100 + 50 * index, gold: 100_000 },
  })),
  formerNeeds: [50, 100, 200, 350, 500, 750, 1000, 1500],
};

/** The top-up that earns the card is the price of the diamond pack at `packIndex`. */
export const monthlyCard = { packIndex: 3, days: 30, dailyRewards: { diamond: 20, energy: 10 } };
