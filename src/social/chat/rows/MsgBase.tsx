import { BaseItem } from "#core/view/BaseItem.ts";
import { Node, type Pool } from "#engine";
import { isOwnMessage } from "../ChatProxy.ts";
import type { ChatMsgRecord } from "../wire.ts";
import { type ChatBaseItem, rowWidth } from "./ChatBaseItem.ts";
import { msgPrefabsPools } from "./kinds.ts";
import { rewriteOwnAsk } from "./MsgJigsawAsk.tsx";

/** How far a kind row stands out over the list's edge on its sender's side. */
const overhang = 10;

/** A row of the message list: holds the kind row that draws its record, and takes its height. */
export class MsgBase extends BaseItem<ChatMsgRecord> {
  private held: { row: ChatBaseItem; pool: Pool<ChatBaseItem> } | null = null;

  override render() {
    return <Node name="chatItem" anchor={[0.5, 1]} />;
  }

  override onData() {
    const record = this.data;
    this.stash();
    try {
      rewriteOwnAsk(record);
      this.createItem(record);
    } catch (error) {
      console.warn("A chat message cannot be shown", error);
      this.stash();
    }
    this.fitHeight();
  }

  override stash() {
    this.held?.pool.put(this.held.row);
    this.held = null;
  }

  /** Takes the kind row's height, which may change after the fill, and returns it. */
  fitHeight() {
    this.node.height = this.held?.row.node.height ?? 0;
    return this.node.height;
  }

  refreshChatHelp() {
    this.held?.row.refreshChatHelp?.();
  }

  private createItem(record: ChatMsgRecord) {
    const pool = msgPrefabsPools.get(record.type);
    if (!pool) return;
    const row = pool.take();
    this.held = { row, pool };
    const side = isOwnMessage(record) ? 1 : -1;
    row.node.x = row.isCentred ? 0 : side * ((this.node.width - rowWidth) / 2 + overhang);
    this.node.add(row.node);
    row.data = record;
  }
}
