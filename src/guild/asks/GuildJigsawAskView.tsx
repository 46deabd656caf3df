/*
 * Lets the player ask the guild for jigsaw pieces, with a row per request slot above the pieces to
 * choose from. Tapping a piece only stores it in `picked` and redraws; the slot's button then
 * sends the request. `stateOf` puts each slot into one of four states, which fixes its words, its
 * button and the call that the button makes. The slots come from `guildData.slotList`, which other
 * code may replace, so they are built anew on each draw.
 */
import { colours, Dialog, Field, ItemRow, TextButton, Tile } from "#core/kit/index.ts";
import { ChatJigsawItem } from "#core/kit/rewards/ChatJigsawItem.tsx";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { instantiate, Layout, type Node, RichText } from "#engine";
import { heldCount, pieceImage } from "#games/jigsaw/JigsawProxy.ts";
import { pieceNumbers } from "#games/jigsaw/wire.ts";
import { GuildProxy, guild, ownGuild } from "../guild.ts";
import { askForPiece, cancelPieceAsk, collectPiece } from "./requests.ts";
import type { GuildAskSlotRecord } from "./wire.ts";

/**
 * The keys are the states that `stateOf` returns. Free and picked have the same button, but only
 * picked lets it be pressed.
 */
const looks = {
  free: { words: "guild36", button: "guild92", colour: "blue" },
  picked: { words: "guild93", button: "guild92", colour: "blue" },
  asking: { words: "guild90", button: "guild91", colour: "yellow" },
  given: { words: "guild89", button: "guild84", colour: "green" },
} as const;

/**
 * An `idx` above 0 is the piece asked for, and a `fid` above 0 is the member who gave it. So `idx`
 * 7 with `fid` 0 is asking, and `idx` 0 with 7 picked is picked.
 */
function stateOf({ idx, fid }: GuildAskSlotRecord, picked: number) {
  if (idx > 0) return fid > 0 ? "given" : "asking";
  return picked ? "picked" : "free";
}

/**
 * Gives -1 when no slot is free, which `pick` relies on.
 */
const firstFreeSlot = () => guild.guildData.slotList.findIndex(({ idx }) => idx <= 0);

/** The player's two requests for a piece, and the pieces to pick from. */
export class GuildJigsawAskView extends BaseView {
  override readonly record = ownGuild;
  private slots!: Node;
  private pieces: ChatJigsawItem[] = [];
  /** The piece that waits in the first free slot; 0 for none. */
  private picked = 0;

  override render() {
    const onSelect = (index: number) => this.pick(index + 1);
    this.pieces = pieceNumbers.map((number, itemID) => {
      const item = Object.assign(instantiate(ChatJigsawItem), { itemID, onSelect });
      item.node.name = `Piece${number}`;
      return item;
    });
    return (
      <Dialog title="guild266" width={680} spacing={20} onClose={() => this.close()} onBackdrop={() => this.close()}>
        <Field width={630} spacing={10} ref={(column) => (this.slots = column)} />
        {[this.pieces.slice(0, 5), this.pieces.slice(5)].map((row) => (
          <Layout type="row" spacing={10} align="center" height={146}>
            {row.map(({ node }) => node)}
          </Layout>
        ))}
      </Dialog>
    );
  }

  override onOpen() {
    // A gift reaches the slots by push only while the guild's chat is on screen.
    ownGuild.read();
  }

  override draw() {
    // `itemID` counts from 0 and piece numbers from 1, hence the 1 added here and in `onSelect`.
    // The pieces are made once and only get new counts.
    for (const item of this.pieces) item.data = heldCount(item.itemID + 1);
    this.slots.removeChildren();
    for (const [index, slot] of guild.guildData.slotList.entries()) this.slots.add(this.renderSlot(slot, index));
  }

  private renderSlot(slot: GuildAskSlotRecord, index: number) {
    // Only the first free slot shows the pick; with two free slots the second stays free.
    const picked = index === firstFreeSlot() ? this.picked : 0;
    const piece = slot.idx > 0 ? slot.idx : picked;
    const state = stateOf(slot, picked);
    const { words, button, colour } = looks[state];
    // The words take the giver's name once a piece is given, falling back on the name in the slot
    // if the member's is empty. In the other states they take the piece's number.
    const values = { 1: state === "given" ? GuildProxy.getMemberByUid(slot.fid).name || slot.name : piece };
    const tile = (
      <Tile
        src={piece ? pieceImage(piece) : "image/guild/no_piece"}
        colour={piece ? "orange" : "grey"}
        size={[116, 116]}
      />
    );
    const action = (
      <TextButton
        name="BtnSlot"
        text={button}
        colour={colour}
        isSmall
        size={[136, 72]}
        refusal="guild36"
        ref={(made) => (made.interactable = state !== "free")}
        onClick={() => this.slotBtnClick(slot, state)}
      />
    );
    return (
      <ItemRow name={`Slot${index}`} size={[590, 150]} tile={tile} action={action}>
        <RichText name="Words" text={words} values={values} fontSize={22} color={colours.soft} align="left" isOnLight />
      </ItemRow>
    );
  }

  private pick(piece: number) {
    // Leaves `picked` as it was, so a piece tapped while both slots are taken does not turn up in
    // a slot that becomes free later.
    if (firstFreeSlot() < 0) return TipDefeat.show(i18n.t("guild99"));
    this.picked = piece;
    this.draw();
  }

  /** Goes by the state that was drawn, so that the button does what it says. */
  private async slotBtnClick({ id }: GuildAskSlotRecord, state: keyof typeof looks) {
    if (state === "given") await this.until(collectPiece(id));
    else if (state === "asking") await this.until(cancelPieceAsk(id));
    else await this.until(askForPiece(this.picked));
    // Reached only after the call has ended without throwing. The pick is dropped after collecting
    // and cancelling too, not just after asking.
    this.picked = 0;
    this.draw();
  }
}
