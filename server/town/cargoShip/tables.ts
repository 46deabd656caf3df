/** How long the cargo ship stays at the quay, and how long it is at sea. */
export const voyage = { dockedMinutes: 30, awayMinutes: 60 };

/** Purchases a day; after the last the ship stays away until midnight. */
export const dailyPurchases = 12;

/** The prestige that each slot of the hold needs. The first holds wood, the others goods. */
export const slotPrestige = [0, 0, 750, 900];

/** Amount and price, in what dice rolls earn on average. */
export const timber = { icon: 1, woodRolls: 8, goldRolls: 6 };

/** A shop earns double while it has crates. The price is in minutes of its usual income. */
export const crates = { count: 6, minutesEach: 5, priceMinutes: 12, icons: [2, 3, 4, 5, 6, 7] };
