/*
 * Sells one kind of item for diamonds in two packs, keyed 1 and 10. `render` builds both tiles and
 * keeps their changing parts in `packs`; `draw` then fills them from `data`, so it relies on
 * `render` having run. A purchase goes from `ask`, which checks the diamonds and has the player
 * confirm, to `buy`, which claims it from the server and announces the change.
 */
import { Label, Layout, Node, Sprite } from "#engine";
import type { ShopItem } from "../../data/wire.ts";
import { EventCenter } from "../../EventCenter.ts";
import { pointsOut } from "../../kit/buttons/press.ts";
import { TextButton } from "../../kit/buttons/TextButton.tsx";
import { Dialog } from "../../kit/panels/Dialog.tsx";
import { Ground } from "../../kit/panels/Ground.tsx";
import { Name } from "../../kit/values/labels.tsx";
import { Const } from "../../state/Const.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { ServerMsg } from "../../tables/ServerMsg.ts";
import { i18n } from "../../text/i18n.ts";
import { formatNum } from "../../utils/numbers.ts";
import { BaseView } from "../../view/BaseView.ts";
import { claim } from "../claim.ts";
import { lacksDiamonds } from "../more/more.ts";
import { ViewManager } from "../ViewManager.ts";

/**
 * A shop item together with what the dialog needs to present it: `iconPath` is the picture on both
 * tiles, `nameIcon` goes into the question before the purchase.
 */
export interface ExchangeItem extends ShopItem {
  iconPath: string;
  nameIcon: string;
}

/**
 * The parts of a tile that depend on the item, and so are set in `draw` and not in `render`.
 */
interface Pack {
  icon: Sprite;
  amount: Label;
  price: Label;
}

declare module "#core/feature.ts" {
  interface Views {
    DiamondChangeView: ExchangeItem;
  }
}

/** Exchanges diamonds for one thing, in a small pack or a large one. It stays open for the next purchase. */
export class DiamondChangeView extends BaseView<"DiamondChangeView"> {
  private packs = new Map<number, Pack>();
  private bonus!: Label;

  override render() {
    return (
      <Dialog title="diamondChange01" onClose={() => this.close()}>
        <Layout type="row" spacing={24} height={400}>
          {this.pack(1)}
          {this.pack(10)}
        </Layout>
      </Dialog>
    );
  }

  private pack(count: 1 | 10) {
    // Starts empty and is filled by the refs below. The map stores this same object, so the cast
    // to `Pack` holds only as long as each of the three parts keeps its ref.
    const parts: Partial<Pack> = {};
    const tile = (
      <Node size={[264, 400]} components={[pointsOut()]}>
        <Ground src={count === 1 ? "image/kit/row" : "image/kit/row_orange"} />
        <Sprite src="image/common/com_light" y={70} size={[250, 250]} color={0xffe08a} />
        <Sprite ref={(icon) => (parts.icon = icon)} fit={[130, 130]} y={70} />
        <Name ref={(label) => (parts.amount = label)} y={-40} fontSize={40} />
        <TextButton
          labelRef={(label) => (parts.price = label)}
          name={`BtnBuy${count}`}
          icon={Const.urlDiamond}
          size={[220, 92]}
          y={-130}
          onClick={() => this.ask(count)}
        />
        {count === 10 && this.badge()}
      </Node>
    );
    this.packs.set(count, parts as Pack);
    return tile;
  }

  /**
   * Only the pack of 10 wears this ribbon, yet `draw` sets `bonus` without a check, so that tile
   * must be part of the dialog.
   */
  private badge() {
    return (
      <Sprite src="image/kit/ribbon_red" size={[200, 84]} margins={{ centerX: 0, top: -34 }}>
        <Layout type="row" spacing={4} align="center" height={40} y={12}>
          <Label text="ui_invest16" font="Title" fontSize={28} />
          <Label ref={(label) => (this.bonus = label)} font="Title" fontSize={28} />
        </Layout>
      </Sprite>
    );
  }

  override draw() {
    const { iconPath, num, money, money10Bet, numAdd10Bet } = this.data;
    this.show(1, num, money);
    // The large amount is worked out from its price at the small pack's rate. With 3 items for 20
    // diamonds and a large price of 150, 3 * 150 / 20 is 22.5, shown as x23. The bonus is not
    // included; it stands on the ribbon.
    this.show(10, Math.round((num * money10Bet) / money), money10Bet);
    this.bonus.string = numAdd10Bet;
    for (const { icon } of this.packs.values()) icon.src = iconPath;
  }

  /**
   * `count` must be the key of a pack that was built, 1 or 10; for another number the lookup would
   * yield undefined and the next line would throw.
   */
  private show(count: number, amount: number, price: number) {
    const pack = this.packs.get(count)!;
    pack.amount.string = `x${amount}`;
    pack.price.string = formatNum(price);
  }

  private ask(count: 1 | 10) {
    const { money, money10Bet, nameIcon } = this.data;
    const price = count === 1 ? money : money10Bet;
    // A price equal to the player's diamonds passes. Otherwise `lacksDiamonds` has already shown
    // the toast and scheduled the get-resources view, so nothing more is to be done here, and no
    // question is asked.
    if (lacksDiamonds(price, { noCloseView: true })) return;
    ViewManager._ins.showAlert({
      title: i18n.t("ui_fb7"),
      desc: i18n.t("ui_main84", { 1: price, 2: nameIcon }),
      confirmBtnLabel: i18n.t("ui_main9"),
      // Passes on the price worked out above, so the request carries the same number that the
      // question named.
      confirmCallback: () => this.buy(count, price),
      cancelBtnLabel: i18n.t("ui_main10"),
    });
  }

  /**
   * Sends the pack's key as `buyCnt`, which is 1 or 10 and not the amount on the tile.
   */
  private buy(buyCnt: number, price: number) {
    claim(
      ServerMsg.shop_buy_diamond_item,
      { id: this.data.id, buyCnt, price },
      {
        // The events go out only after the reply. The dialog is not closed here, so the player can
        // buy again.
        onReply: () => {
          const { RefreshDiamond, RefreshPetProp, RefreshPetNumTip, RefreshPetBoxKeyNum } = EventConst;
          for (const event of [RefreshDiamond, RefreshPetProp, RefreshPetNumTip, RefreshPetBoxKeyNum]) {
            EventCenter.dispatchEvent(event);
          }
        },
      },
    );
  }
}
