import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { ComHead, Dialog, Field, Line, Name } from "#core/kit/index.ts";
import { hold } from "#core/kit/locks/hold.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { instantiate, type Label, Node, Sprite } from "#engine";
import { guild, takeGuildTotals } from "../guild.ts";
import { guildPicture } from "../pictures.ts";
import { GuildGiftBoxOpenItem } from "./GuildGiftBoxOpenItem.tsx";
import type { GiftBoxTurnEvent, GuildGiftBoxRecord } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildGiftBoxOpenView: GuildGiftBoxRecord;
  }
  interface Events {
    GuildOpenGiftBox: GiftBoxTurnEvent;
  }
}

const [columns, cardWidth, cardHeight] = [5, 119, 152];

function titleOf({ name, from }: GuildGiftBoxRecord) {
  if (from.uid <= 0) return i18n.t(name);
  const sender = ReplaceCharEx(LoginData.friendRemarks[from.uid] || from.name, 12, "...");
  return i18n.t("guildGift20", { 1: sender, 2: i18n.t(name) });
}

/** The cards of one gift box. The player turns one, and sees the other members turn theirs. */
export class GuildGiftBoxOpenView extends BaseView<"GuildGiftBoxOpenView"> {
  private title!: Label;
  private picture!: Sprite;
  private sender!: ComHead;
  private about!: Label;
  private table!: Node;
  private cards: GuildGiftBoxOpenItem[] = [];

  override readonly handlers: Handlers = { [EventConst.GuildOpenGiftBox]: this.onTurnedByOther };

  override render() {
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
    const { icon, des, from } = this.data;
    this.title.string = titleOf(this.data);
    this.picture.src = guildPicture(icon);
    this.about.text = des;
    this.sender.initItem(from.uid > 0 ? from : null);
    this.table.removeChildren();
    this.cards = guild.guildGiftBoxOpenData.map((record, index) => {
      const card = instantiate(GuildGiftBoxOpenItem);
      const place = { x: ((index % columns) - 2) * cardWidth, y: (1.5 - Math.floor(index / columns)) * cardHeight };
      Object.assign(this.table.add(card.node), { name: `Card${record.id}`, ...place });
      return Object.assign(card, { data: record, onPick: () => this.openBtnClick(card) });
    });
  }

  /** The list may have been read again since the view opened. */
  private get box() {
    return guild.guildGiftBoxData.find(({ id }) => id === this.data.id) ?? this.data;
  }

  private openBtnClick(card: GuildGiftBoxOpenItem) {
    if (this.box.got) return TipDefeat.show(i18n.t("guild190"));
    if (card.data.uid > 0) return TipDefeat.show(i18n.t("guild191"));
    const params = { id: this.data.id, idx: card.data.id };
    submit(ServerMsg.guild_gift_box_get, params, { onReply: (reply) => this.onTurned(card, reply) });
  }

  private onTurned(card: GuildGiftBoxOpenItem, reply: Reply<"/guild/gift-box-get">) {
    takeGuildTotals(reply);
    this.box.got = 1;
    guild.guildGiftBoxOpenData = reply.list;
    EventCenter.dispatchEvent(EventConst.RefreshGuildGiftBox);
    const showReward = () => ViewManager._ins.showGotReward(reply);
    const record = reply.list.find(({ id }) => id === card.data.id);
    // The reward also shows when the view is closed during the flip.
    if (this.isValid && record) card.flip(record, hold(this, showReward));
    else showReward();
  }

  private onTurnedByOther({ boxId, ...turned }: GiftBoxTurnEvent) {
    if (boxId !== this.data.id) return;
    const record = guild.guildGiftBoxOpenData.find(({ id }) => id === turned.id);
    if (record) this.cards.find(({ data }) => data.id === turned.id)?.flip(Object.assign(record, turned));
  }
}
