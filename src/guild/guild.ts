import type { Flag } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Params, Path, Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { ChatMsgRecord } from "#social/chat/wire.ts";
import type { GiftBoxCardRecord, GuildGiftBoxRecord } from "./boxes/wire.ts";
import type { GuildMainView } from "./GuildMainView.tsx";
import type { GoldWashState, GoldWashSummary } from "./goldWash/wire.ts";
import type { GuildTaskRecord } from "./tasks/wire.ts";
import type { GuildDotRecord, GuildDots, GuildMemberRecord, GuildRecord, GuildShowReply } from "./wire.ts";
import { GuildPosition, JoinRule } from "./wireRules.ts";

/** The tabs of the guild's main view. */
export enum GuildTab {
  hall = "0",
  chat = "1",
  octopus = "2",
  match = "3",
  task = "4",
}

const emptyRecord: GuildRecord = {
  ...{ id: 0, name: "", notice: "", contact: "", recruitNotice: "", guildCoin: 0, members: [], slotList: [] },
  ...{ icon: 0, verify: JoinRule.anyone, prestige: 0, autoQuit: 0, raceAcceptLimit: 0 },
  ...{ exp: 0, expLvl: 0, expBoxsLvl: 0, expBeginNum: 0, expBoxs: [] },
  ...{ sign: 0, signCnt: 0, signRewards: {}, signBoxs: [] },
  guildDot: { gift: 0, jigsaw: 0, member: 0, task: 0, star: 0, shop: 0, contact: 0 },
  guildOctopusDot: 0,
  guildStars: { starActive: 0, starRace: 0 },
};

export const guild = {
  /** Replaced whole by every fetch, so keep no reference to it. */
  guildData: emptyRecord,
  /** The guild channel, oldest first. */
  guildChatList: [] as ChatMsgRecord[],
  guildGiftBoxData: [] as GuildGiftBoxRecord[],
  /** The cards of the box that was shown last. */
  guildGiftBoxOpenData: [] as GiftBoxCardRecord[],
  guildTaskData: { taskBoxsLvl: 1, taskBoxsExp: 0, taskBoxsNeedExp: 1, taskList: [], task: null } as GuildTaskRecord,
  /** The map battle: its summary comes with the guild, its whole state when the map is entered. */
  goldWash: null as GoldWashSummary | null,
  guildGoldWashData: null as GoldWashState | null,
  /** Counts how often the player has left a guild, so that a reply from before that is dropped. */
  departures: 0,
};

/** Text keys, by post and by join rule. */
export const positionLabels = ["", "guild22", "guild24", "guild26", "guild28"];
export const verifyLabels = ["guild12", "guild13", "guild14"];

const positionLooks = new Map<number, [label: string, outline: string]>([
  [GuildPosition.leader, ["guild22", "#AD2D16"]],
  [GuildPosition.viceLeader, ["guild24", "#0C6089"]],
  [GuildPosition.elite, ["guild26", "#6b14ae"]],
  [GuildPosition.member, ["guild28", "#9b6e0d"]],
  [GuildPosition.former, ["guild207", "#515151"]],
]);

const unknownMember: GuildMemberRecord = {
  ...{ uid: -1, name: "", headImg: "", nowAvatarFrame: 1, isVip: 0, gender: 0, prestige: 0 },
  ...{ position: GuildPosition.member, exp: 0, offlineSecond: 0 },
};

const memberFolders = ["guild/", "miniGames/guildOctopus/", "miniGames/balloonGuild/"];
const outsiderViews: ViewType[] = [ViewType.GuildJoinView, ViewType.GuildCreateView, ViewType.GuildMembersInviteView];

const indexById = (options: { id: number }[], id: number) =>
  Math.max(
    0,
    options.findIndex((option) => option.id === id),
  );

export class GuildProxy {
  static getGuildIcon(icon: number) {
    return `image/guild/merge/guild_logo_${icon}`;
  }

  static getGuildPosition(position: GuildPosition) {
    return `image/guild/merge/guild_position_${position}`;
  }

  /** The text key of a post and the colour of its outline. */
  static getGuildPositionLabel(position: number) {
    return positionLooks.get(position) ?? (["", ""] as const);
  }

  /** Somebody who is not listed counts as a plain member, with the uid -1. */
  static getMemberByUid(uid: number | string) {
    return guild.guildData.members.find((member) => member.uid === Number(uid)) ?? unknownMember;
  }

