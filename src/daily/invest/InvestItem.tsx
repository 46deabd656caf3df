import { Deadline } from "#core/data/Deadline.ts";
import { Dot, Follow, HudButton, TimeCaption } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatClock } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { Component, Node, use } from "#engine";
import { rereadInvest } from "./rereadInvest.ts";
import { canClaim, isRunning } from "./rules.ts";

/** The investment's button on the main screen, with the time left for the second reward. */
export class InvestItem extends Component {
  private deadline = new Deadline({ owner: this, onEnd: () => (this.node.active = false) });
  private dot!: Dot;

  override render() {
    const events = [EventConst.RefreshInvestDot, EventConst.RefreshPrestige];
    return (
      <Node size={[110, 122]}>
        <HudButton
          name="BtnInvest"
          icon="image/invest/bank"
          onClick={() => rereadInvest((invest) => openView(ViewType.InvestView, invest))}
        />
        <TimeCaption name="Time" y={-46} fontSize={28} format={formatClock} deadline={this.deadline} />
        <Dot ref={(dot) => (this.dot = dot)} x={34} y={44} />
        <Node components={[use(Follow, { events, run: () => this.updateDot() })]} />
      </Node>
    );
  }

  override onEnable() {
    this.startUpdateTime();
  }

  startUpdateTime() {
    const { invest } = LoginData;
    this.deadline.set(invest.remainSecond, invest);
    this.node.active = isRunning(invest) && !this.deadline.isOver;
  }

  updateDot() {
    this.dot.count = canClaim(LoginData.invest);
  }
}
