/*
 * Lists two ways to show the map: with the player's islands as they are, and with six finished
 * ones.
 */
import { finishedIsland } from "../../server/town/heyday.ts";
import type { Views } from "../driver/ways.ts";

export const views: Views = {
  MapView: [
    { taps: ["m_map"] },
    {
      state: "all open",
      prepare: ({ player }) => (player.town.islands = [1, 2, 3, 4, 5, 6].map((id) => finishedIsland(id))),
      taps: ["m_map"],
    },
  ],
};
