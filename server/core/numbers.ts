export const sumBy = <T>(list: readonly T[], amountOf: (entry: T) => number) =>
  list.reduce((sum, entry) => sum + amountOf(entry), 0);

export const sumOf = (amounts: readonly number[]) => sumBy(amounts, (amount) => amount);

/** Keeps a value between two limits, both included. */
export const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(most, value));
