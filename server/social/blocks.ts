import type { Visit } from "../core/visit.ts";

declare module "../core/state.ts" {
  interface PlayerParts {
    /** The uids that the player has blocked. */
    blackIds: number[];
  }
}

export const hasBlocked = ({ player }: Visit, uid: number | undefined) => player.blackIds.some((id) => id === uid);
