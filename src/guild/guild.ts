import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { Component } from "#engine";
import type { ChatMsgRecord } from "#social/chat/wire.ts";
import type { GuildShow } from "./wire.ts";

/** The tabs of the guild's main view. */
export enum GuildTab {
  hall = "0",
  chat = "1",
  octopus = "2",
}

export const guild = {
  /** Null until the guild has been fetched. */
  guildData: null as GuildShow | null,
  /** The guild channel, oldest first. */
  guildChatList: [] as ChatMsgRecord[],
};

/** The text keys of the posts, by their number. */
export const positionLabels: Record<number, string> = { 1: "guild22", 2: "guild24", 3: "guild26", 4: "guild28" };

export const getMemberByUid = (uid: number) => guild.guildData?.members?.find((member) => member.uid === uid);

/** What others ask of the open guild. */
interface GuildMain extends Component {
  _checkIdx: number;
  onClickBtnToggle(event: null, tab: GuildTab): void;
}

export function getGuildData(done: (guild: GuildShow) => void) {
  HttpServer._ins.getReq(ServerMsg.guild_show, {}, (reply) => {
    const { id: gid, name } = reply;
    guild.guildData = reply;
    Object.assign(LoginData.guild, { gid, name });
    done(reply);
  });
}

/** Renews the guild for who is looking at it. */
export function refreshGuildData() {
  if (!UIView._ins.isShow(ViewType.GuildMainView)) return;
  getGuildData(() => {
    if (UIView._ins.isShow(ViewType.GuildMembersView)) EventCenter.dispatchEvent(EventConst.RefreshGuildData);
  });
}

/** The open guild, or null. */
const openGuild = () => {
  const view = ViewType.GuildMainView;
  return UIView._ins.isShow(view) ? UIView._ins.getViewComponent<GuildMain>(view) : null;
};

/** Goes to a tab of the open guild; false when it is closed. */
export function switchTab(tab: GuildTab): boolean {
  const guild = openGuild();
  guild?.onClickBtnToggle(null, tab);
  return guild !== null;
}

export const isTabOpen = (tab: GuildTab) => openGuild()?._checkIdx === Number(tab);
