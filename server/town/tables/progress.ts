/**
 * How a typical town grows. Ages are counted in shops: a shop is 1 old when the work on the next one begins.
 */
export const typicalGrowth = {
  /** The age at which a shop has all its steps and opens. */
  opensAt: 0.6,
  /** The ages at which a shop, and a facility, have reached their last level. */
  shopDoneAt: 6,
  facilityDoneAt: 7,
  /** The same for the harbour, by the age of the island's first shop. */
  harbourDoneAt: 12,
};
