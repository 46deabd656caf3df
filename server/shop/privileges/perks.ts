/* What other features' formulas ask of a player's privileges. */

import type { Rewards } from "#core/data/wire.ts";
import type { PlayerState } from "../../core/state.ts";
import { type staff, vip } from "./tables.ts";

export type Role = keyof typeof staff;

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** When the hire of each special staff member ends. */
    staffUntil: Partial<Record<Role, number>>;
  }
}

export const hiredUntil = (player: PlayerState, role: Role) => player.staffUntil[role] ?? 0;

/** The life card multiplies what adverts and friends' gifts bring. */
export const lifeCardFactor = (player: PlayerState) => (player.vipUntil === -1 ? vip.lifeFactor : 1);

export const advertRewards = (player: PlayerState, rewards: Rewards): Rewards =>
  Object.fromEntries(Object.entries(rewards).map(([key, count]) => [key, count * lifeCardFactor(player)]));
