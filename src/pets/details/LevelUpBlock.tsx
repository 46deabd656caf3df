/*
 * Lets the player pick one of three level steps, shows the pet food it costs and the levels it
 * brings, and passes the choice to `onLevelUp`. Picking a tab stores its index and runs `onData`
 * again, which repaints from the same data. A tap on the button reads the chosen entry of
 * `upgradeLvlNeed` afresh, so the price handed over belongs to the tab selected at that moment. No
 * request is sent from here: the owner does that and then assigns new data.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { GetResourceViewType, showGetResourceView } from "#core/flows/more/more.ts";
import { Caption, colours, PlainCostItem, Tabs, TextButton } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type Label, Node } from "#engine";
import type { PetAdultData } from "../wire.ts";
import { levelSteps } from "./wire.ts";

/** The choice of levels, their price, and the button. */
export class LevelUpBlock extends BaseItem<PetAdultData> {
  /** Called with one of `levelSteps` when the player has the food and has confirmed. */
  onLevelUp: (bet: number, price: number) => void = () => {};
  /**
   * Indexes both `upgradeLvlNeed` and `levelSteps`, so tabs, prices and steps must keep the same
   * order.
   */
  private choice: 0 | 1 | 2 = 0;
  private cost!: PlainCostItem;
  private gain!: Label;
  private button = <TextButton name="BtnLevelUp" text="ui_build19" x={212} y={-46} onClick={() => this.press()} />;

  override render() {
    const choose = (index: number) => {
      this.choice = index as 0 | 1 | 2;
      this.onData();
    };
    return (
      <Node name="LevelUp">
        <Tabs
          name="Steps"
          strings={["x1", "x10", i18n.t("ui_pets380")]}
          width={400}
          x={-145}
          y={54}
          onSelect={choose}
        />
        <PlainCostItem ref={(cost) => (this.cost = cost)} x={160} y={54} />
        <Caption
          ref={(label) => (this.gain = label)}
          name="Gain"
          x={296}
          y={54}
          fontSize={34}
          color={colours.stamp}
          outlineWidth={0}
        />
        {this.button}
      </Node>
    );
  }

  override onData() {
    const { bet, need } = this.data.upgradeLvlNeed[this.choice];
    this.cost.data = { type: "petFood", val: need };
    this.gain.string = `+${bet}`;
    // A quick tap after the last affordable level opens no offers.
    this.button.subject = this.canPay(need);
  }

  private canPay(need: number) {
    return DataProxy.getCoinsCnt("petFood") >= need;
  }

  private press() {
    const { bet, need } = this.data.upgradeLvlNeed[this.choice];
    // A `bet` of 0 means no level is left to gain. It is tested before the food, so a pet at its
    // top level never leads to the food offer.
    if (!bet) return TipDefeat.show(i18n.t("ui_petTopLevel"));
    if (!this.canPay(need)) return showGetResourceView(GetResourceViewType.PetFood, 200);
    const step = levelSteps[this.choice];
    // The owner gets the nominal step from `levelSteps`, while the label and the question show
    // `bet`, the levels gained according to the data.
    const func = () => this.onLevelUp(step, need);
    // A single level goes through at once; larger steps ask first and name the level reached: at
    // level 12 with a `bet` of 10 the question says 22.
    if (step === 1) func();
    else openView(ViewType.CommonConfirmView, { desc: i18n.t("ui_pets413", { 1: this.data.lvls[0] + bet }), func });
  }
}
