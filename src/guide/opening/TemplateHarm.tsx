/*
 * Shows a shop's fire or leak and, if repair time is left, a tip that counts it down. `onLoad`
 * reads the shop once and hangs both under an empty node; when the label runs out, `endRepair`
 * clears the shop's status and takes the whole node away.
 */
import type { IslandBuild } from "#core/data/wire.ts";
import { SpineLeak } from "#core/kit/effects/SpineLeak.tsx";
import { SpineOnfire } from "#core/kit/effects/SpineOnfire.tsx";
import { TimeLabel } from "#core/kit/index.ts";
import { formatClock, timeIn } from "#core/utils/times.ts";
import { Component, Node, Skeleton, Sprite, tween, type Vec2 } from "#engine";

/**
 * These are values of a shop's `status`. The 0 that `endRepair` writes is not among them, so
 * `shop.status in Harm` is false after a repair.
 */
export enum Harm {
  fire = 1,
  leak = 2,
}

const lastWithExtinguisher = 7;

/** A fire or leak on the template island, with the count-down of its repair. It shares no clock with the player's island. */
export class TemplateHarm extends Component {
  shop!: IslandBuild;
  harmAt!: Vec2;
  tipAt!: Vec2;
  private effect!: Node;

  override render() {
    return <Node />;
  }

  override onLoad() {
    const { status, repairTime } = this.shop;
    this.effect = status === Harm.fire ? <SpineOnfire {...this.harmAt} /> : <SpineLeak {...this.harmAt} />;
    const tip = (
      <Sprite name="BuildFixTip" src="image/kit/dark_24" size={[260, 52]} {...this.tipAt} active={repairTime > 0}>
        <TimeLabel
          fontSize={24}
          format={timeIn("ui_build25", formatClock)}
          onEnd={() => this.endRepair()}
          left={repairTime}
        />
      </Sprite>
    );
    this.node.add(this.effect);
    this.node.add(tip);
  }

  /**
   * Ids up to 7 keep the node until the extinguisher's animation ends, while the effect fades from
   * 0.2 to 0.7 seconds. Id 8 and above skip both.
   */
  private endRepair() {
    this.shop.status = 0;
    const onEnd = () => this.node.destroy();
    if (this.shop.id > lastWithExtinguisher) return onEnd();
    tween(this.effect).delay(0.2).to(0.5, { scale: 0.3, opacity: 0 }).start();
    this.node.add(
      <Skeleton
        src="spine/builds/extinguish"
        x={this.harmAt.x - 105}
        y={this.harmAt.y + 50}
        ref={(skeleton) => skeleton.play("building_extinguish", { onEnd })}
      />,
    );
  }
}
