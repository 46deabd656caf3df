/**
 * Costs are multiples of the worth of the shop that unlocks the facility; lists are indexed by the facility's level.
 */
export const facilities = {
  build: { cost: 3, prestige: 5 },
  upgrade: { cost: 8, growth: 3, prestige: 3 },
  maxLevel: 5,
  /** How much more all shops of the island earn, in percent. */
  bonus: [4, 6, 8, 10, 12, 14],
  /** Visitors at once, and seconds for each. The bench's pictures have this many seats. */
  places: [2, 2, 4, 4, 6, 6],
  seconds: [10, 9, 9, 8, 8, 7],
  /** How much faster visitors walk after a rest on the bench, in percent. */
  pace: [20, 25, 30, 35, 40, 50],
};

export interface FacilityPlan {
  id: number;
  /** How many shops must be open before it can be built. */
  needBuild: number;
}

/** Every island has the same twelve. */
export const facilityPlans: FacilityPlan[] = [1, 2, 2, 3, 3, 4, 4, 5, 5, 6, 6, 7].map((needBuild, index) => ({
  id: 101 + index,
  needBuild,
}));

/** The coin machine earns a share of the island's income, for at most `maxMinutes`. */
export const machine = { share: 0.1, maxMinutes: 120 };

/** The harbour's two upgrade tracks. Costs are multiples of the worth of the island's first shop. */
export const harbour = {
  /** The last level of each stage. */
  stages: [10, 20, 30],
  cost: 0.15,
  growth: 1.4,
  prestige: 1,
  /** What each level adds to the island's income, in percent. */
  bonus: 2,
  /** Seconds between two ships, and visitors on each, by level. */
  every: (dispatch: number) => 30 - 0.8 * (dispatch - 1),
  brings: (berths: number) => 2 + berths,
  /** The share of the visitors who come by night. */
  atNight: 0.5,
  /** The dispatch level that a capacity level needs. */
  needs: (berths: number) => berths,
};
