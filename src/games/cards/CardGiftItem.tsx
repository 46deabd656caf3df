/*
 * Draws one pack of the shop as a row and carries its opening through to the new shop state.
 * onData chooses a video button or the price side by `costType`, and a tap on the tile is passed
 * on to that same action. The video, the held pack and the diamond purchase all end in buy, which
 * sends one claim. Its reply goes through takePacks, which replaces the stored shop, sets the
 * shop's dot and then tells the listeners.
 */
import { EarnedReward, VideoRewardType } from "#core/data/earned.ts";
import { mayHaveActed } from "#core/data/intake.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, ItemRow, Line, Name, PriceButton, press, TextButton, Tile, VideoButton } from "#core/kit/index.ts";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, Layout, Node, Sprite, use } from "#engine";
import { card, cardPacks } from "./card.ts";
import { type CardPack, isFree, packDotIndex } from "./wire.ts";

const size: [number, number] = [690, 196];
/**
 * One instance serves the video rows together. Its count is the sum of `dayCnt` over the whole
 * shop, read afresh at each call: two packs at 1 and 2 give 3, and an empty shop gives 0.
 */
const videoPack = new EarnedReward(() => card.cardShop.reduce((sum, { dayCnt }) => sum + dayCnt, 0));

function takePacks(reply: Reply<"/card/shop-show">) {
  cardPacks.take(reply);
  // One free pack is enough for the dot, for example a video pack at 1 of 3 or a single held pack.
  // It has to be stored before RefreshRedPoint goes out, because CardView's handler reads
  // `loginDot` when the event arrives.
  LoginData.loginDot[packDotIndex] = reply.cardShop.some(isFree) ? 1 : 0;
  EventCenter.dispatchEvent(EventConst.RefreshDiamond);
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

/** A pack of the shop. It opens for a video, for nothing when the player holds one, or for diamonds. */
export class CardGiftItem extends BaseItem<CardPack> {
  override render() {
    return <Node size={size} />;
  }

  override onData() {
    const { costType, icon, name, num } = this.data;
    const isVideo = costType === "video";
    const src = `image/comIcon/comIcon_redbag${isVideo ? "_video" : icon}`;
    // Built before the tile, whose tap handler needs it.
    const action = isVideo ? this.renderVideo() : this.renderPrice();
    // The pack itself looks as if it opened at a tap.
    const opens = use(Button, { onClick: () => press(action) });
    const tile = (
      <Tile name="Pack" src={src} colour={isVideo ? "purple" : "blue"} size={[160, 160]} components={[opens]} />
    );
    // onData also runs again on a row that is already filled, as changeCount does, so the old
    // content must go first or the rows would pile up inside each other.
    this.node.removeChildren();
    this.node.add(
      <ItemRow size={size} tile={tile} action={action}>
        <Name text={name} fontSize={38} />
        <Layout type="row" align="center" spacing={8} height={60}>
          <Sprite src="image/comIcon/comIcon_redbag5" fit={[56, 56]} />
          <Caption string={`x${num}`} fontSize={34} />
        </Layout>
      </ItemRow>,
    );
    if (isVideo) this.node.add(<Hosted item="PaidVipTipDouble" x={230} y={26} scale={0.8} />);
  }

  private renderVideo() {
    const { dayCnt, dayLimit } = this.data;
    // At the limit this explains itself with a tip and refuses; below it, it agrees silently. With
    // `dayCnt` 1 and `dayLimit` 3 the button offers 2 of 3, and at 3 of 3 it turns grey and the
    // tip appears.
    const mayWatch = () => {
      if (dayCnt >= dayLimit) TipDefeat.show(i18n.t("card42"));
      return dayCnt < dayLimit;
    };
    return (
      <VideoButton
        name="BtnVideo"
        text="card40"
        values={{ 1: dayLimit - dayCnt, 2: dayLimit }}
        colour={dayCnt < dayLimit ? "purple" : "grey"}
        size={[260, 84]}
        tag={ServerMsg.card_shop_buy}
        mayWatch={mayWatch}
        earned={videoPack}
        onReward={(rewardType) => this.buy({ rewardType })}
      />
    );
  }

  private renderPrice() {
    const { hasCnt, costNum, rewards } = this.data;
    // A held pack comes before both the price and the check for finished cards, so it can still be
    // opened when buying is no longer offered.
    if (hasCnt > 0) {
      const open = () => this.openHeld();
      return <TextButton name="BtnOpen" text="card41" colour="orange" size={[180, 84]} dot={hasCnt} onClick={open} />;
    }
    const [goods = ""] = Object.keys(rewards);
    // `costNum` is used both for the diamond purchase and as the `price` sent, so the claim
    // carries the amount that was put to the player.
    const confirm = () => DataProxy.buyUseDiamondNormal(goods, 1, costNum, () => this.buy({ price: costNum }));
    // Once all cards are at their highest level, a pack would hold only gold.
    if (card.odds[0] === 100) return <Line text="card35" />;
    return <PriceButton name="BtnBuy" data={{ type: "diamond", val: costNum }} onClick={confirm} />;
  }

  /** The count drops at once, and comes back after a refusal. After a lost reply the packs are read again. */
  private openHeld() {
    // Kept in a constant so that a count given back lands on the same pack it was taken from,
    // whatever `data` holds by then.
    const pack = this.data;
    const changeCount = (by: number) => {
      pack.hasCnt += by;
      // The row may be gone when the refusal arrives; the pack's count is still put right, only
      // the redraw is skipped.
      if (this.isValid) this.onData();
    };
    // The count drops only if buy returns something truthy. From 2 it goes to 1, and a refusal
    // brings it back to 2.
    if (this.buy({ price: 0 }, () => changeCount(1))) changeCount(-1);
  }

  /** `price` is what the player has agreed to: 0 for a held pack. */
  private buy(
    { rewardType = VideoRewardType.NONE, price }: { rewardType?: VideoRewardType; price?: number },
    onRefused?: () => void,
  ) {
    const onReply = (reply: Reply<"/card/shop-buy">) => {
      if (rewardType) videoPack.done();
      takePacks(reply);
    };
    const onFail = (code: number) => {
      // If the server may have acted despite the failure, the pack could already be spent, and
      // giving it back would show one too many.
      if (!mayHaveActed(code)) onRefused?.();
    };
    // Compared with undefined and not tested for truth, because 0 is a real price that a held pack
    // has to send. A video claim leaves `price` out.
    const params = { id: this.data.id, rewardType, ...(price !== undefined && { price }) };
    return claim(ServerMsg.card_shop_buy, params, { onReply, onFail });
  }
}
