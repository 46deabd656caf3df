/*
 * Registers the guild with the game: its menu button, badge, route, view settings, reward place
 * and pushes. The button names the badge and the route by the key "guild", so those keys have to
 * stay in step. When guild state arrives, a positive gid ends the search for a guild, and any
 * other value makes the player leave.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { findInView } from "#core/kit/rewards/rewardPlace.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { enter } from "./enter.ts";
import { endSearch, leaveGuild, memberViews } from "./membership.ts";

/** The guild as a whole. Each of its parts is a feature of its own. */
export const guild: Feature = {
  name: "guild",

  entries: [
    {
      name: "menu_btn_guild",
      place: "bottomLeft",
      order: 30,
      icon: "image/main/guild",
      text: "ui_main4",
      dot: "guild",
      goto: "guild",
      system: FeatureType.Guild,
      lock: { name: "lockGuild", key: FeatureType.Guild, text: "ui_main4" },
    },
  ],
  dots: {
    // Has three results. With raceDot [0, 1, 0] the second entry gives true; with [0, 0, 1], or
    // with guildEnterDot alone, it is "quiet"; with nothing set it is false.
    guild: () => {
      const [, hasReward] = LoginData.race.raceDot;
      return (
        Boolean(hasReward) || ([LoginData.guild.guildEnterDot, ...LoginData.race.raceDot].some(Boolean) && "quiet")
      );
    },
  },
  goto: { guild: (trip) => enter(trip) },

  // The push of an acceptance or an expulsion is lost while the game is in the background.
  takes: { guild: ({ gid }) => (gid > 0 ? endSearch() : leaveGuild()) },

  views: {
    ...Object.fromEntries(memberViews.map((view) => [view, { isForMembers: true }])),
    [ViewType.GuildMainView]: { isForMembers: true, hidesTitle: true, exit: "BtnBack" },
  },
  rewardPlaces: {
    "guildCoin*": () =>
      UIView._ins.isShow(ViewType.GuildGoldWashView) ? null : findInView(ViewType.GuildMainView, "guildCoin"),
  },

  pushes: { "guild:dot-enter": () => DataProxy.light(LoginData.guild, "guildEnterDot") },
};
