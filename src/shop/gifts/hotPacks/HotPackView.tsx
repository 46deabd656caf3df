/*
 * Lays out one hot pack with its face, rewards, remaining purchases and pay button; subclasses
 * name the pack and the title and may change what closing, going to the shop or delivery does.
 * After a delivery the view sends RefreshPaidHotGiftList, which it also handles itself by drawing
 * again, so the counts come from the record and not from a local tally.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Dialog, Field, Line, PayButton, pointsOut, TextButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import type { Node } from "#engine";
import { getPaidShopGift } from "../../model/PaidProxy.ts";
import { GiftFace } from "../GiftFace.tsx";
import { RewardCells } from "../pieces.tsx";

/** Offers one pack of the shop's hot tab. */
export abstract class HotPackView extends BaseView {
  /**
   * Serves both as the key of the pack and as the name of its face, so each value must also be in
   * faceColours.
   */
  protected abstract readonly orderType: `shopHotGift${2 | 3 | 4}`;
  protected abstract readonly title: TextKey;
  private body!: Node;

  /**
   * The method is looked up through this, so a subclass that overrides draw has its own version
   * registered.
   */
  override handlers = { [EventConst.RefreshPaidHotGiftList]: this.draw };

  override render() {
    return (
      <Dialog title={this.title} spacing={18} onClose={() => this.onClickBtnClose()}>
        <Field spacing={18} ref={(body) => (this.body = body)} components={[pointsOut()]} />
        <TextButton name="BtnShop" text="gift_toShop" colour="orange" isSmall onClick={() => this.onClickBtnShop()} />
      </Dialog>
    );
  }

  override onOpen() {
    SoundManager._ins.playEffect(SoundType.gift_open);
  }

  protected onClickBtnShop() {
    DataProxy.gotoAimNew("shop_hot");
  }

  protected onClickBtnClose() {
    this.close();
  }

  protected onDelivery() {
    EventCenter.dispatchEvent(EventConst.RefreshPaidHotGiftList);
  }

  override draw() {
    const pack = getPaidShopGift(this.orderType);
    // A pack that is no longer on offer closes the view instead of leaving an empty dialog.
    if (!pack) return this.close();
    const { orderId, price, originalPrice, rewards, limit, cnt, limitType } = pack;
    // A price of 600 against 1000 gives 40 per cent off. With a full price of 0 the result is not
    // a finite number, but the face then gets an empty text instead.
    const off = Math.round(((originalPrice - price) / originalPrice) * 100);
    this.body.removeChildren();
    this.body.add(
      <GiftFace face={this.orderType} bargain={originalPrice > 0 ? i18n.t("ui_shop26", { 1: off }) : ""} />,
    );
    this.body.add(<RewardCells entries={rewards.map((each) => ({ type: each.rewardType, cnt: each.rewardVal }))} />);
    // With a limit of 3 and 1 bought, the line gets 2 left of 3.
    this.body.add(
      <Line text={limitType === "week" ? "ui_shop179" : "ui_shop178"} values={{ 1: limit - cnt, 2: limit }} />,
    );
    // Sold out only looks grey: the server decides, for a new day may have begun.
    this.body.add(
      <PayButton
        orderId={orderId}
        price={price}
        colour={limit > cnt ? "green" : "grey"}
        options={{ owner: this, onReply: () => this.onDelivery() }}
      />,
    );
  }
}
