/*
 * Sets the hours and energy of each window; the end hour is excluded.
 */
import type { DailyEnergy } from "#daily/energy/wire.ts";

export const energyWindows: DailyEnergy["configList"] = [
  { timeRange: [7, 11], rewards: { energy: 10 } },
  { timeRange: [12, 15], rewards: { energy: 40 } },
  { timeRange: [18, 22], rewards: { energy: 55 } },
];
