import { ChatType } from "../wireKinds.ts";
import { NoticeRow } from "./NoticeRow.tsx";

/** Tells why a private message was not delivered. */
export class MsgSysMute extends NoticeRow {
  protected onData() {
    this.showNotice(this.data.type === ChatType.ChatMsgBlockTip ? "ui_chat16" : "ui_chat17", { 1: this.senderName });
  }
}
