/*
 * Registers two buttons for the right side of the screen, each shown only on its own kind of host.
 */
import type { Feature } from "#core/feature.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { isMiniGame, isTT } from "#core/utils/channel.ts";

/** Cards sent to single friends, and clips of the game. */
export const sharing: Feature = {
  name: "sharing",
  entries: [
    {
      name: "invite2Gate",
      place: "right",
      order: 80,
      item: "ShareToFriendGate",
      // The switch is text, so it is compared with "true"; a plain truth test would let "false"
      // pass.
      isShown: () => isMiniGame() && LoginData.envConf.dirShare === "true",
    },
    {
      name: "ttRecord",
      place: "right",
      order: 85,
      item: "RecordGate",
      isShown: () => isTT() && Global.isAudit,
    },
  ],
};
