/*
 * Maps the names of guild destinations to the functions that lead there. Two of them share `enter`
 * and differ in the tab; chat and octopus tasks first try to switch tabs in place, and turn to the
 * guild's data only if that fails. Whether the player has a guild is read from
 * `LoginData.guild.gid`, where 0 means none.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { isLocked } from "#core/flows/navigation/ways.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { fetchGuildChat } from "#social/chat/requests.ts";
import { showOctopusTasks } from "./boss/requests.ts";
import { GuildProxy, GuildTab, isTabOpen, switchTab } from "./guild.ts";
import { openRaceMap } from "./race/BalloonGuildProxy.ts";

const isGuildLocked = () => isLocked(FeatureType.Guild, i18n.t("tips10"));

/** To the player's guild, or to those that could be joined. */
function enter(done: Trip["done"], tab?: GuildTab) {
  if (isGuildLocked()) return;
  if (LoginData.guild.gid > 0) {
    GuildProxy.getGuildData(({ guildEnterDot }) => {
      LoginData.guild.guildEnterDot = guildEnterDot;
      EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
      openView(ViewType.GuildMainView, tab, { openCall: done });
    });
  } else {
    // Without a guild the requested tab plays no part, and `done` is handed on as the join view's
    // `openCall`.
    HttpServer._ins.getReq(ServerMsg.guild_join_list, {}, (reply) =>
      openView(ViewType.GuildJoinView, reply, { openCall: done }),
    );
  }
}

function guildChat({ done }: Trip) {
  // Asked before the switch below, so it tells whether the chat was open already.
  if (isTabOpen(GuildTab.chat)) fetchGuildChat(() => {});
  if (switchTab(GuildTab.chat)) return done?.();
  GuildProxy.getGuildData(() => {
    openView(ViewType.GuildMainView, GuildTab.chat);
    done?.();
  });
}

function octopusTasks({ done }: Trip) {
  // A successful switch ends the trip here: the tasks are shown first, then `done` is called.
  if (switchTab(GuildTab.octopus)) {
    showOctopusTasks();
    done?.();
    return;
  }
  GuildProxy.getGuildData(() => {
    openView(ViewType.GuildMainView, GuildTab.octopus, { openCall: showOctopusTasks });
    done?.();
  });
}

function guildMatch({ done }: Trip) {
  // Neither a locked guild feature nor a missing guild calls `done`; the second shows a toast.
  if (isGuildLocked()) return;
  if (LoginData.guild.gid <= 0) return TipDefeat.show(i18n.t("guild282"));
  GuildProxy.getGuildData(() => {
    openRaceMap({ isFromMain: true });
    done?.();
  });
}

export const goto: Feature["goto"] = {
  guild: ({ done }) => enter(done),
  guildMonster: ({ done }) => enter(done, GuildTab.octopus),
  guildChat,
  guildOctopusMoreSpirit: octopusTasks,
  guildMatch,
};
