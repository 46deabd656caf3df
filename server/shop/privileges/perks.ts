/* What other features' formulas ask of a player's privileges. */

import type { PlayerState } from "../../core/state.ts";
import type { Visit } from "../../core/visit.ts";
import { type staff, vip } from "./tables.ts";

export type Role = keyof typeof staff;

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** When the hire of each special staff member ends. */
    staffUntil: Partial<Record<Role, number>>;
  }
}

export const hiredUntil = (player: PlayerState, role: Role) => player.staffUntil[role] ?? 0;

export const isVip = ({ player: { vipUntil }, now }: Pick<Visit, "player" | "now">) =>
  vipUntil === -1 || vipUntil > now;

/** The life card multiplies what adverts and friends' gifts bring. */
export const lifeCardFactor = (player: PlayerState) => (player.vipUntil === -1 ? vip.lifeFactor : 1);
