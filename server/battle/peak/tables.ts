import type { Schedule } from "../../core/calendar.ts";
import { sumBy } from "../../core/numbers.ts";
import type { Prize } from "../../core/ranking.ts";
import type { TextKey } from "../../core/texts.ts";

export const minutes = { preparing: 4, betting: 2, result: 1 };

export const stages: { name: TextKey; rounds: number }[] = [
  { name: "ui_peak_stage1", rounds: 6 },
  { name: "ui_peak_stage2", rounds: 3 },
  { name: "ui_peak_stage3", rounds: 3 },
];

export const roundCount = sumBy(stages, ({ rounds }) => rounds);
export const editionMinutes = minutes.preparing + roundCount * (minutes.betting + minutes.result);

/** Wednesdays and Sundays at 20:00. */
export const schedules = [2, 6].map((weekday): Schedule<"before" | "preparing" | "play" | "after"> => {
  const preparing = 24 * weekday + 20;
  const after = (passed: number) => preparing + passed / 60;
  return { days: 7, phases: { before: 0, preparing, play: after(minutes.preparing), after: after(editionMinutes) } };
});

export const joinRankLimit = 300;
export const groups = { count: 8, size: 8 };

export const bets = {
  /** A player with fewer coins is topped up to this once a round. */
  least: 50,
  limit: 1000,
  won: 2,
  lost: 0.5,
  /** The featured fight is the closest among this many of the strongest whose end is open. */
  candidates: 4,
  /** What the townspeople stake on a fight. */
  crowd: 6000,
};

export const keptLogEntries = 36;

/** Mailed after the edition. The last row is for all who took part. */
export const prizes: Prize[] = [
  { upTo: 1, rewards: { diamond: 200, petFood: 5000, petCoin: 6, petBoxKey3: 1 } },
  { upTo: 2, rewards: { diamond: 150, petFood: 4000, petCoin: 5, petBoxKey2: 2 } },
  { upTo: 3, rewards: { diamond: 120, petFood: 3000, petCoin: 4, petBoxKey2: 1 } },
  { upTo: 8, rewards: { diamond: 80, petFood: 2000, petCoin: 2 } },
  { upTo: 16, rewards: { diamond: 50, petFood: 1500, petCoin: 1 } },
  { upTo: 32, rewards: { diamond: 30, petFood: 1000, petCoin: 1 } },
  { upTo: 64, rewards: { diamond: 20, petFood: 600 } },
  { upTo: joinRankLimit, rewards: { petFood: 300 } },
];

/** Bets gain on average, as the help page promises. These prices keep the gain small. */
export const goods = [
  { id: 1, type: "petFood", val: 20, cost: 100, perWeek: 10 },
  { id: 2, type: "petTicket", val: 5, cost: 150, perWeek: 5 },
  { id: 3, type: "energy", val: 5, cost: 400, perWeek: 5 },
  { id: 4, type: "petCoin", val: 1, cost: 1600, perWeek: 3 },
  { id: 5, type: "petToy", val: 10, cost: 700, perWeek: 3 },
  { id: 6, type: "petBoxKey1", val: 1, cost: 800, perWeek: 3 },
  { id: 7, type: "diamond", val: 30, cost: 1500, perWeek: 2 },
  { id: 8, type: "petBoxKey2", val: 1, cost: 2400, perWeek: 1 },
  { id: 9, type: "petBoxKey3", val: 1, cost: 7000, perWeek: 1 },
];
