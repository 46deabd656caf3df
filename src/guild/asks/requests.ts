import { QipanInfoData } from "#board/model/DiceProxy.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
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

export const fruitsHeld = (fruitId: number) => QipanInfoData.fruit.bags[fruitId - 1] ?? 0;

const takeSlots =
  (done?: () => void) =>
  ({ slotList }: GuildSlotsReply) => {
    guild.guildData.slotList = slotList;
    done?.();
  };

export function askForPiece(piece: number, done: () => void) {
  submit(ServerMsg.guild_ask_jigsaw, { id: piece, type: "jigsaw" }, { onReply: takeSlots(done) });
}

export function cancelPieceAsk(slotId: number, done?: () => void) {
  submit(ServerMsg.guild_ask_cancel, { id: slotId, type: "jigsaw" }, { onReply: takeSlots(done) });
}

export function collectPiece(slotId: number, done?: () => void) {
  claim(
    ServerMsg.guild_ask_got_jigsaw,
    { id: slotId },
    {
      onReply: (reply) => {
        JigsawProxy.refreshJigsawData(reply);
        GuildProxy.refreshGuildRedData(reply);
        markCollected(slotId);
        EventCenter.dispatchEvent(EventConst.RefreshGuildChatHelp);
        takeSlots(done)(reply);
      },
    },
  );
}

function announceGift(reply: GuildHelpListReply) {
  EventCenter.dispatchEvent(EventConst.RefreshGuildJigsawAskList, reply);
  EventCenter.dispatchEvent(EventConst.RefreshGuildChatHelp);
}

export function givePiece(fid: number, slotId: number) {
  submit(
    ServerMsg.guild_help,
    { fid, id: slotId },
    {
      onReply: (reply) => {
        JigsawProxy.refreshJigsawData(reply);
        announceGift(reply);
      },
    },
  );
}

export function giveFruit(fid: number, askId: number) {
  submit(
    ServerMsg.fruit_help_from_guild,
    { fid, id: askId },
    {
      onReply: (reply) => {
        if (reply.fruit) QipanInfoData.fruit = reply.fruit;
        announceGift(reply);
      },
    },
  );
}
