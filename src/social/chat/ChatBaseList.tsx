import { sumBy } from "#core/utils/numbers.ts";
import { Component, fill, instantiate, Node, Pool, ScrollView } from "#engine";
import { isOwnMessage } from "./ChatProxy.ts";
import { msgPrefabsPools } from "./rows/kinds.ts";
import { MsgBase } from "./rows/MsgBase.tsx";
import type { ChatMsgRecord } from "./wire.ts";

/** How many view heights of rows are live. */
const budget = 2.5;
const shieldSeconds = 0.4;

interface Entry {
  record: ChatMsgRecord;
  /** Unknown until the record has had a row. */
  height?: number;
  row?: MsgBase;
}

/**
 * The scrolling list of messages, stacked upward from the newest. Only rows around the view exist, and older records are
 * measured when the reader comes near them, so a long list costs no more than a short one.
 */
export class ChatBaseList extends Component {
  scrollView!: ScrollView;
  private content!: Node;
  /** Takes the taps for a moment after another row has moved under the finger. */
  private shield!: Node;
  /** Newest first. */
  private entries: Entry[] = [];
  private live = new Set<Entry>();
  private pool = new Pool(() => instantiate(MsgBase));
  /** How far the reader has scrolled up from the newest row. */
  private scrolled = 0;
  private viewHeight = 0;

  override render() {
    return (
      <ScrollView name="Messages" ref={(view) => (this.scrollView = view)}>
        <Node name="content" anchor={[0.5, 0]} ref={(node) => (this.content = node)} />
        <Node name="Shield" ref={(node) => (this.shield = node)} margins={fill} touch={{}} active={false} />
      </ScrollView>
    );
  }

  /** Shows records, given oldest first, from the newest. */
  setDataProvider(records: ChatMsgRecord[]) {
    for (const entry of [...this.live]) this.release(entry);
    this.entries = records.map((record) => ({ record })).reverse();
    this.showNewest();
  }

  /** Shows records that were read again. A reader who has scrolled up keeps their place. */
  renew(records: ChatMsgRecord[]) {
    const place = this.findPlace();
    const known = new Map(this.entries.map((entry) => [entry.record.id ?? entry.record, entry]));
    const entries = records.map((record) => this.renewEntry(known.get(record.id ?? record), record)).reverse();
    for (const entry of [...this.live]) if (!entries.includes(entry)) this.release(entry);
    this.entries = entries;
    const index = place ? entries.indexOf(place.entry) : -1;
    if (!place || index < 0) return this.showNewest();
    for (const entry of entries.slice(0, index)) entry.height ??= this.rowFor(entry).node.height;
    this.scrolled = sumBy(entries.slice(0, index), ({ height = 0 }) => height) + place.into;
    this.layOut();
  }

  private renewEntry(entry: Entry | undefined, record: ChatMsgRecord): Entry {
    if (!entry) return { record };
    entry.record = record;
    if (entry.row) entry.row.data = record;
    return entry;
  }

  /** The entry at the view's lower edge, and how much of it is below that; none while the newest is in sight. */
  private findPlace() {
    this.readScroll();
    let into = this.scrolled;
    for (const entry of into > 0 ? this.entries : []) {
      const { height = 0 } = entry;
      if (into < height) return { entry, into };
      into -= height;
    }
    return undefined;
  }

  /** Adds the newest record. A reader who has scrolled up keeps their place, unless they wrote it. */
  addItems(record: ChatMsgRecord) {
    this.readScroll();
    const isOwn = isOwnMessage(record);
    const isAtBottom = this.scrolled <= 0 || this.scrolled < (this.entries[0]?.height ?? 0);
    const entry: Entry = { record };
    this.entries.unshift(entry);
    if (isAtBottom || isOwn) {
      if (!isOwn) this.raiseShield();
      return this.showNewest();
    }
    entry.height = this.rowFor(entry).node.height;
    this.scrolled += entry.height;
    this.layOut();
  }

  /** Replaces the record of the same id, and redraws its row if it has one. */
  refreshItem(record?: ChatMsgRecord) {
    if (!record) return;
    const isSame = (other: ChatMsgRecord) => other === record || (record.id !== undefined && other.id === record.id);
    const entry = this.entries.find((entry) => isSame(entry.record));
    if (!entry) return;
    entry.record = record;
    if (entry.row) entry.row.data = record;
  }

  /** The live rows, newest first. */
  getItems() {
    return this.entries.flatMap(({ row }) => row ?? []);
  }

  override lateUpdate() {
    const before = this.scrolled;
    this.readScroll();
    const hasResized =
      this.viewHeight !== this.node.height || [...this.live].some(({ row, height }) => row?.fitHeight() !== height);
    if (hasResized || Math.abs(this.scrolled - before) > 0.01) this.layOut();
  }

  override end() {
    super.end();
    for (const pool of [this.pool, ...msgPrefabsPools.values()]) pool.clear();
  }

  private raiseShield() {
    this.shield.active = true;
    this.unschedule(this.lowerShield);
    this.scheduleOnce(this.lowerShield, shieldSeconds);
  }

  private lowerShield = () => {
    this.shield.active = false;
  };

  private showNewest() {
    this.scrollView.stop();
    this.scrolled = 0;
    this.layOut();
  }

  private readScroll() {
    // When the view itself was resized, the distance from the newest row is what has to stay.
    if (this.viewHeight === this.node.height) this.scrolled = this.scrollView.maxOffset.y - this.scrollView.offset.y;
  }

  private layOut() {
    const { scrollView, node } = this;
    this.viewHeight = node.height;
    const from = Math.max(this.scrolled - (node.height * (budget - 1)) / 2, 0);
    const to = from + node.height * budget;
    let edge = 0;
    for (const entry of this.entries) {
      const known = entry.height;
      if (edge < to && (known === undefined || edge + known >= from)) {
        const row = this.rowFor(entry).node;
        // A row that changes below the view must not move what is being read.
        if (known !== undefined && edge + known < this.scrolled) this.scrolled += row.height - known;
        entry.height = row.height;
        row.y = edge + row.height;
      } else if (known === undefined) break;
      else this.release(entry);
      edge += entry.height ?? 0;
    }
    this.content.resize(node.width, edge);
    scrollView.shift({ y: scrollView.maxOffset.y - this.scrolled - scrollView.offset.y });
  }

  private rowFor(entry: Entry) {
    if (entry.row) return entry.row;
    const row = this.pool.take();
    row.node.width = this.node.width;
    this.content.add(row.node);
    this.live.add(entry);
    row.data = entry.record;
    entry.row = row;
    return row;
  }

  private release(entry: Entry) {
    if (!entry.row) return;
    entry.row.stash();
    this.live.delete(entry);
    this.pool.put(entry.row);
    entry.row = undefined;
  }
}
