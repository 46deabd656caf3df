/*
 * Lets the player set how many of one gift to give and then sends it. The buttons and `draw` all
 * go through `setCount`, which keeps the number and the look of the buttons in step. The dialog
 * closes when `sendGift` calls back, provided its node still exists by then, so a refused gift
 * leaves it open.
 */
import { Caption, Dialog, greyAtEnds, IconButton, Line, Name, TextButton, Tile } from "#core/kit/index.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node } from "#engine";
import { ChatType, mostPerOffer } from "../chat/wireKinds.ts";
import { type Gift, giftIcon, sendGift } from "./sendGift.ts";

declare module "#core/feature.ts" {
  interface Views {
    ChatMoreJigsawView: Gift;
  }
}

/** Asks how many pieces or items to give. */
export class ChatMoreJigsawView extends BaseView<"ChatMoreJigsawView"> {
  /**
   * Lives in the view and not in the gift, so a redraw keeps the number already chosen.
   */
  private count = 1;
  private thing = <Node size={[150, 150]} />;
  private less = (
    <IconButton kind="minus" name="BtnLess" x={-120} scale={1.4} onClick={() => this.setCount(this.count - 1)} />
  );
  private more = (
    <IconButton kind="plus" name="BtnMore" x={120} scale={1.4} onClick={() => this.setCount(this.count + 1)} />
  );
  private countLabel!: Label;
  private description!: Label;

  override render() {
    return (
      <Dialog title="friend40" closeSound={SoundType.normal_btn} onClose={() => this.close()}>
        {this.thing}
        <Line ref={(label) => (this.description = label)} />
        <Node size={[320, 70]}>
          {this.less}
          <Name name="Count" ref={(label) => (this.countLabel = label)} fontSize={48} />
          {this.more}
        </Node>
        <TextButton
          name="BtnOk"
          text="ui_dice11"
          onClick={() => sendGift(this.data, this.count, () => this.node.isValid && this.close())}
        />
      </Dialog>
    );
  }

  override draw() {
    const { type, idx, num } = this.data;
    const isPiece = type === ChatType.ChatMsgRequestSendJigsaw;
    this.thing.removeChildren();
    this.thing.add(
      <Tile src={giftIcon(type, idx)} colour={isPiece ? "purple" : "blue"} size={[150, 150]}>
        {isPiece && <Caption text="guild159" values={{ 1: idx }} y={-56} />}
      </Tile>,
    );
    // `Object.assign` sets the properties in the order written, so `values` is in place before
    // `text` is set.
    Object.assign(this.description, { values: { 1: num }, text: "friend41" });
    this.setCount(this.count);
  }

  private setCount(count: number) {
    this.count = count;
    this.countLabel.string = String(count);
    // The upper end is the smaller of what the player holds and `mostPerOffer`: holding 3 gives 3,
    // holding 8 gives 5.
    greyAtEnds(this.less, this.more, count, Math.min(this.data.num, mostPerOffer));
  }
}
