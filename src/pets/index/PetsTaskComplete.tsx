/*
 * Shows a finished task with its points on a panel that shrinks into place, stays for three
 * seconds and hides the view. `onOpen` resets and refills the one lasting panel, and
 * `onEffectComplete` then animates it.
 */
import { Caption, colours, Fit, Ground } from "#core/kit/index.ts";
import type { Pushes } from "#core/net/wire.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { fill, Node, Sprite, stopTweens, tween, use } from "#engine";
import { Path } from "../model/PetsProxy.ts";
import { valuesOf } from "./pieces.tsx";

declare module "#core/feature.ts" {
  interface Views {
    PetsTaskComplete: Pushes["pet:book"];
  }
}

/** Tells for a moment that a task of the index is finished. */
export class PetsTaskComplete extends BaseView<"PetsTaskComplete"> {
  private panel = <Node size={[660, 140]} y={380} />;

  override render() {
    return <Node margins={fill}>{this.panel}</Node>;
  }

  override onOpen() {
    const { desc, values, score } = this.data;
    // A tween left from an earlier message would otherwise go on moving the panel and could hide
    // the new message too soon.
    stopTweens(this.panel);
    // The start of the animation: transparent and twice as large, from which it settles to opacity
    // 180 and scale 1.
    Object.assign(this.panel, { opacity: 0, scale: 2 });
    this.panel.removeChildren();
    this.panel.add(<Ground src={`${Path}achievement/header`} />);
    this.panel.add(
      <Node>
        <Sprite src={`${Path}achievement/medal`} size={[104, 104]} x={-252}>
          <Caption string={`+${score}`} outlineColor={colours.orangeEdge} />
        </Sprite>
        <Caption
          string={i18n.t(desc, valuesOf(values))}
          outlineColor={colours.purpleEdge}
          x={50}
          components={[use(Fit, { width: 480 })]}
        />
      </Node>,
    );
  }

  override onEffectComplete() {
    tween(this.panel)
      .to(0.5, { opacity: 180, scale: 1 }, "backOut")
      .delay(3)
      .call(() => this.hide())
      .start();
  }
}
