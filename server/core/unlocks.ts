import type { PlayerState } from "./state.ts";

/** Whether the player has opened a feature; `server/hud/unlock/tables.ts` lists them. */
export const hasUnlocked = (player: PlayerState, system: string) => player.unlocks.opened.includes(system);
