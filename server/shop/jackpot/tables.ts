export const jackpot = {
  /** It runs once a day, from the roll with this number, for some hours. */
  rolls: 40,
  hours: 4,
  /** One spin after the other; each multiplies the prizes. */
  spins: [
    { orderId: "", price: 0, factor: 1 },
    { orderId: "purchase4401", price: 6, factor: 12 },
    { orderId: "purchase4402", price: 18, factor: 38 },
    { orderId: "purchase4403", price: 30, factor: 66 },
  ],
  prizes: [
    { id: 1, type: "energy", cnt: 10, pro: 0.25 },
    { id: 2, type: "diamond", cnt: 6, pro: 0.15 },
    { id: 3, type: "energy", cnt: 12, pro: 0.2 },
    { id: 4, type: "diamond", cnt: 10, pro: 0.1 },
    { id: 5, type: "energy", cnt: 15, pro: 0.15 },
    { id: 6, type: "diamond", cnt: 20, pro: 0.05 },
    { id: 7, type: "energy", cnt: 20, pro: 0.075 },
    { id: 8, type: "energy", cnt: 50, pro: 0.025 },
  ],
};
