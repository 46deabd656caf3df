/*
 * Draws a button with a label above a price, from one Upgrade record. The price decides its state:
 * with one, it takes its colour and can be pressed; without one, it turns grey, hides the price
 * and ignores presses, whatever colour was given.
 */
import { type ButtonColour, buttonEdges, Caption, CommonCostItem, Fit, type Price } from "#core/kit/index.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, type Label, Layout, Sprite, use } from "#engine";

export interface Upgrade {
  /** The button's label, such as 升级, or why it is locked. */
  label: string;
  /** Without a price it cannot be pressed. */
  price?: Price;
  colour?: ButtonColour;
}

/** A button with an action and its price. */
export class UpgradeButton extends BaseItem<Upgrade> {
  onClick: () => void = () => {};
  private ground!: Sprite;
  private words!: Label;
  private price!: CommonCostItem;
  /**
   * Calls through a function, so that an onClick assigned after creation is the one that runs.
   */
  private button = use(Button, { onClick: () => this.onClick() });

  override render() {
    return (
      <Sprite
        ref={(sprite) => (this.ground = sprite)}
        src="image/kit/btn_green"
        size={[190, 104]}
        components={[this.button]}
      >
        <Layout type="column" align="center" spacing={-6} width={170} y={5}>
          <Caption ref={(label) => (this.words = label)} maxWidth={150} />
          <CommonCostItem ref={(price) => (this.price = price)} components={[use(Fit, { width: 150 })]} />
        </Layout>
      </Sprite>
    );
  }

  override onData() {
    const { label, price, colour = "green" } = this.data;
    const look = price ? colour : "grey";
    this.ground.src = `image/kit/btn_${look}`;
    this.words.string = label;
    this.words.outlineColor = this.price.outline = buttonEdges[look];
    this.price.node.active = Boolean(price);
    // Without a price the item is already hidden, and it keeps its old data.
    if (price) this.price.data = price;
    this.button.interactable = Boolean(price);
  }
}
