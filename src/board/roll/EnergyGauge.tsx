import { Caption, Counter, colours, Follow, TimeLabel } from "#core/kit/index.ts";
import { Const } from "#core/state/Const.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, type Label, Layout, Node, use } from "#engine";

/** How much energy there is, and when the next comes back. */
export class EnergyGauge extends Component {
  private count!: Label;
  private row!: Node;
  private left!: TimeLabel;

  override render() {
    const small = { font: "Title", fontSize: 24, outlineColor: colours.pillEdge, outlineWidth: 4 } as const;
    // A roll that is repeated after a lost reply costs nothing, although the count drops at its start.
    const events = [EventConst.RefreshEnergy, EventConst.EndRollEffectEventFunc];
    const follow = use(Follow, { events, run: () => this.refresh() });
    return (
      <Node components={[follow]}>
        <Counter
          type="energy"
          icon={Const.urlEnergy}
          labelName="EnergyCnt"
          labelRef={(count) => (this.count = count)}
          width={170}
        />
        <Layout name="EnergyLayout" ref={({ node }) => (this.row = node)} type="row" align="center" spacing={4} y={-42}>
          <TimeLabel name="EnergyDes" ref={(left) => (this.left = left)} {...small} />
          <Caption text="ui_dice95" {...small} />
        </Layout>
      </Node>
    );
  }

  private refresh() {
    const { energy, maxEnergy, energyRemainSecond } = LoginData;
    this.count.string = `${energy}/${maxEnergy}`;
    this.row.active = energy < maxEnergy;
    // Display only: the town's own timer requests the new energy.
    this.left.left = energyRemainSecond;
  }
}
