/**
 * Limits for listing, applying to and recommending guilds, with the chance as a fraction.
 */
export const joining = { listLength: 6, mostApplicants: 30, recommendationsPerDay: 2, recommendChance: 0.2 };
