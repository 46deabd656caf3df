import { Component } from "#engine";
import type { ChatMsgRecord } from "../wire.ts";
import type { MsgCommon } from "./MsgCommon.tsx";

/** The width of a kind row. Its origin is the middle of its upper edge. */
export const rowWidth = 590;

/** The base of every kind row: `onData` draws the record and sets the node's height. Rows are pooled, so it draws all. */
export abstract class ChatBaseItem extends Component {
  /** Whether the row stands in the middle of the list instead of on its sender's side. */
  readonly isCentred: boolean = false;
  /** Whether the row stands inside a `ChatMsgItem`, which draws the time and the sender itself. */
  isEmbedded = false;
  msgCommon: MsgCommon | null = null;
  private record!: ChatMsgRecord;

  get data() {
    return this.record;
  }
  set data(record: ChatMsgRecord) {
    this.record = record;
    if (!this.isEmbedded) this.initCommonUI();
    this.onData();
  }

  protected initCommonUI() {
    if (this.msgCommon) this.msgCommon.data = this.record;
  }

  protected abstract onData(): void;

  /** Redraws what depends on the help that the player may still give in the guild. */
  refreshChatHelp?(): void;
}
