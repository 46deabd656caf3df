import { Label, Layout, Sprite, use } from "#engine";
import { getCoinsCnt, getCostImage } from "../../data/queries.ts";
import { colours } from "../../utils/colours.ts";
import { formatNum } from "../../utils/numbers.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { BaseItem } from "../../view/BaseItem.ts";
import { Follow } from "../panels/Follow.ts";

/** A price with its currency: white when the player can pay it, red when not. */
export class CommonCostItem extends BaseItem<{ type: string; val: number }> {
  /** The outline colour of an affordable price; it should match the button. On light ground there is none (0). */
  outline: number = colours.greenEdge;
  private icon!: Sprite;
  private amount!: Label;

  override render() {
    return (
      <Layout
        type="row"
        spacing={6}
        align="center"
        height={48}
        components={[use(Follow, { run: () => this.data && this.onData() })]}
      >
        <Sprite ref={(icon) => (this.icon = icon)} fit={[48, 48]} />
        <Label ref={(label) => (this.amount = label)} font="Title" fontSize={34} />
      </Layout>
    );
  }

  override onData() {
    const { type, val } = this.data;
    const canPay = getCoinsCnt(type) >= val;
    // Quick taps that were meant to buy open no offers when the money has run out.
    this.node.subject = canPay;
    this.icon.src = getCostImage(type) ?? getRewardObj(type).icon;
    this.amount.string = formatNum(val);
    this.amount.outlineWidth = this.outline && 4;
    this.amount.color = canPay ? (this.outline ? colours.white : colours.text) : colours.short;
    this.amount.outlineColor = canPay ? this.outline : colours.white;
  }
}

/** The same on light ground. */
export class PlainCostItem extends CommonCostItem {
  override outline = 0;
}
