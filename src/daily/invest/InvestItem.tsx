/*
 * Draws the investment's button on the main screen with its clock and dot. The shared `investment`
 * record drives it: a value passed to the callback in `onLoad` sets the deadline and the dot.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { show } from "#core/data/served.ts";
import { Dot, Follow, HudButton, TimeCaption } from "#core/kit/index.ts";
import { ask } from "#core/net/ask.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatClock } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { Component, Node, use } from "#engine";
import { canClaim, investment } from "./investment.ts";

/** The investment's button on the main screen, with the time left for the second reward. */
export class InvestItem extends Component {
  private deadline = new Deadline();
  private dot!: Dot;

  override render() {
    // Prestige is followed too, because the second reward has a prestige target and can become
    // claimable without a new record.
    const events = [EventConst.RefreshInvestDot, EventConst.RefreshPrestige];
    return (
      <Node size={[110, 122]} components={[use(Follow, { events, run: () => this.updateDot() })]}>
        <HudButton name="BtnInvest" icon="image/invest/bank" onClick={() => this.open()} />
        <TimeCaption name="Time" y={-46} fontSize={28} format={formatClock} deadline={this.deadline} />
        <Dot ref={(dot) => (this.dot = dot)} x={34} y={44} />
      </Node>
    );
  }

  override onLoad() {
    show(this, investment, (invest) => {
      this.deadline.set(invest.remainSecond, invest);
      this.updateDot();
    });
  }

  private updateDot() {
    // No record means no dot; the null test also keeps `canClaim` from being called without one.
    this.dot.count = investment.value !== null && canClaim(investment.value);
  }

  private async open() {
    // Waits for a fresh record, so the contract does not open on old data.
    openView(ViewType.InvestView, await ask("/invest/show", {}));
  }
}
