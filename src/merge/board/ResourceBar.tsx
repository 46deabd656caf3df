/*
 * Shows merge energy with its countdown, and beside it pills for hearts, pet food and diamonds.
 * The energy is written when the owner calls showEnergy, which needs the labels that render sets.
 */
import { Caption, Counter, type CountLabel, colours, Pill } from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { formatCount } from "#core/utils/numbers.ts";
import { formatTime } from "#core/utils/times.ts";
import { Component, type Label, Node } from "#engine";
import { MergeProxy } from "../model/MergeProxy.ts";
import { mergeData } from "../model/mergeData.ts";

const scale = 0.86;

/** Merge energy with its count-down, hearts, pet food and diamonds. */
export class ResourceBar extends Component {
  private energy!: CountLabel;
  private energyTime!: Label;

  /**
   * The pills stand 184 apart, at x -86, 98 and 282, to the right of the energy counter at -280.
   */
  override render() {
    // Without both conditions the energy counter gets no plus handler, so buying cannot be opened
    // from here.
    const canBuy = !Global.isAudit && Boolean(LoginData.paid?.switch);
    return (
      <Node name="eResource" size={[750, 72]}>
        <Counter
          type="mergeEnergy"
          iconName="mergeEnergyIcon"
          labelName="energyLabel"
          labelRef={(label) => (this.energy = label)}
          format={formatCount}
          onPlus={canBuy ? () => MergeProxy.OpenMergeEnergy() : undefined}
          x={-280}
          scale={scale}
        >
          <Caption
            name="energyTime"
            ref={(label) => (this.energyTime = label)}
            y={-32}
            fontSize={24}
            outlineColor={colours.pillEdge}
            outlineWidth={3}
          />
        </Counter>
        {["heart", "petFood", "diamond"].map((type, index) => (
          <Pill type={type} x={-86 + index * 184} scale={scale} />
        ))}
      </Node>
    );
  }

  showEnergy() {
    const { energy, energyRemainSecond } = mergeData.mergeEnergy;
    this.energy.value = energy;
    // At 0 there is nothing to count down to, so the time is hidden.
    this.energyTime.node.active = energyRemainSecond > 0;
    // The data holds seconds and formatTime takes milliseconds: 90 becomes 90000.
    this.energyTime.string = formatTime(energyRemainSecond * 1000);
  }
}
