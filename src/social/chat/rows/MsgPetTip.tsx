import { ChatType } from "../wireKinds.ts";
import { NoticeRow } from "./NoticeRow.tsx";

/** Tells that somebody has cancelled a pairing, or paired with another player. */
export class MsgPetTip extends NoticeRow {
  protected onData() {
    const { type, name = "" } = this.data;
    this.showNotice(type === ChatType.ChatMsgPetRefuse ? "ui_pets68" : "ui_pets70", { 1: name });
  }
}
