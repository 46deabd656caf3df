import { Button, Component, type Sprite, use } from "#engine";
import { getCoinsCnt, getCostImage } from "../../data/queries.ts";
import { showChangeEffect } from "../../utils/nodes.ts";
import { formatCount } from "../../utils/numbers.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { ComIconBubbleClick } from "../info/ComIconBubbleClick.ts";
import { Follow } from "../panels/Follow.ts";
import { addPlus, Counter } from "./Counter.tsx";
import type { CountLabel } from "./labels.tsx";

/**
 * One of the player's totals on a dark pill, kept up to date: `<Pill type="diamond" onPlus={…} />`. Without a plus, a tap
 * explains what it counts.
 */
export class Pill extends Component {
  private icon!: Sprite;
  private amount!: CountLabel;
  private _type = "";

  override render() {
    return (
      <Counter
        iconRef={(icon) => (this.icon = icon)}
        labelRef={(label) => (this.amount = label)}
        format={formatCount}
        hasPlus
        components={[use(Follow, { run: () => this.refresh() })]}
      />
    );
  }

  /** The reward key. */
  get type() {
    return this._type;
  }
  set type(type: string) {
    this._type = type;
    this.icon.src = getCostImage(type) ?? getRewardObj(type).icon;
    // Rewards fly to the icon by this name.
    this.icon.node.name = `${type}Icon`;
    this.refresh();
  }

  set format(format: (value: number) => string) {
    this.amount.format = format;
  }

  /** Adds a plus button with this callback; a tap on the amount does the same. */
  set onPlus(onPlus: () => void) {
    addPlus(this.node, onPlus);
  }

  override onLoad() {
    if (!this.node.getComponent(Button)) this.node.addComponent(use(ComIconBubbleClick, { data: this._type }));
  }

  private refresh() {
    if (!this._type) return;
    const { amount } = this;
    const before = amount.value;
    amount.value = getCoinsCnt(this._type);
    if (amount.value > before && before > 0) showChangeEffect(this.icon.node);
  }
}
