import { Button, type Label, Node, Sprite, use } from "#engine";
import { colours } from "../../utils/colours.ts";
import { BaseItem } from "../../view/BaseItem.ts";
import { Fit } from "../panels/Fit.ts";
import { CommonCostItem } from "../values/CommonCostItem.tsx";
import { Caption } from "../values/labels.tsx";
import { type ButtonColour, buttonEdges } from "./TextButton.tsx";

export interface Price {
  /** The reward key of what is paid with. */
  type: string;
  val: number;
}

/**
 * A button with a price: `<PriceButton data={{ type: "gold", val: 2500 }} onClick={(price) => …} />`. It hands over the
 * amount that it shows, to be checked and sent. The price is red while the player cannot pay it. With `lock` the button
 * is grey and shows that text instead; it still takes taps, so that the caller can explain.
 */
export class PriceButton extends BaseItem<Price> {
  onClick: (price: number) => void = () => {};
  private ground!: Sprite;
  private price!: CommonCostItem;
  private words!: Label;
  private _colour: ButtonColour = "green";

  override render() {
    const click = () => this.onClick(this.data?.val ?? 0);
    return (
      <Sprite
        ref={(sprite) => (this.ground = sprite)}
        src="image/kit/btn_green"
        size={[180, 84]}
        components={[use(Button, { onClick: click })]}
      >
        <Node y={5}>
          <CommonCostItem ref={(price) => (this.price = price)} components={[use(Fit, { width: 146 })]} />
          <Caption ref={(label) => (this.words = label)} outlineColor={colours.greyEdge} active={false} />
        </Node>
      </Sprite>
    );
  }

  get colour() {
    return this._colour;
  }
  set colour(colour: ButtonColour) {
    this._colour = colour;
    this.price.outline = buttonEdges[colour];
    this.showGround();
  }

  /** Why it cannot be bought yet; empty when it can. */
  get lock() {
    return this.words.string;
  }
  set lock(words: string) {
    this.words.string = words;
    this.words.node.active = words !== "";
    this.price.node.active = words === "";
    this.showGround();
  }

  private showGround() {
    this.ground.src = `image/kit/btn_${this.lock ? "grey" : this._colour}`;
  }

  override onData() {
    this.price.data = this.data;
  }
}
