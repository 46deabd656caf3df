import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { askAsMember, GuildProxy, guild } from "../guild.ts";
import { goldWashState } from "./GuildGoldWashCtl.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** Brings a block to the middle of the open map, and points at it. */
    GuildGoldWashFocusCell: { cellId: number; duration: number };
  }
}

export const focusBlock = (cellId: number) =>
  EventCenter.dispatchEvent(EventConst.GuildGoldWashFocusCell, { cellId, duration: 0.1 });

/** Reads and opens the map, at a block if one is given. */
export async function enterGoldWash(blockId?: number) {
  // A player who has just been accepted knows the guild's id only after a fetch, and own blocks are recognised by it.
  if (LoginData.guild.gid !== guild.guildData.id) await GuildProxy.getGuildData();
  await askAsMember("/guild-gold-wash/enter", {});
  const map = openView(ViewType.GuildGoldWashView);
  if (blockId && (await map.opened)) focusBlock(blockId);
}

export const openGoldWashRanking = async (gradeConfigId = goldWashState().washGrade.id) =>
  openView(ViewType.GuildGoldWashRankView, await askAsMember("/guild-gold-wash/rank", { gradeConfigId }));

export const openContributions = async (gid: number) =>
  openView(ViewType.GuildGoldWashContributionView, await askAsMember("/guild-gold-wash/contribution", { gid }));