  static getMemberAutoQuitIndexById(id: number) {
    return indexById(LoginData.setMemberAutoQuit, id);
  }

  static getRaceAcceptLimitIndexById(id: number) {
    return indexById(LoginData.setRaceAcceptLimit, id);
  }

  /** Fetches and stores the guild. */
  static getGuildData(done: (reply: GuildShowReply) => void, failed?: () => void) {
    const { departures } = guild;
    const take = (reply: GuildShowReply) => {
      if (departures !== guild.departures) return failed?.();
      storeGuild(reply);
      done(reply);
    };
    HttpServer._ins.getReq(ServerMsg.guild_show, {}, take, failed);
  }

  /** Fetches the guild again while the player is looking at it. */
  static refreshGuildData() {
    if (!UIView._ins.isShow(ViewType.GuildMainView)) return;
    GuildProxy.getGuildData(() => {
      EventCenter.dispatchEvent(EventConst.RefreshGuildHallBaseInfo);
      // The dots depend on the player's post, which may have changed.
      EventCenter.dispatchEvent(EventConst.RefreshGuildRed);
      if (UIView._ins.isShow(ViewType.GuildMembersView)) EventCenter.dispatchEvent(EventConst.RefreshGuildData);
    });
  }

  /** Closes every view that is for members only, those of the boss and the competitions included. */
  static destoryAllView() {
    for (const view of Object.values(ViewType)) {
      const isForMembers = memberFolders.some((folder) => view.startsWith(folder)) && !outsiderViews.includes(view);
      if (isForMembers) UIView._ins.destroyView(view);
    }
  }

  static refreshGuildRedData({ guildDot, guildEnterDot }: { guildDot?: GuildDotRecord; guildEnterDot?: Flag }) {
    if (guildDot) {
      guild.guildData.guildDot = guildDot;
      EventCenter.dispatchEvent(EventConst.RefreshGuildRed);
    }
    if (guildEnterDot === undefined) return;
    LoginData.guild.guildEnterDot = guildEnterDot;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  }

  static refreshGuildCoins({ guildCoin }: { guildCoin?: number }) {
    if (guildCoin === undefined) return;
    guild.guildData.guildCoin = guildCoin;
    EventCenter.dispatchEvent(EventConst.RefreshGuildCoins);
  }
}

/** Takes the whole guild from a fetch, a join or a founding, and hands the competitions their parts. */
export function storeGuild(record: GuildRecord) {
  guild.guildData = record;
  Object.assign(LoginData.guild, { gid: record.id, name: record.name });
  guild.goldWash = record.goldWash ?? null;
  services.initGuildShowData?.(record);
}

/** A GET whose reply is dropped when the player has left the guild meanwhile. */
export function readAsMember<P extends Path>(
  path: P,
  params: Params<P>,
  done: (reply: Reply<P>) => void,
  failed?: () => void,
) {
  const { departures } = guild;
  const take = (reply: Reply<P>) => (departures === guild.departures ? done(reply) : failed?.());
  HttpServer._ins.getReq(path, params, take, failed);
}

/** Takes the dots and the guild coins of a reply. */
export function takeGuildTotals(reply: GuildDots & { guildCoin: number }) {
  GuildProxy.refreshGuildRedData(reply);
  GuildProxy.refreshGuildCoins(reply);
}

export function setGuildDot(place: keyof GuildDotRecord, dot: Flag) {
  GuildProxy.refreshGuildRedData({ guildDot: { ...guild.guildData.guildDot, [place]: dot } });
}

export const ownPosition = () => GuildProxy.getMemberByUid(LoginData.uid).position;

export const isLeader = () => ownPosition() === GuildPosition.leader;

/** Whether the player is the leader or a vice leader. */
export const isOfficer = () => ownPosition() <= GuildPosition.viceLeader;

function mainView() {
  const view = ViewType.GuildMainView;
  return UIView._ins.isShow(view) ? UIView._ins.getViewComponent<GuildMainView>(view) : null;
}

/** Goes to a tab of the open guild; false when it is closed. */
export function switchTab(tab: GuildTab): boolean {
  const view = mainView();
  view?.onClickBtnToggle(tab);
  return Boolean(view);
}

export const isTabOpen = (tab: GuildTab) => mainView()?.shownTab === tab;
