/*
 * Declares the title and exit settings of the guild views, and where guild rewards find their icon
 * on screen.
 */
import type { Feature } from "#core/feature.ts";
import { findInView } from "#core/kit/rewards/rewardPlace.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";

export const views: Feature["views"] = {
  [ViewType.GuildJoinView]: { hidesTitle: true },
  [ViewType.GuildMainView]: { hidesTitle: true, exit: "BtnBack" },
  [ViewType.BalloonGuildView]: { hidesTitle: true, exit: "BtnBack" },
};

/**
 * Functions, so that the icon is looked up when asked for; guildCoin gives null while
 * GuildGoldWashView is shown.
 */
export const rewardPlaces: Feature["rewardPlaces"] = {
  guildOctopusSpirit: () => findInView(ViewType.GuildMainView, "SpiritIcon"),
  "guildCoin*": () =>
    UIView._ins.isShow(ViewType.GuildGoldWashView) ? null : findInView(ViewType.GuildMainView, "guildCoin"),
};
