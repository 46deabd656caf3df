import type { Feature } from "#core/feature.ts";
import { findInView } from "#core/kit/rewards/rewardPlace.ts";
import { stampArrival } from "#core/net/arrival.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { guild } from "../guild.ts";
import { forMembers } from "../membership.ts";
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
        refreshGuildData(update);
      },
    },
  },
  views: forMembers(
    ViewType.GuildGoldWashContributionView,
    ViewType.GuildGoldWashCourtInfoView,
    ViewType.GuildGoldWashDefenseRewardView,
    ViewType.GuildGoldWashDefensiveRecordView,
    ViewType.GuildGoldWashHelpView,
    ViewType.GuildGoldWashInfoView,
    ViewType.GuildGoldWashInviteMembersView,
    ViewType.GuildGoldWashLevelResultView,
    ViewType.GuildGoldWashLotteryInfoView,
    ViewType.GuildGoldWashLotteryView,
    ViewType.GuildGoldWashOccupyDefeatView,
    ViewType.GuildGoldWashOccupySuccessView,
    ViewType.GuildGoldWashOccupyView,
    ViewType.GuildGoldWashOwnerRewardView,
    ViewType.GuildGoldWashPassUnlockView,
    ViewType.GuildGoldWashPassView,
    ViewType.GuildGoldWashPetLineupView,
    ViewType.GuildGoldWashPetVsPreView,
    ViewType.GuildGoldWashRankView,
    ViewType.GuildGoldWashReward,
    ViewType.GuildGoldWashShovelRewardView,
    ViewType.GuildGoldWashTeamView,
    ViewType.GuildGoldWashTipsView,
    ViewType.GuildGoldWashTop,
    ViewType.GuildGoldWashUpView,
    ViewType.GuildGoldWashView,
  ),
  dots: { goldWashEntry: hasGoldWashDot, goldWashReward: () => Boolean(guild.goldWash?.dotInfo.score) },
  rewardPlaces: {
    goldWashShovel: () => findInView(ViewType.GuildGoldWashTop, "goldWashShovel"),
    goldWashFlag: () => findInView(ViewType.GuildGoldWashTop, "goldWashFlag"),
    goldWashBone: () => findInView(ViewType.GuildGoldWashTop, "goldWashBone"),
    goldWashGold: () => findInView(ViewType.GuildGoldWashView, "goldWashGold"),
  },
};
