/*
 * Lists the states in which the main screen, its top bar and the unlock announcement are shown,
 * each with changes made to the player beforehand.
 */
import type { Views } from "../driver/ways.ts";
import { boostIncome } from "../town/setups.ts";

export const views: Views = {
  MainButton: [
    {},
    { state: "with an income buff", prepare: boostIncome },
    {
      state: "with locked features",
      prepare: ({ player }) => {
        player.bag.prestige = 70;
        player.unlocks.opened = player.unlocks.opened.filter((system) => !["guild", "cargoShip"].includes(system));
      },
    },
  ],
  MenuTop: {
    state: "with next to nothing",
    prepare: ({ player }) => Object.assign(player.bag, { gold: 0, diamond: 0, wood: 7 }),
  },
  UnlockFeatureView: {
    // With "goOut" locked again, there is a feature to announce.
    prepare: ({ player: { unlocks } }) => (unlocks.opened = unlocks.opened.filter((system) => system !== "goOut")),
  },
};
