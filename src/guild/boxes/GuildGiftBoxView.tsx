/*
 * Lists the guild's gift boxes in rows and offers one button that takes them all. The list lives
 * in guildGiftBoxData, not in the view: draw cuts it into rows and sets a timer for the unopened
 * box that expires first, and when the timer ends the list is read again. Taking all puts the
 * reply's list into the same record.
 */
import { Deadline } from "#core/data/Deadline.ts";
import type { Handlers } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { Dialog, Line, TextButton } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { takeGuildTotals } from "../guild.ts";
import { boxesPerRow, GuildGiftBoxLayoutItem } from "./GuildGiftBoxLayoutItem.tsx";
import { guildGiftBoxData } from "./record.ts";
import type { GuildGiftBoxRecord } from "./wire.ts";

/**
 * Keeps two rows on show even with few boxes; with none, inRows returns two empty arrays.
 */
const leastRows = 2;

/**
 * Cuts the flat list into rows, the last of which may be short. If boxesPerRow were 3, seven boxes
 * would give rows of 3, 3 and 1.
 */
const inRows = (boxes: GuildGiftBoxRecord[]) =>
  Array.from({ length: Math.max(leastRows, Math.ceil(boxes.length / boxesPerRow)) }, (_, row) =>
    boxes.slice(row * boxesPerRow, (row + 1) * boxesPerRow),
  );

/** The guild's gift boxes on their shelves. */
export class GuildGiftBoxView extends BaseView {
  override readonly record = guildGiftBoxData;
  private list!: BaseList<GuildGiftBoxRecord[]>;
  private firstExpiry = new Deadline({ owner: this, onEnd: () => guildGiftBoxData.read() });

  /**
   * Opening a single box changes its got flag in place, so a redraw is enough and nothing is
   * fetched.
   */
  override readonly handlers: Handlers = { [EventConst.RefreshGuildGiftBox]: this.draw };

  override render() {
    return (
      <Dialog title="guild98" width={680} spacing={14} onClose={() => this.close()}>
        <ListField item={GuildGiftBoxLayoutItem} size={[590, 740]} ref={(list) => (this.list = list)} />
        <Line text="guild110" fontSize={24} />
        <TextButton
          name="BtnAll"
          text="gold05"
          ref={(button) => (button.sound = null)}
          onClick={() => this.takeAll()}
        />
      </Dialog>
    );
  }

  override draw() {
    const boxes = guildGiftBoxData.value?.list ?? [];
    this.list.replaceAll(inRows(boxes));
    // The filter makes a new array, so the sort leaves the order of the shared list alone. With no
    // unopened box, first is undefined and the deadline is set to 0.
    const [first] = boxes.filter(({ got }) => !got).sort((a, b) => a.remain - b.remain);
    // A second late, so that the box has expired on the server too.
    this.firstExpiry.set(first ? first.remain + 1 : 0, first);
  }

  private takeAll() {
    claim(
      ServerMsg.guild_gift_box_get_all,
      {},
      {
        // The reply carries the guild's totals and the new box list together, so no further read
        // is needed here.
        onReply: (reply) => {
          takeGuildTotals(reply);
          guildGiftBoxData.take(reply);
        },
      },
    );
  }
}
