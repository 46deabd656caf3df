/*
 * Builds a short-lived green notice from numbers held in `LoginData` and puts it on the top layer.
 * `showRankChangUpView` makes and places the node, and the component then plays one tween and
 * destroys its own node. The numbers are read while rendering, so they must be in `LoginData`
 * before the call.
 */
import { LoginData } from "#core/data/LoginData.ts";
import { Caption, colours, Ground } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Component, instantiate, Layout, Node, Sprite, stage, tween } from "#engine";

declare module "#core/feature.ts" {
  interface Services {
    /** Shows `addSpeed` and `addSpeedRank` of the record: what the town has just gained in income. */
    showRankChangUpView(): void;
  }
}

/** Rises over the town and tells how much more it earns now. */
export class RankChangeUpView extends Component {
  override render() {
    const { addSpeed, addSpeedRank } = LoginData;
    // Takes one argument, unlike `IncomeGain`, which asks `formatNum` for a second one of 1.
    const gain = i18n.t("ui_build42", { 1: formatNum(addSpeed) });
    return (
      <Node>
        <Layout type="column" align="center" padding={14} spacing={0} width={0}>
          <Ground src="image/kit/toast_green" />
          {this.line("image/main/income", `${i18n.t("speed16")}+${gain}`)}
          {addSpeedRank > 0 && this.line("image/kit/arrow_up", `${i18n.t("speed18")}${formatNum(addSpeedRank)}`)}
        </Layout>
      </Node>
    );
  }

  private line(icon: string, words: string) {
    return (
      <Layout type="row" align="center" spacing={10} height={50} paddingLeft={22} paddingRight={22}>
        <Sprite src={icon} fit={[46, 46]} />
        <Caption string={words} outlineColor={colours.greenEdge} />
      </Layout>
    );
  }

  override onLoad() {
    const { node } = this;
    node.scaleY = 0;
    // The notice lives for 1.7 seconds: 0.2 to unfold from a flat line, 0.5 at rest and 1 to drift
    // and fade. On a stage 1000 high it drifts by 40.
    tween(node)
      .to(0.2, { scaleY: 1 }, "sineOut")
      .delay(0.5)
      .by(1, { y: stage.height * 0.04, opacity: -255 })
      .call(() => node.destroy())
      .start();
  }
}

let last: Node | null = null;

export function showRankChangUpView() {
  // Without a gain there is neither sound nor notice, and one that is still on show stays.
  if (!LoginData.addSpeed) return;
  SoundManager._ins.playEffect(SoundType.shop_upgrade);
  // Who taps quickly sees the newest.
  last?.destroy();
  last = instantiate(RankChangeUpView).node;
  // The point is given in stage coordinates, so it is converted into those of the layer that will
  // hold the node.
  last.position = UIView._ins.layerMap.topLayer.toLocal({ x: stage.centre.x, y: stage.height * 0.71 });
  UIView._ins.layerMap.topLayer.add(last);
}
