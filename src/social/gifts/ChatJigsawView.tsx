/*
 * Lays out the player's jigsaw pieces and slingshot items as tiles and passes the chosen one on as
 * a gift. `draw` fills both fields from the `bags` of the two games, and each tile calls `choose`
 * with the kind, the number and the count held. From there the way leads to a tip, to
 * `ChatMoreJigsawView` or straight to `sendGift`.
 */
import { Dialog, Line, SectionTitle } from "#core/kit/index.ts";
import { ChatJigsawItem } from "#core/kit/rewards/ChatJigsawItem.tsx";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type Node, Sprite } from "#engine";
import { jigsaws } from "#games/jigsaw/JigsawProxy.ts";
import { slingshot } from "#games/slingshot/SlingshotProxy.ts";
import { openPartner } from "../chat/ChatProxy.ts";
import { ChatType } from "../chat/wireKinds.ts";
import { ChatSlingshotItem } from "./ChatSlingshotItem.tsx";
import { sendGift } from "./sendGift.ts";

const { ChatMsgRequestSendJigsaw: piece, ChatMsgRequestSendSlingshot: item } = ChatType;
const perLine = 5;

/** Lets the player choose a jigsaw piece or a slingshot item for the partner of a private conversation. */
export class ChatJigsawView extends BaseView {
  private pieces!: Node;
  private collectibles!: Node;

  override render() {
    return (
      <Dialog title="ui_chat28" width={690} spacing={14} onClose={() => this.close()} onBackdrop={() => this.close()}>
        <Line text="ui_chat4" />
        <SectionTitle text="ui_activity2" />
        <Sprite name="Pieces" ref={({ node }) => (this.pieces = node)} src="image/kit/dialog_field" size={[630, 350]} />
        <SectionTitle text="ui_activity1" />
        <Sprite
          name="Items"
          ref={({ node }) => (this.collectibles = node)}
          src="image/kit/dialog_field"
          size={[630, 185]}
        />
        <Line text="ui_pets285" fontSize={22} touch={{ end: () => this.close() }} />
      </Dialog>
    );
  }

  override draw() {
    this.pieces.removeChildren();
    this.collectibles.removeChildren();
    // Positions in `bags` start at 0 and gift numbers at 1, hence `index + 1`. Five tiles make a
    // centred line: index 0 lies at x -240, index 2 at 0 and index 4 at 240, and index 5 begins
    // the lower line at -240.
    for (const [index, count] of jigsaws.JigsawsData.bags.entries()) {
      this.pieces.add(
        <ChatJigsawItem
          name={`Gift${index + 1}`}
          itemID={index}
          data={count}
          onSelect={() => this.choose(piece, index + 1, count)}
          x={((index % perLine) - (perLine - 1) / 2) * 120}
          y={index < perLine ? 82 : -82}
        />,
      );
    }
    const { bags } = slingshot.SlingshotData;
    // A single line, centred for whatever number of items there is: three would lie at x -120, 0
    // and 120.
    for (const [index, count] of bags.entries()) {
      this.collectibles.add(
        <ChatSlingshotItem
          name={`Gift${index + 1}`}
          itemID={index}
          data={count}
          onSelect={() => this.choose(item, index + 1, count)}
          x={(index - (bags.length - 1) / 2) * 120}
        />,
      );
    }
  }

  /**
   * The view closes whatever the outcome, and without an open partner nothing more happens.
   * Holding 0 gives a tip, holding 1 sends it at once, and from 2 up the player is asked how many.
   */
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
