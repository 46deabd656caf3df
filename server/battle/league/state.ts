import type { Settlement } from "#battle/league/wire.ts";
import type { TaskStep } from "#battle/pass/wire.ts";
import type { Rewards } from "#core/data/wire.ts";

export interface League {
  isUnlocked: boolean;
  /** The ids of the saved lineup. */
  team: number[];
  /** Its power as the rankings list it: as of the last save, fight or look at them. */
  power: number;
  /** All stars of this season; grade and stage follow from them. */
  stars: number;
  mostStars: number;
  /** The best of all seasons. */
  best: { month: number; stars: number };
  wins: number;
  losses: number;
  /** What the boxes of won fights hold until one is opened. */
  unclaimed: Rewards;
  /** The last season's result, until the player has seen it. */
  ended: Settlement | null;
  /** How many of the boxes after the pass's last level were opened this season. */
  boxesOpened: number;
  /** The tasks that the latest fight has advanced. */
  movedTasks: TaskStep[];
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    league: League;
  }
}

export const newLeague = (): League => ({
  isUnlocked: false,
  team: [],
  power: 0,
  stars: 0,
  mostStars: 0,
  best: { month: 0, stars: 0 },
  wins: 0,
  losses: 0,
  unclaimed: {},
  ended: null,
  boxesOpened: 0,
  movedTasks: [],
});
