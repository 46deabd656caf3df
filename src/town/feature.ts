/*
 * Registers the town with the core: the handler for the `island` data, an entry for the income
 * boost, the way home, a tick for visitors and the service that collects gold. The state itself
 * lives in the island model.
 */
import type { Feature } from "#core/feature.ts";
import { inTown } from "#core/flows/navigation/ways.ts";
import { countDown } from "#core/flows/seconds.ts";
import { Global } from "#core/state/Global.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { buffsLeft, islandData, setIslandData } from "./model/IslandProxy.ts";
import { collectAllGold } from "./tills/collectAllGold.ts";

/** The island on the screen, with its visitors and its income. */
export const town: Feature = {
  name: "town",
  takes: { island: setIslandData },
  entries: [
    {
      name: "incomeBuff",
      place: "top",
      order: 35,
      icon: "image/main/income",
      text: "ui_entry_income",
      goto: "upSpeed",
      remain: buffsLeft,
      // The same function feeds the countdown, so the entry goes when the time reaches 0.
      isShown: () => buffsLeft() > 0,
    },
  ],
  goto: {
    home: ({ done }) => {
      inTown();
      done?.();
    },
  },
  /** Ships arrive only while the island is on the screen. */
  everySecond: () => {
    // Off the screen, the visitor's remaining time stands still.
    if (Global.islandActive) countDown(islandData.visitorInfo, "remainTime");
  },
  services: { collectAllGold },
  ignoreLoading: [ServerMsg.island_visitor_add, ServerMsg.show_speed, ServerMsg.island_sync_gold],
};
