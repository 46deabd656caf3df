/*
 * Draws one offer as a row with the reward on a board, its name, its costs and a button that
 * exchanges it. `onData` fills the row and puts the board at rest, while the view that owns the
 * rows calls `actBroad` to swing boards out and in around a refill. A tap sends the offer's id,
 * and the reply goes into the pet model before other screens are told.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { ComIconBubbleClick, Name, PlainCostItem, pointsOut, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseContent } from "#core/view/BaseContent.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { type Label, Layout, Node, Sprite, stopTweens, tween, use } from "#engine";
import { takePets } from "../model/PetsProxy.ts";
import type { PetBusinessOffer } from "./wire.ts";

/**
 * A swing in runs from `before` to `shown` and a swing out from `shown` to `after`, so a board
 * enters from x -30 and leaves towards x 30.
 */
const boardPoses = {
  before: { angle: 20, x: -30, opacity: 0 },
  shown: { angle: 0, x: 0, opacity: 255 },
  after: { angle: 20, x: 30, opacity: 0 },
};

/** One of the merchant's boxes, and its price. */
export class PetsBusinessItem extends BaseItem<PetBusinessOffer> {
  private board!: Node;
  private icon!: Sprite;
  private title!: Label;
  private costs!: BaseContent<PetBusinessOffer["cost"][number]>;
  private readonly bubble = use(ComIconBubbleClick);

  override render() {
    this.board = (
      <Sprite name="Board" src="image/kit/tile_orange" size={[130, 130]}>
        <Sprite ref={(icon) => (this.icon = icon)} name="Icon" fit={[108, 108]} components={[this.bubble]} />
      </Sprite>
    );
    return (
      <Sprite name="PetsBusinessItem" src="image/kit/row" size={[580, 160]} components={[pointsOut()]}>
        <Node x={-210} y={2}>
          {this.board}
        </Node>
        <Name ref={(label) => (this.title = label)} anchor={[0, 0.5]} x={-128} y={32} />
        <BaseContent<PetBusinessOffer["cost"][number]>
          ref={(content) => (this.costs = content)}
          item={PlainCostItem}
          anchor={[0, 0.5]}
          x={-130}
          y={-24}
          scale={0.85}
          components={[use(Layout, { type: "row", spacing: 12, align: "center" })]}
        />
        <TextButton name="BtnExchange" text="ui_petExchange" isSmall x={194} onClick={() => this.onBtnClick()} />
      </Sprite>
    );
  }

  override onData() {
    const type = this.data.rewardsList[0]?.type ?? "";
    const { icon, name } = getRewardObj(type);
    this.icon.src = icon;
    this.title.string = name;
    this.bubble.data = type;
    this.costs.setData(this.data.cost);
    // A refill can arrive while the board is still swinging. Stopping the tween first keeps it
    // from pulling the board away from the resting pose.
    stopTweens(this.board);
    Object.assign(this.board, boardPoses.shown);
  }

  /** Swings the board in or out. */
  actBroad(isIn: boolean, delay: number, done = () => {}) {
    const { before, shown, after } = boardPoses;
    stopTweens(this.board);
    // The starting pose is set at once and not after the delay, so a board that waits for its turn
    // to come in is already invisible.
    Object.assign(this.board, isIn ? before : shown);
    tween(this.board)
      .delay(delay)
      .to(0.5, isIn ? shown : after, isIn ? "elasticOut" : "backOut")
      .call(done)
      .start();
  }

  private onBtnClick() {
    claim(
      ServerMsg.pet_business_exchange,
      { id: this.data.id },
      {
        holdPrestige: true,
        onReply: (reply) => {
          // The model takes the reply before the events go out, so listeners that redraw from it
          // find the new state.
          takePets(reply);
          EventCenter.dispatchEvent(EventConst.RefreshPets);
          EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
        },
      },
    );
  }
}
