/*
 * Lists the states in which the two chat views are to be shown. An entry names its state and may
 * add a function that prepares the server's data, a place to go to, taps to make or its own
 * opening steps. The preparing functions above the table get the player's visit and write messages
 * through the server's chat functions, so the views have rows to draw.
 */
import { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { titlePrestige } from "../../server/account/tables/titles.ts";
import { townspeople } from "../../server/core/townspeople.ts";
import type { Visit } from "../../server/core/visit.ts";
import { noteInConversation, postPrivate } from "../../server/social/chat/conversations.ts";
import { postToGuild } from "../../server/social/chat/guild.ts";
import { postToWorld } from "../../server/social/chat/world.ts";
import type { Views } from "../driver/ways.ts";

function manyConversations(visit: Visit) {
  // Fewer than eight townspeople give fewer conversations. The two postPrivate calls take the
  // townsperson's visit first and the player's second, while noteInConversation takes the player's
  // visit and the other's uid.
  for (const { uid } of townspeople(visit).slice(0, 8)) {
    postPrivate(visit.of(uid)!, visit, { type: ChatType.ChatMsgRequestSendJigsaw, content: "4" });
    postPrivate(visit.of(uid)!, visit, {
      type: ChatType.WorldMsgNormal,
      content: "你家的小店真好看！等我有了木材，也要做一家|emoji3|",
    });
    noteInConversation(visit, uid, { type: ChatType.ChatMsgBlock, name: "小番茄" });
    noteInConversation(visit, uid, { type: ChatType.ChatMsgFailedByBlock, content: "早安" });
  }
}

function guildTalk(visit: Visit) {
  postToGuild(visit, { type: ChatType.ChatGuildMsgPost, content: "2" });
  postToGuild(visit, { type: ChatType.ChatGuildMsgOpenGift, content: '{"gold":500,"wood":20}' });
  postToGuild(visit, { type: ChatType.ChatGuildMsgWanted, content: "小番茄" });
  postToGuild(visit, { type: ChatType.ChatGuildMsgChat, content: "我又多了一位新朋友|emoji7|" });
}

function titledTalk(visit: Visit) {
  const lines = ["新店明天就好，等你逛街", "大家好，今天也要加油", "今晚一起去看海吧"];
  // The index reads both titlePrestige and lines, so lines needs at least as many entries as there
  // are titles.
  for (const [index, { uid }] of townspeople(visit).slice(0, titlePrestige.length).entries()) {
    const speaker = visit.of(uid)!;
    // The title is set before the post, so that whatever postToWorld reads from the speaker
    // already has it.
    speaker.player.bag.prestige = titlePrestige[index]!;
    postToWorld(speaker, { type: ChatType.WorldMsgNormal, content: lines[index]! });
  }
}

export const views: Views = {
  ChatView: [
    { state: "world with emoji", goto: "chat", taps: ["ChatView/BtnEmoji"] },
    { state: "titles", prepare: titledTalk, goto: "chat" },
    { state: "guild", prepare: guildTalk, goto: "chat_guild" },
    {
      state: "private with menu",
      prepare: manyConversations,
      goto: "chat",
      open: async (game) => {
        // The row is looked up once and tapped twice, the second time after the first tap has been
        // awaited.
        const row = await game.row("ChatView/Conversations", 0);
        await game.tap(row);
        await game.tap(row);
      },
    },
  ],
  ChatHornView: [
    { state: "horns", goto: "chat", taps: ["ChatView/BtnHorn"] },
    { state: "pet toys", open: () => openView(ViewType.ChatHornView, shopDiamondItemConfigs.petToy) },
  ],
};
