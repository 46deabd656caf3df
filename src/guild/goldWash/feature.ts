/*
 * Tells the core how a pushed update gets into the shared guild data, when the two dots are lit,
 * and at which nodes of the open views the rewards have their place.
 */
import type { Feature } from "#core/feature.ts";
import { findInView } from "#core/kit/rewards/rewardPlace.ts";
import { stampArrival } from "#core/net/arrival.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { guild } from "../guild.ts";
import { hasGoldWashDot, refreshGuildData } from "./GuildGoldWashCtl.ts";

/** The weekly map battle between guilds. */
export const goldWash: Feature = {
  name: "goldWash",
  pushes: {
    "goldWash:sync": {
      content: { blocks: "record?", guildScore: "record?", dotInfo: "record?" },
      run: (update) => {
        // Its seconds count from now, like those of a reply.
        stampArrival(update);
        // Must follow the stamp: otherwise the update would be taken in while its countdowns have
        // no starting point.
        refreshGuildData(update);
      },
      isWhole: true,
    },
  },
  dots: { goldWashEntry: hasGoldWashDot, goldWashReward: () => Boolean(guild.goldWash?.dotInfo.score) },
  rewardPlaces: {
    goldWashShovel: () => findInView(ViewType.GuildGoldWashTop, "goldWashShovel"),
    goldWashFlag: () => findInView(ViewType.GuildGoldWashTop, "goldWashFlag"),
    goldWashBone: () => findInView(ViewType.GuildGoldWashTop, "goldWashBone"),
    // Gold has its place in the map view itself, unlike the three supplies.
    goldWashGold: () => findInView(ViewType.GuildGoldWashView, "goldWashGold"),
  },
};
