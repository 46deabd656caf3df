/**
 * `woodRolls` is a multiple of what a roll earns on average. `weights` are the zones' percentages, from the middle
 * outwards; the guide's text names them.
 */
export const factory = { woodRolls: 6, weights: [100, 70, 40] };
