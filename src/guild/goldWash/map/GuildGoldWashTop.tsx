import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { Counter, type CountLabel } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { topEdge } from "#core/utils/nodes.ts";
import { formatCount } from "#core/utils/numbers.ts";
import { Component, fill, Node } from "#engine";
import { goldWashState } from "../GuildGoldWashCtl.ts";
import type { GoldWashProps } from "../wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** Without counts the bar shows those of the model. */
    RefreshGoldWashResource: GoldWashProps | undefined;
    /** Views that cover the map hide the bar meanwhile. */
    GuildGoldWashTopActive: boolean;
  }
}

/** The first three are in the order of `GoldWashProps`. */
const resources = ["goldWashShovel", "goldWashFlag", "goldWashBone", "diamond"];

/**
 * The map's resource bar. It stays above the map's dialogs, so that what they spend can fly from it. It is no
 * `BaseView`: that would keep the map's pop-ups waiting for another frame.
 */
export class GuildGoldWashTop extends Component {
  private bar!: Node;
  private counts: CountLabel[] = [];

  private handlers: Handlers = {
    [EventConst.RefreshDiamond]: this.showDiamonds,
    [EventConst.RefreshCoins]: this.showDiamonds,
    [EventConst.RefreshGoldWashResource]: this.showSupplies,
    [EventConst.GuildGoldWashTopActive]: this.setShown,
  };

  override render() {
    this.bar = (
      <Node name="Bar" size={[750, 60]} margins={{ centerX: 0, top: topEdge() + 22 }}>
        {resources.map((type, index) => (
          <Counter
            type={type}
            iconName={type}
            labelName={`${type}Count`}
            labelRef={(label) => (this.counts[index] = label)}
            format={formatCount}
            width={140}
            x={-182 + 158 * index}
          />
        ))}
      </Node>
    );
    return <Node margins={fill}>{this.bar}</Node>;
  }

  override onEnable() {
    EventCenter.onEvents(this.handlers, this);
    this.showSupplies();
    this.showDiamonds();
  }

  override onDisable() {
    EventCenter.offEvents(this.handlers, this);
  }

  private showSupplies(supplies = goldWashState().guildGoldWashProp) {
    for (const [index, count] of supplies.entries()) this.counts[index]!.value = count;
  }

  private showDiamonds() {
    this.counts.at(-1)!.value = LoginData.diamond;
  }

  private setShown(isShown: boolean) {
    this.bar.active = isShown;
  }
}
