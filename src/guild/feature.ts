import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { findInView } from "#core/kit/rewards/rewardPlace.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { fetchGuildChat } from "#social/chat/requests.ts";
import { cancelAsk, helpAsk, listLine } from "./chatLines.ts";
import { enter, goToTab } from "./enter.ts";
import { guild as model, setGuildDot } from "./guild.ts";
import { showGuildInvite } from "./joining/recommend.ts";
import { endSearch, fetchApplicants, forMembers, leaveGuild } from "./membership.ts";
import { takeNews } from "./news.ts";
import { isTabOpen } from "./tabs.ts";
import type { GuildDotRecord } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Services {
    showGuildInvite: typeof showGuildInvite;
  }
}

async function guildChat({ done }: Trip) {
  if (isTabOpen("chat")) await fetchGuildChat();
  await goToTab("chat");
  done?.();
}

const lightPlace = (place: keyof GuildDotRecord) => () => {
  DataProxy.light(LoginData.guild, "guildEnterDot");
  LoginData.guild.guildTaskDot = 1;
  setGuildDot(place, 1);
};

const refreshApplicants = async () =>
  EventCenter.dispatchEvent(EventConst.RefreshGuildVerifyList, await fetchApplicants());

/** Membership, hall, chat, and what members share. The boss and the competitions are features of their own. */
export const guild: Feature = {
  name: "guild",
  services: { showGuildInvite },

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
  dots: { guild: () => Boolean(LoginData.guild.guildEnterDot) || LoginData.race.raceDot.some(Boolean) },
  goto: { guild: (trip) => enter(trip), guildChat },

  takes: {
    guild: ({ gid, slotList }) => {
      if (slotList) model.guildData.slotList = slotList;
      // The push of an acceptance or an expulsion is lost while the game is in the background.
      return gid > 0 ? endSearch() : leaveGuild();
    },
  },

  views: {
    ...forMembers(
      ViewType.GuildMembersView,
      ViewType.GuildManagerView,
      ViewType.GuildMembersRecruitView,
      ViewType.GuildMembersVerifyView,
      ViewType.GuildSettingView,
      ViewType.GuildRenameView,
      ViewType.GuildEditNoticeView,
      ViewType.GuildEditConnectionView,
      ViewType.GuildGiftBoxView,
      ViewType.GuildGiftBoxOpenView,
      ViewType.GuildJigsawAskView,
      ViewType.GuildJigsawListView,
      ViewType.GuildShopView,
      ViewType.GuildStarRewardView,
      ViewType.GuildStarRewardConfigView,
      ViewType.GuildTaskContributeView,
    ),
    [ViewType.GuildMainView]: { isForMembers: true, hidesTitle: true, exit: "BtnBack" },
    [ViewType.GuildJoinView]: { hidesTitle: true },
  },
  rewardPlaces: {
    "guildCoin*": () =>
      UIView._ins.isShow(ViewType.GuildGoldWashView) ? null : findInView(ViewType.GuildMainView, "guildCoin"),
  },

  pushes: {
    "guild:chat": {
      content: { type: "number", uid: "number?", content: "text?", extraData: "record?" },
      run: (line) => {
        listLine(line);
        return takeNews(line);
      },
    },
    "guild:cancel": { content: "number", run: cancelAsk },
    "guild:help": { content: "number", run: helpAsk },
    "guild:gift": {
      content: { boxId: "number", id: "number", uid: "number?", name: "text?", rewards: "record?" },
      run: (gift) => EventCenter.dispatchEvent(EventConst.GuildOpenGiftBox, gift),
    },

    "guild:sign": {
      content: "number",
      run: (signCnt) => {
        model.guildData.signCnt = signCnt;
        EventCenter.dispatchEvent(EventConst.RefreshGuildHallBaseInfo);
      },
    },

    "guild:dot-enter": () => DataProxy.light(LoginData.guild, "guildEnterDot"),
    "guild:dot-gift": lightPlace("gift"),
    "guild:dot-jigsaw": lightPlace("jigsaw"),
    "guild:dot-task": lightPlace("task"),
    "guild:dot-member": () => {
      if (!UIView._ins.isShow(ViewType.GuildMembersView)) return lightPlace("member")();
      DataProxy.light(LoginData.guild, "guildEnterDot");
      return refreshApplicants();
    },
    "guild:verify": {
      content: { memberDot: "number?" },
      run: ({ memberDot }) =>
        UIView._ins.isShow(ViewType.GuildMembersVerifyView)
          ? refreshApplicants()
          : setGuildDot("member", memberDot ?? 0),
    },
  },
};
