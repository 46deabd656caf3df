/*
 * Sends a request for a piece to the world chat and, once the server has replied, adds the same
 * message to the local chat, confirms it and starts the wait that the piece menu shows.
 */
import { submit } from "#core/flows/claim.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { ChatProxy } from "#social/chat/ChatProxy.ts";
import { Channel, ChatType } from "#social/chat/wireKinds.ts";
import { jigsaws } from "./JigsawProxy.ts";

const usualCoolDown = 300;

/** Asks the world chat for a piece, and echoes the request there. */
export function askWorld(idx: number) {
  const type = ChatType.WorldMsgJigsawExchange;
  const onReply = ({ askJigsawRemain }: { askJigsawRemain?: number }) => {
    const record = ChatProxy.getChatMsgData(String(idx), type);
    ChatProxy.addWorldMsg(record);
    TipSuccess.show(i18n.t("ui_jigsaw13"));
    // `||` also replaces 0, so a reply without a wait, or with 0, starts one of 300 seconds.
    jigsaws.JigsawsData.askJigsawRemain = askJigsawRemain || usualCoolDown;
    ChatProxy.preview({ ...record, chatType: Channel.world });
  };
  submit(ServerMsg.chat_send_world_msg, { type, idx }, { onReply });
}
