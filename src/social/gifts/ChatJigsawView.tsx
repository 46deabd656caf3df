import { LoginData } from "#core/data/LoginData.ts";
import { Caption, Dialog, Line, SectionTitle, Tile } from "#core/kit/index.ts";
import { ChatJigsawItem } from "#core/kit/rewards/ChatJigsawItem.tsx";
import { TipDefeat } from "#core/kit/toasts/TipDefeat.tsx";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/ways.ts";
import { Button, Sprite, use } from "#engine";
import { jigsaws } from "#games/jigsaw/JigsawProxy.ts";
import { openPartner } from "../chat/ChatProxy.ts";
import { ChatType } from "../chat/wireKinds.ts";
import { giftIcon, sendGift } from "./sendGift.ts";

const { ChatMsgRequestSendJigsaw: piece, ChatMsgRequestSendSlingshot: item } = ChatType;
const perLine = 5;

/** Lets the player choose a jigsaw piece or a slingshot item for the partner of a private conversation. */
export class ChatJigsawView extends BaseView {
  override render() {
    return (
      <Dialog title="ui_chat28" width={690} spacing={14} onClose={() => this.close()}>
        <Line text="ui_chat4" />
        <SectionTitle text="ui_activity2" />
        {this.renderPieces()}
        <SectionTitle text="ui_activity1" />
        {this.shelf("Items", item, LoginData.activity.slingshot?.bags ?? [])}
      </Dialog>
    );
  }

  private renderPieces() {
    const { bags } = jigsaws.JigsawsData;
    return (
      <Sprite name="Pieces" src="image/kit/dialog_field" size={[630, 350]}>
        {bags.map((count, index) => (
          <ChatJigsawItem
            name={`Gift${index + 1}`}
            itemID={index}
            data={count}
            onSelect={() => this.choose(piece, index + 1, count)}
            x={((index % perLine) - (perLine - 1) / 2) * 120}
            y={index < perLine ? 82 : -82}
          />
        ))}
      </Sprite>
    );
  }

  private shelf(name: string, type: ChatType, counts: number[]) {
    const lines = Math.ceil(counts.length / perLine);
    return (
      <Sprite name={name} src="image/kit/dialog_field" size={[630, lines * 165 + 20]}>
        {counts.map((num, index) => (
          <Tile
            name={`Gift${index + 1}`}
            src={giftIcon(type, index + 1)}
            colour={num > 0 ? "blue" : "grey"}
            size={[110, 110]}
            x={((index % perLine) - (Math.min(counts.length, perLine) - 1) / 2) * 120}
            y={((lines - 1) / 2 - Math.floor(index / perLine)) * 165 + 18}
            components={[use(Button, { onClick: () => this.choose(type, index + 1, num) })]}
          >
            <Caption string={`x${num}`} fontSize={26} anchor={[1, 0.5]} x={50} y={-36} />
            <Line text={`slingshot${index + 11}`} fontSize={24} y={-76} />
          </Tile>
        ))}
      </Sprite>
    );
  }

  private choose(type: ChatType, idx: number, num: number) {
    const partner = openPartner();
    this.close();
    if (!partner) return;
    const gift = { type, idx, num, uid: partner.uid };
    if (num < 1) TipDefeat.show(i18n.t(type === piece ? "guild200" : "ui_chat37", { 1: idx }));
    else if (num > 1) openView(ViewType.ChatMoreJigsawView, gift);
    else sendGift(gift);
  }
}
