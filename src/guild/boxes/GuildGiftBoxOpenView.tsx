/*
 * Shows the cards of one gift box in a grid and lets the player turn one. The opening data becomes
 * the view's record in onOpen, and draw builds a card item for each entry of its list. A card's
 * data is the very object in that list, so the player's own pick and the turns pushed from other
 * members both write into the same objects before flipping the card. The pick also marks the box
 * as got and tells the box list to redraw, and the reward is shown last.
 */
import { Served } from "#core/data/served.ts";
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { send } from "#core/flows/send.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { ComHead, Dialog, Field, Line, Name } from "#core/kit/index.ts";
import { hold } from "#core/kit/locks/hold.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { instantiate, type Label, Node, Sprite } from "#engine";
import { takeGuildTotals } from "../guild.ts";
import { guildPicture } from "../pictures.ts";
import { GuildGiftBoxOpenItem } from "./GuildGiftBoxOpenItem.tsx";
import { guildGiftBoxData } from "./record.ts";
import type { GiftBoxTurnEvent, GuildGiftBoxRecord } from "./wire.ts";

type Cards = Reply<"/guild/gift-box-show">;

declare module "#core/feature.ts" {
  interface Views {
    GuildGiftBoxOpenView: { box: GuildGiftBoxRecord; cards: Cards };
  }
  interface Events {
    GuildOpenGiftBox: GiftBoxTurnEvent;
  }
}

/**
 * The table is four cardHeight high, so it has room for 4 rows of 5, or 20 cards.
 */
const [columns, cardWidth, cardHeight] = [5, 119, 152];

function titleOf({ name, from }: GuildGiftBoxRecord) {
  // A box without a sender is titled by its name alone. Otherwise the player's own remark for the
  // sender comes before the sender's name, and an empty remark also falls back to the name.
  if (from.uid <= 0) return i18n.t(name);
  const sender = ReplaceCharEx(LoginData.friendRemarks[from.uid] || from.name, 12, "...");
  return i18n.t("guildGift20", { 1: sender, 2: i18n.t(name) });
}

/** The cards of one gift box. The player turns one, and sees the other members turn theirs. */
export class GuildGiftBoxOpenView extends BaseView<"GuildGiftBoxOpenView"> {
  override record: Served<Cards> | undefined = undefined;
  private title!: Label;
  private picture!: Sprite;
  private sender!: ComHead;
  private about!: Label;
  private table!: Node;
  private cards: GuildGiftBoxOpenItem[] = [];

  /**
   * The method is passed unbound and reads this.box, so it has to be called with the view as its
   * this.
   */
  override readonly handlers: Handlers = { [EventConst.GuildOpenGiftBox]: this.onTurnedByOther };

  override render() {
    // Made before the dialog that contains it and left empty here, since draw clears and refills
    // it.
    this.table = <Node size={[590, 4 * cardHeight]} />;
    return (
      <Dialog titleRef={(label) => (this.title = label)} width={680} spacing={10} onClose={() => this.close()}>
        <Node size={[600, 196]}>
          <Sprite ref={(picture) => (this.picture = picture)} fit={[170, 170]} y={30} />
          <ComHead ref={(head) => (this.sender = head)} scale={0.7} x={-140} y={20} />
          <Line ref={(label) => (this.about = label)} y={-76} fontSize={24} />
        </Node>
        <Field width={630}>{this.table}</Field>
        <Name text="guild88" fontSize={30} />
      </Dialog>
    );
  }

  override onOpen() {
    const { box, cards } = this.data;
    this.record = new Served("/guild/gift-box-show", { id: box.id }, cards);
  }

  override draw() {
    const { icon, des, from } = this.box;
    this.title.string = titleOf(this.box);
    this.picture.src = guildPicture(icon);
    this.about.text = des;
    this.sender.initItem(from.uid > 0 ? from : null);
    this.table.removeChildren();
    this.cards = this.records.map((record, index) => {
      const card = instantiate(GuildGiftBoxOpenItem);
      // Places count from the middle of the table: index 0 lands at x -238, y 228, and index 7
      // (column 2, row 1) at x 0, y 76. Index 20 would start a fifth row at y -380, below the
      // table's edge at -304.
      const place = { x: ((index % columns) - 2) * cardWidth, y: (1.5 - Math.floor(index / columns)) * cardHeight };
      Object.assign(this.table.add(card.node), { name: `Card${record.id}`, ...place });
      return Object.assign(card, { data: record, onPick: () => this.openBtnClick(card) });
    });
  }

  /** The list may have been read again since the view opened. */
  private get box() {
    // Looks the box up by id each time, so that setting got reaches the object in the current
    // list. The box given at opening serves when no list is loaded or the list no longer has it.
    const { box } = this.data;
    return guildGiftBoxData.value?.list.find(({ id }) => id === box.id) ?? box;
  }

  private get records() {
    return this.record?.value?.list ?? [];
  }

  private async openBtnClick(card: GuildGiftBoxOpenItem) {
    // Both refusals come before the request: first a box this player has already opened, then a
    // card that somebody else has turned.
    if (this.box.got) return TipDefeat.show(i18n.t("guild190"));
    if (card.data.uid > 0) return TipDefeat.show(i18n.t("guild191"));
    const reply = await send("/guild/gift-box-get", { id: this.box.id, idx: card.data.id });
    takeGuildTotals(reply);
    // Has to be set before the event goes out, because the box list picks its next expiry from
    // boxes that are not yet got when it redraws. If the request fails, none of this runs and the
    // box stays unopened.
    this.box.got = 1;
    EventCenter.dispatchEvent(EventConst.RefreshGuildGiftBox);
    // Fills in the turned card in place. If the reply lacks this id, find gives undefined, which
    // Object.assign ignores, and the card keeps its data.
    Object.assign(
      card.data,
      reply.list.find(({ id }) => id === card.data.id),
    );
    try {
      // The reward waits for the flip to finish. If the view has gone by the time the reply
      // arrives, the flip is skipped and the reward is shown at once.
      if (this.isValid) await this.until(new Promise<void>((done) => card.flip(card.data, hold(this, done))));
    } finally {
      // Also when the view was closed during the flip.
      ViewManager._ins.showGotReward(reply);
    }
  }

  /**
   * The rest pattern takes boxId out, so only the card's own fields are merged into its record.
   */
  private onTurnedByOther({ boxId, ...turned }: GiftBoxTurnEvent) {
    if (boxId !== this.box.id) return;
    const record = this.records.find(({ id }) => id === turned.id);
    // Object.assign returns the record itself, so the item flips with the updated shared object
    // and not with a copy.
    if (record) this.cards.find(({ data }) => data.id === turned.id)?.flip(Object.assign(record, turned));
  }
}
