/* What other features' formulas ask of a player's staff cards. */

import { sumBy } from "../../core/numbers.ts";
import type { PlayerState } from "../../core/state.ts";
import { type Effect, incomeEffects, staffCards } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** Levels by card id. Pieces lie in the bag as `card<id>`. */
    cards: { levels: Record<number, number>; hasVisited: boolean };
  }
}

export const levelOf = ({ cards }: PlayerState, id: number) => cards.levels[id] ?? 0;

export const staffPercent = (player: PlayerState, effect: Effect) =>
  levelOf(player, staffCards[effect].id) * staffCards[effect].step;

export const raisedBy = (player: PlayerState, effect: Effect, amount: number) =>
  Math.round(amount * (1 + staffPercent(player, effect) / 100));

export const loweredBy = (player: PlayerState, effect: Effect, amount: number) =>
  Math.round(amount * (1 - staffPercent(player, effect) / 100));

/** The chance that a raid on this player fails: the staff stop a share of those that would succeed. */
export const chanceToStop = (victim: PlayerState, raid: "attack" | "ad", usual: number) =>
  usual + ((1 - usual) * staffPercent(victim, raid === "ad" ? "stopAdverts" : "stopAttacks")) / 100;

/** The time that a young pet waits for its next care. */
export const growthTime = (player: PlayerState, time: number) =>
  Math.round(time / (1 + staffPercent(player, "petGrowth") / 100));

/** Copies the effects on income into the town, whose formulas do not see the player. Count the income first. */
export function putStaffToWork(player: PlayerState) {
  const { town } = player;
  const bonus = sumBy(incomeEffects, (effect) => staffPercent(player, effect));
  for (const island of town.islands) island.staffBonus = bonus;
  town.awayBonus = { time: staffPercent(player, "awayTime"), gold: staffPercent(player, "awayGold") };
}
