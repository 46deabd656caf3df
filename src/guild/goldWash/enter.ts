import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { GuildProxy, guild, readAsMember } from "../guild.ts";
import { goldWashState } from "./GuildGoldWashCtl.ts";
import type { GoldWashState } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** `openCall` runs once, when all blocks are drawn. */
    GuildGoldWashView: GoldWashState & { openCall?: () => void };
  }
  interface Events {
    /** The callback gets the block's place on the map. */
    GuildGoldWashFocusCell: {
      cellId: number;
      duration: number;
      callback?: (place: { x: number; y: number }) => void;
      hideFinger?: boolean;
    };
  }
}

/** Brings a block to the middle of the open map, and points at it. */
export const focusBlock = (cellId: number) =>
  EventCenter.dispatchEvent(EventConst.GuildGoldWashFocusCell, { cellId, duration: 0.1 });

/** Fetches and opens the map, at a block if one is given. */
export function enterGoldWash(blockId?: number) {
  const { departures } = guild;
  const open = (reply: GoldWashState) => {
    if (departures !== guild.departures) return;
    guild.guildGoldWashData = reply;
    openView(ViewType.GuildGoldWashView, { ...reply, openCall: blockId ? () => focusBlock(blockId) : undefined });
  };
  const fetchMap = () => HttpServer._ins.getReq(ServerMsg.guild_gold_wash_enter, {}, open);
  // A player who has just been accepted knows the guild's id only after a fetch, and own blocks are recognised by it.
  if (LoginData.guild.gid === guild.guildData.id) fetchMap();
  else GuildProxy.getGuildData(fetchMap);
}

export const openGoldWashRanking = (gradeConfigId = goldWashState().washGrade.id) =>
  readAsMember(ServerMsg.guild_gold_wash_rank, { gradeConfigId }, (reply) =>
    openView(ViewType.GuildGoldWashRankView, reply),
  );

export const openContributions = (gid: number) =>
  HttpServer._ins.getReq(ServerMsg.guild_gold_wash_contribution, { gid }, (reply) =>
    openView(ViewType.GuildGoldWashContributionView, reply),
  );
