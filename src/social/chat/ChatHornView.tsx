/*
 * Sells packs of the one kind of goods that the view's data names. Drawing sets the title and
 * icon, then hands over to `choose`, which the plus and minus buttons also call. `buy` orders the
 * chosen number of packs, and the reply updates the totals before the view closes.
 */
import { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import { takeTotals } from "#core/data/totals.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Dialog, greyAtEnds, IconButton, Name, PriceButton, Tile } from "#core/kit/index.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { mostPacks } from "#core/tables/limits.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Sprite } from "#engine";

/**
 * The keys also form the type of the view's data, so a new kind of goods needs only an entry here
 * to be accepted by `ChatHornView`.
 */
const goods = {
  [shopDiamondItemConfigs.horn]: { title: "ui_main27", icon: "image/comIcon/comIcon_horn" },
  [shopDiamondItemConfigs.petFood]: { title: "ui_pets107", icon: "image/comIcon/comIcon_petFood" },
  [shopDiamondItemConfigs.petToy]: { title: "ui_pets108", icon: "image/comIcon/comIcon_petToy" },
  [shopDiamondItemConfigs.petCoin]: { title: "ui_pets221", icon: "image/comIcon/comIcon_petCoin" },
} as const;

declare module "#core/feature.ts" {
  interface Views {
    ChatHornView: keyof typeof goods;
  }
}

/** Buys packs of horns or pet goods for diamonds. */
export class ChatHornView extends BaseView<"ChatHornView"> {
  private packs = 1;
  /**
   * Built as fields rather than inside `render`, since `choose` passes both buttons to
   * `greyAtEnds`.
   */
  private less = (
    <IconButton name="BtnDel" kind="minus" x={-160} scale={1.4} onClick={() => this.choose(this.packs - 1)} />
  );
  private more = (
    <IconButton name="BtnAdd" kind="plus" x={160} scale={1.4} onClick={() => this.choose(this.packs + 1)} />
  );
  private title!: Label;
  private icon!: Sprite;
  private count!: Label;
  private price!: PriceButton;

  override render() {
    return (
      <Dialog
        width={560}
        closeSound={SoundType.normal_btn}
        titleRef={(label) => (this.title = label)}
        onClose={() => this.close()}
      >
        <Tile ref={(icon) => (this.icon = icon)} colour="blue" size={[160, 160]} />
        <Sprite src="image/kit/input" size={[220, 72]}>
          {this.less}
          <Name name="Count" ref={(label) => (this.count = label)} align="center" fontSize={40} />
          {this.more}
        </Sprite>
        <PriceButton
          name="BtnBuy"
          ref={(button) => (this.price = button)}
          size={[260, 96]}
          onClick={() => this.buy()}
        />
      </Dialog>
    );
  }

  override draw() {
    const { title, icon } = goods[this.data];
    this.title.text = title;
    this.icon.src = icon;
    // Passes the current number, so drawing again keeps the player's choice.
    this.choose(this.packs);
  }

  /**
   * Count, price and button states all depend on the number of packs, so it should be changed only
   * through here. For a pack of 5 at 20 diamonds, 3 packs show 15 and a price of 60. An item that
   * the shop does not list shows 0 for both.
   */
  private choose(packs: number) {
    this.packs = packs;
    greyAtEnds(this.less, this.more, packs, mostPacks);
    const { num = 0, money = 0 } = DataProxy.getShopDiamondItem(this.data) ?? {};
    this.count.string = String(this.packs * num);
    this.price.data = { type: "diamond", val: this.packs * money };
  }

  private buy() {
    const bought = (reply: object) => {
      // The totals come first, so that listeners to the pets event already read the new amounts.
      // That event is sent only if the reply has pet goods.
      takeTotals(reply);
      if ("petProp" in reply) EventCenter.dispatchEvent(EventConst.RefreshPets);
      this.close();
    };
    // The view closes from the callback alone, so it stays open until the purchase is answered.
    DataProxy.buyUseDiamond(this.data, bought, this.packs);
  }
}
