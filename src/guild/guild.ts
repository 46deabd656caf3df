import { Served } from "#core/data/served.ts";
import type { Flag } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ask } from "#core/net/ask.ts";
import type { Params, Path, Reply } from "#core/net/wire.ts";
import { services, viewsWith } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Ended } from "#engine";
import type { ChatMsgRecord } from "#social/chat/wire.ts";
import type { GoldWashSummary } from "./goldWash/wire.ts";
import type { GuildMemberRecord } from "./members/wire.ts";
import type { GuildDotRecord, GuildDots, GuildRecord } from "./wire.ts";
import { GuildPosition, JoinRule } from "./wireRules.ts";

const emptyRecord: GuildRecord = {
  id: 0,
  name: "",
  notice: "",
  contact: "",
  recruitNotice: "",
  guildCoin: 0,
  members: [],
  slotList: [],
  icon: 0,
  verify: JoinRule.anyone,
  prestige: 0,
  autoQuit: 0,
  raceAcceptLimit: 0,
  exp: 0,
  expLvl: 0,
  expBoxsLvl: 0,
  expBeginNum: 0,
  expBoxs: [],
  sign: 0,
  signCnt: 0,
  signRewards: {},
  signBoxs: [],
  guildDot: { gift: 0, jigsaw: 0, member: 0, task: 0, star: 0, shop: 0, contact: 0 },
  guildOctopusDot: 0,
  guildStars: { starActive: 0, starRace: 0 },
};

/** The guild as the server last told it. Replaced whole by every fetch, so keep no reference to its value. */
class OwnGuild extends Served<GuildRecord> {
  /** Takes it from a fetch, a join or a founding, and hands the competitions their parts. */
  override take(record: GuildRecord) {
    // The player was expelled while the reply was on its way.
    if (!LoginData.guild.gid) return;
    Object.assign(LoginData.guild, { gid: record.id, name: record.name });
    guild.goldWash = record.goldWash ?? null;
    services.initGuildShowData?.(record);
    super.take(record);
    for (const event of guildEvents) EventCenter.dispatchEvent(event);
    GuildProxy.refreshGuildRedData(record);
  }
}

/** Sent when the whole guild has been read anew; a smaller change sends one of them. */
const guildEvents = [
  EventConst.RefreshGuildHallBaseInfo,
  EventConst.RefreshGuildExpBox,
  EventConst.RefreshGuildCoins,
] as const;

export const ownGuild = new OwnGuild("/guild/show", {}, emptyRecord, undefined, true);

export const guild = {
  get guildData() {
    return ownGuild.value ?? emptyRecord;
  },
  /** The guild channel, oldest first. */
  guildChatList: [] as ChatMsgRecord[],
  /** The map battle's summary, which comes with the guild. */
  goldWash: null as GoldWashSummary | null,
};

/** Text keys, by post and by join rule. */
export const positionLabels: (TextKey | "")[] = ["", "guild22", "guild24", "guild26", "guild28"];
export const verifyLabels = ["guild12", "guild13", "guild14"] as const;

const positionLooks = new Map<number, [label: TextKey, outline: string]>([
  [GuildPosition.leader, ["guild22", "#AD2D16"]],
  [GuildPosition.viceLeader, ["guild24", "#0C6089"]],
  [GuildPosition.elite, ["guild26", "#6b14ae"]],
  [GuildPosition.member, ["guild28", "#9b6e0d"]],
  [GuildPosition.former, ["guild207", "#515151"]],
]);

const unknownMember: GuildMemberRecord = {
  uid: -1,
  name: "",
  headImg: "",
  nowAvatarFrame: 1,
  isVip: 0,
  gender: 0,
  prestige: 0,
  position: GuildPosition.member,
  exp: 0,
  offlineSecond: 0,
};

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

  /** Reads the guild; `ownGuild` has taken the reply when this resolves. */
  static getGuildData() {
    return askAsMember("/guild/show", {});
  }

  /** Closes every view that is for members only. */
  static destoryAllView() {
    for (const view of viewsWith("isForMembers")) UIView._ins.destroyView(view);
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

/** A plain read for members. The flow ends here if the player has left the guild before the reply came. */
export async function askAsMember<P extends Path>(path: P, params: Params<P>): Promise<Reply<P>> {
  const reply = await ask(path, params);
  if (!LoginData.guild.gid) throw new Ended("The player is in no guild any more");
  return reply;
}

/** Takes the dots and the guild coins of a reply. */
export function takeGuildTotals(reply: GuildDots & { guildCoin: number }) {
  GuildProxy.refreshGuildRedData(reply);
  GuildProxy.refreshGuildCoins(reply);
}

export function setGuildDot(place: keyof GuildDotRecord, dot: Flag) {
  GuildProxy.refreshGuildRedData({ guildDot: { ...guild.guildData.guildDot, [place]: dot } });
}

/** A push tells of news at one of the guild's places. */
export function lightPlace(place: keyof GuildDotRecord) {
  DataProxy.light(LoginData.guild, "guildEnterDot");
  LoginData.guild.guildTaskDot = 1;
  setGuildDot(place, 1);
}

export const ownPosition = () => GuildProxy.getMemberByUid(LoginData.uid).position;

export const isLeader = () => ownPosition() === GuildPosition.leader;

/** Whether the player is the leader or a vice leader. */
export const isOfficer = () => ownPosition() <= GuildPosition.viceLeader;
