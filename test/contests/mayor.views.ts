/*
 * Describes how to bring up each view of the mayor's pass in a known state. An entry may first
 * prepare the player on the server, then open the view, and may wait for a moment of its
 * animation.
 */
import { services } from "#core/plugins.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import type { Visit } from "../../server/core/visit.ts";
import type { Player } from "../driver/Player.ts";
import type { Views, Way } from "../driver/ways.ts";

/** Nothing has changed since the last visit, so no animation plays. */
function upToDate({ player }: Visit) {
  // At level 3 with the free rewards 1 and 2 claimed, nothing is left to claim either.
  player.vipUntil = 0;
  Object.assign(player.mayorPass, {
    level: 3,
    lastLevel: 3,
    exp: 5,
    lastExp: 5,
    claimed: { free: [1, 2], special: [] },
  });
}

const behind = (button: string): Way => ({
  prepare: upToDate,
  // The button belongs to BestMayorView, so that view is opened before the tap that leads to the
  // one wanted.
  open: (game: Player) => {
    services.showBestMayorView?.();
    return game.tap(`BestMayorView/${button}`);
  },
});

export const views: Views = {
  BestMayorView: [
    { prepare: upToDate, open: () => services.showBestMayorView?.() },
    {
      state: "VIP, levelling up",
      // Leaves the record of the pass as it is, unlike upToDate, so that there are still levels to
      // replay.
      prepare: ({ player }) => (player.vipUntil = -1),
      open: () => services.showBestMayorView?.(),
      wait: 4.2,
    },
  ],
  BestMayorTaskView: behind("taskBtn"),
  BestMayorBuyView: behind("buyBtn"),
  BestMayorHelpView: behind("helpBtn"),
  BestMayorMesView: behind("msgBtn"),
  BestMayorUnlockView: { open: () => openView(ViewType.BestMayorUnlockView), wait: 0.5 },
  BestMayorLeaflet: { open: () => openView(ViewType.BestMayorLeaflet) },
};
