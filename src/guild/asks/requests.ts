/*
 * Sends the guild's piece and fruit requests and spreads each reply over the client's stores. The
 * calls on the player's own slots end in `takeSlots`, which swaps in the reply's slot list, and
 * the gifts end in `announceGift`, which hands the new help list to its listeners. Stores are
 * written after the reply has come, so a send that throws leaves them as they were.
 */
import { QipanInfoData } from "#board/model/DiceProxy.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { send } from "#core/flows/send.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { JigsawProxy } from "#games/jigsaw/JigsawProxy.ts";
import { GuildProxy, guild } from "../guild.ts";
import { markCollected } from "./lines.ts";
import type { GuildHelpListReply, GuildSlotsReply } from "./wire.ts";

/*
 * The requests that the ask view, the help list and the chat's rows share.
 */

declare module "#core/feature.ts" {
  interface Events {
    RefreshGuildJigsawAskList: GuildHelpListReply;
  }
}

/**
 * Fruit ids start at 1 and the bags at index 0, so fruit 3 is read from `bags[2]`; a missing bag
 * counts as 0.
 */
export const fruitsHeld = (fruitId: number) => QipanInfoData.fruit.bags[fruitId - 1] ?? 0;

function takeSlots({ slotList }: GuildSlotsReply) {
  guild.guildData.slotList = slotList;
}

export async function askForPiece(piece: number) {
  takeSlots(await send("/guild/ask-jigsaw", { id: piece, type: "jigsaw" }));
}

export async function cancelPieceAsk(slotId: number) {
  takeSlots(await send("/guild/ask-cancel", { id: slotId, type: "jigsaw" }));
}

export async function collectPiece(slotId: number) {
  const reply = await send("/guild/ask-got-jigsaw", { id: slotId });
  JigsawProxy.refreshJigsawData(reply);
  GuildProxy.refreshGuildRedData(reply);
  takeSlots(reply);
  markCollected(slotId);
  // Sent after the slots and the chat line have changed, so that a listener reading them finds the
  // new state.
  EventCenter.dispatchEvent(EventConst.RefreshGuildChatHelp);
  ViewManager._ins.showGotReward(reply);
}

function announceGift(reply: GuildHelpListReply) {
  EventCenter.dispatchEvent(EventConst.RefreshGuildJigsawAskList, reply);
  EventCenter.dispatchEvent(EventConst.RefreshGuildChatHelp);
}

export async function givePiece(fid: number, slotId: number) {
  const reply = await send("/guild/help", { fid, id: slotId });
  JigsawProxy.refreshJigsawData(reply);
  announceGift(reply);
}

export async function giveFruit(fid: number, askId: number) {
  const reply = await send("/fruit/help-from-guild", { fid, id: askId });
  // A reply without `fruit` leaves the held fruit untouched.
  if (reply.fruit) QipanInfoData.fruit = reply.fruit;
  announceGift(reply);
}
