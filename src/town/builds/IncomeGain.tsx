import { colours, Fit, Line } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { Component, type Label, use } from "#engine";

/** The note under a price: how much more the town earns per minute after the purchase. */
export class IncomeGain extends Component {
  private words!: Label;

  override render() {
    return (
      <Line
        ref={(words) => (this.words = words)}
        fontSize={22}
        align="center"
        color={colours.greenEdge}
        components={[use(Fit, { width: 180 })]}
      />
    );
  }

  /** Nothing shows when there is no gain. */
  set amount(amount: number) {
    this.words.string = amount > 0 ? `+${i18n.t("ui_build42", { 1: formatNum(amount, 1) })}` : "";
  }
}
