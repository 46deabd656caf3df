import type { Rewards } from "#core/data/wire.ts";
import type { SlingshotExchangeConfig } from "#games/slingshot/wire.ts";
import type { Schedule } from "../../core/calendar.ts";

/** A round lasts a week and rests on Sunday evening. Its items are cleared when it closes. */
export const schedule = { days: 7, phases: { open: 0, rest: 164 } } satisfies Schedule;

export const hoursToNewIsland = 8;

/** How often an island has boxes of each quality, and the gold in them, in rolls. */
export const qualities = [
  { quality: 1, weight: 60, goldRolls: 2 },
  { quality: 2, weight: 28, goldRolls: 3 },
  { quality: 3, weight: 12, goldRolls: 5 },
];

/** What a box holds. A collectible's weight counts only where the box's quality drops it. */
export const boxContents = {
  goldWeight: 40,
  collectibleWeights: { 1: 16, 2: 14, 3: 16, 4: 16 } as Record<number, number>,
  others: [
    { weight: 8, rewards: { energy: 3 } },
    { weight: 6, rewards: { slingshotStone: 2 } },
    { weight: 2, rewards: { slingshotCard: 1 } },
  ] as { weight: number; rewards: Rewards }[],
};

/** Where birds come from: the first visit of a round, videos, and cells of the dice board. */
export const birds = { perRound: 5, perVideo: 3, videosPerDay: 3, dropWeight: 20 };

export const exchanges: SlingshotExchangeConfig[] = [
  { id: 1, needs: [1, 2], rewards: { energy: 5 } },
  { id: 2, needs: [1, 2, 3], rewards: { energy: 12, slingshotStone: 2 } },
  { id: 3, needs: [1, 2, 4], rewards: { diamond: 10, energy: 15 } },
  { id: 4, needs: [3, 4], rewards: { diamond: 15, slingshotCard: 1 } },
  { id: 5, needs: [1, 2, 3, 4], rewards: { diamond: 25, energy: 30, wantedCard: 1 } },
];

/** Visits: a guest's shots at one island, the townspeople in the list, and how often the list may change. */
export const visits = { shots: 3, neighbours: 6, chosenFrom: 24, refreshMinutes: 30, videosPerDay: 5 };

/** How many news an owner keeps, and how many of the latest guests are told of shots. */
export const limits = { news: 30, guests: 10 };

/** Townspeople shoot at a player's island now and then, but leave some boxes; some have cleared their own. */
export const townShots = { minutes: 90, whileAway: 2, boxesLeft: 4, clearedChance: 0.15, boxDownChance: 0.25 };

/** The paid packs of a round, one after the other; the last stays on sale. */
export const gifts = [
  { id: "purchase8101", costNum: 6, rewards: { slingshotStone: 15, slingshotCard: 1, diamond: 30 } },
  { id: "purchase8102", costNum: 18, rewards: { slingshotStone: 45, slingshotCard: 4, diamond: 90 } },
];

export const veteranItems = { slingshotStone: 12, slingshotCard: 2, slingshot2: 2, slingshot3: 1 };
