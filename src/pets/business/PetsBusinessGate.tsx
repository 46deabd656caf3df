/*
 * Puts a countdown and a dot on a HUD button that opens the merchant's shop. On enabling it writes
 * the time from the model, then a timer asks `checkBusiness` for the seconds left. While some
 * remain the label is rewritten, and at 0 the node switches itself off.
 */
import { Caption, Dot, Fit, HudButton } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { Component, type Label, use } from "#engine";
import { pet } from "../model/PetsProxy.ts";
import { checkBusiness } from "./businessTime.ts";

/** The button to the pet merchant, with the time for which he stays. */
export class PetsBusinessGate extends Component {
  dot!: Dot;
  private time!: Label;

  override render() {
    const gate = <HudButton icon="image/pets/business/merchant" onClick={() => this.onBtnClick()} />;
    gate.add(
      <Caption
        ref={(label) => (this.time = label)}
        name="Time"
        y={-44}
        fontSize={26}
        components={[use(Fit, { width: 120 })]}
      />,
    );
    gate.add(<Dot ref={(dot) => (this.dot = dot)} x={34} y={44} />);
    return gate;
  }

  override onEnable() {
    const business = pet.Data.petBusiness;
    if (business) this.showTime(business.remain);
    // With a business on record the label has just been written, so the first check can wait a
    // second. Without one the delay is 0, and that check hides the button.
    this.schedule(this.timeFunc, 1, undefined, business ? 1 : 0);
  }

  override onDisable() {
    this.unschedule(this.timeFunc);
  }

  private showTime(seconds: number) {
    this.time.string = formatTimeUnit(seconds * 1000);
  }

  private timeFunc = () => {
    const seconds = checkBusiness();
    if (seconds) this.showTime(seconds);
    else this.node.active = false;
  };

  private onBtnClick() {
    openView(ViewType.PetsBusinessView);
    this.dot.count = false;
  }
}
