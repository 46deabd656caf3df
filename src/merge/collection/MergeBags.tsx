/*
 * Shows the bag's slots in a grid, lets the player put an item back on the board and sells a
 * further slot. `draw` builds the entries from `mergeData.bags`, so the data has to change before
 * a refresh event is sent. Taking an item out goes through `mergeAction`, while buying a slot is a
 * server request that changes the bag when the reply arrives.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { lacksDiamonds } from "#core/flows/more/more.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { colours, Dialog, Line, TextButton } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Sprite, use } from "#engine";
import { itemPicture, MergeProxy } from "../model/MergeProxy.ts";
import { mergeData, refreshData } from "../model/mergeData.ts";
import { mergeAction } from "../model/moveQueue.ts";
import { mostBagSlots } from "../rules/items.ts";
import type { MergeBagSlot } from "../rules/types.ts";

/**
 * The word "unlock" stands in the list for the tile that sells a slot, next to the real slots.
 */
type Entry = MergeBagSlot | "unlock";

const size: [number, number] = [176, 168];

function takeOut({ id }: MergeBagSlot) {
  // Without a free cell on the board the item stays in the bag, and the player gets a message.
  const pos1 = MergeProxy.getEmptyPos();
  if (!pos1) return TipDefeat.show(i18n.t("mergeDes161"));
  SoundManager._ins.playEffect(SoundType.merge_down);
  // The move is made on the model at once, so that a second tap finds another free cell.
  mergeAction({ type: "moveToBoard", id, pos1 }, true);
  // Redraws this view and the others that listen for the event, now that the move has changed the
  // model.
  EventCenter.dispatchEvent(EventConst.MergeRegreshData);
}

function buySlot(price: number) {
  if (lacksDiamonds(price)) return;
  submit(
    ServerMsg.merge_unlock_bag_by_diamond,
    { price },
    {
      onReply: (reply) => {
        // The order matters: the event leads to `draw`, which reads the slots and the next price
        // from `mergeData`.
        refreshData(reply);
        EventCenter.dispatchEvent(EventConst.RefreshMergeBags);
      },
    },
  );
}

function askForSlot() {
  // The price is read once, so the amount in the question is also the one checked against the
  // player's diamonds and sent to the server, even if the data changes while the question is open.
  const price = mergeData.bags.unlockCostDiamond;
  ViewManager._ins.showAlert({
    title: i18n.t("mergeDes172"),
    desc: i18n.t("mergeDes177", { 1: price }),
    confirmBtnLabel: i18n.t("ui_main9"),
    cancelBtnLabel: i18n.t("ui_main10"),
    confirmCallback: () => buySlot(price),
  });
}

/**
 * A slot with type 0 is empty: it shows its frame alone and has nothing to tap.
 */
const Slot = (slot: MergeBagSlot) => (
  <Sprite src="image/kit/row" size={size}>
    {slot.type > 0 && (
      <Sprite
        name="icon"
        src={itemPicture(slot)}
        fit={[124, 124]}
        y={4}
        components={[use(Button, { onClick: () => takeOut(slot) })]}
      />
    )}
  </Sprite>
);

const Unlock = () => (
  <Sprite
    src="image/kit/row_orange"
    size={size}
    components={[use(Button, { onClick: askForSlot, pressedScale: 0.97 })]}
  >
    <Line string={i18n.t("mergeDes175").replace(" ", "\n")} y={38} fontSize={24} align="center" color={colours.text} />
    <TextButton
      name="BtnUnlock"
      string={String(mergeData.bags.unlockCostDiamond)}
      icon="image/comIcon/comIcon_diamond"
      isSmall
      size={[148, 64]}
      y={-36}
      onClick={askForSlot}
    />
  </Sprite>
);

const Cell = listRow(size, (entry: Entry) => (entry === "unlock" ? Unlock() : Slot(entry)));

/** The items that are kept off the board, and one more slot to buy. */
export class MergeBags extends BaseView {
  private list!: BaseList;

  override readonly handlers = {
    [EventConst.RefreshMergeBags]: this.draw,
    [EventConst.MergeRegreshData]: this.draw,
  };

  override render() {
    return (
      <Dialog title="mergeDes181" width={660} spacing={20} onClose={() => this.close()}>
        <ListField ref={(list) => (this.list = list)} item={Cell} isGrid spacing={12} size={[552, 600]} />
        <Line text="mergeDes176" />
      </Dialog>
    );
  }

  override draw() {
    const { list } = mergeData.bags;
    // The offer comes last and disappears once the bag has `mostBagSlots` slots. Spreading into a
    // new array keeps the "unlock" entry out of the player's data.
    const entries: Entry[] = list.length < mostBagSlots ? [...list, "unlock"] : list;
    this.list.replaceAll(entries);
  }
}
