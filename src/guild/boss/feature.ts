/*
 * Ties the boss to the rest of the game through its destinations, its reward's place on screen and
 * its two pushes. An attack is passed on as an event, while a dot changes stored state.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { findInView } from "#core/kit/rewards/rewardPlace.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { enter, goToTab } from "../enter.ts";
import { guild } from "../guild.ts";
import { guildOctopusData } from "./record.ts";
import { showOctopusTasks } from "./requests.ts";

async function octopusTasks({ done }: Trip) {
  // The tab comes first, so the tasks open over it; `done` is not called if either step throws.
  await goToTab("octopus");
  await showOctopusTasks();
  done?.();
}

/** The giant octopus, which a guild fights together every day. */
export const guildBoss: Feature = {
  name: "guildBoss",
  goto: { guildMonster: (trip) => enter(trip, "octopus"), guildOctopusMoreSpirit: octopusTasks },
  rewardPlaces: { guildOctopusSpirit: () => findInView(ViewType.GuildMainView, "SpiritIcon") },

  pushes: {
    "guildOctopus:attack": {
      content: { totalHurt: "number", player: "record" },
      run: (attack) => EventCenter.dispatchEvent(EventConst.OctopusOtherPlayerAttack, attack),
      isWhole: true,
    },
    "guildOctopus:dot": () => {
      // Set here too because `refreshOctopusData` copies this flag over the guild's, and would
      // otherwise undo the light at its next merge.
      guildOctopusData.guildOctopusDot = 1;
      DataProxy.light(guild.guildData, "guildOctopusDot");
    },
  },
};
