import { ViewManager } from "#core/flows/ViewManager.ts";
import { Caption, colours } from "#core/kit/index.ts";
import { rewardPlace } from "#core/kit/rewards/rewardPlace.ts";
import { Const } from "#core/state/Const.ts";
import { showChangeEffect } from "#core/utils/nodes.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { type Node, tween, type Vec2 } from "#engine";

export type Currency = "gold" | "wood";

const urls = { gold: Const.urlSpineGold, wood: Const.urlSpineWood };

/** How the pieces gush out of a cell. */
const look = {
  startoffset: { x: 10, y: 20 },
  scale: { min: 0.3, max: 0.5, adjust: 1.007 },
  speedX: { min: 0.4, max: 0.6 },
  speedY: { min: 1.6, max: 1.8 },
  removeY: { min: -570, max: -700 },
};

/** The number of pieces that fly to the counter. */
const flying = 12;

/** Lets coins or logs gush out of a place on the stage. */
export function gushOut(currency: Currency, from: Vec2, layer: Node, totalCount = 30) {
  ViewManager._ins.showGoldGush({ ...look, ...layer.toLocal(from), totalCount }, layer, currency === "wood");
}

/** Flies some pieces to their counter; `landed` is called on arrival. */
export function flyHome(currency: Currency, from: Vec2, landed: () => void) {
  const { node, ...to } = rewardPlace(currency);
  ViewManager._ins.showFlyEffect(urls[currency], flying, from, to, () => {
    if (node?.isValid) showChangeEffect(node);
    landed();
  });
}

/** An amount rises over the figure. */
export function showAmount(amount: number, figure: Node) {
  const label = (
    <Caption
      name="goldLable"
      string={`+${formatNum(amount)}`}
      y={220}
      fontSize={52}
      color={0xffe65c}
      outlineColor={colours.orangeEdge}
      outlineWidth={7}
      scale={0.4}
    />
  );
  figure.add(label);
  tween(label)
    .to(0.2, { scale: 1.2 }, "backOut")
    .to(0.8, { y: 280 }, "sineIn")
    .to(0.2, { opacity: 0 })
    .call(() => label.destroy())
    .start();
}
