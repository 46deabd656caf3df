import { Node, Sprite, stage, tween, type Vec2 } from "#engine";
import type { RewardEntry } from "../../data/Global.ts";
import { EventCenter } from "../../EventCenter.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { showChangeEffect } from "../../utils/nodes.ts";
import { formatNum } from "../../utils/numbers.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { UIView } from "../../view/UIView.tsx";
import { type Place, rewardPlace } from "../rewards/rewardPlace.ts";
import { Caption } from "../values/labels.tsx";
import { FlyAction } from "./FlyAction.ts";
import { Flash } from "./sparkle.tsx";

/** Heights and seconds of the shrinking bounces. */
const bounces = [
  [80, 0.2],
  [40, 4 / 30],
  [15, 4 / 30],
  [10, 4 / 30],
] as const;

/** Rows of up to four from above the middle of the screen downwards; many rows stand closer. */
function rows(count: number): Vec2[] {
  const columns = Math.min(count, 4);
  const top = stage.height * 0.6;
  const step = Math.min(170, (top - 120) / (Math.ceil(count / 4) - 1 || 1));
  return Array.from({ length: count }, (_, index) => ({
    x: stage.width / 2 + ((index % columns) - (columns - 1) / 2) * 150 + 20,
    y: top - Math.floor(index / columns) * step,
  }));
}

/**
 * Lets rewards hop in place and fly to their counters. They live on the top layer, so the calling view may close.
 * Places are given on the stage.
 */
export function hopRewards(entries: RewardEntry[], from: Vec2[] = rows(entries.length)) {
  if (!entries.length) return;
  const group = UIView._ins.layerMap.topLayer.add(<Node name="ComReward3" />);
  const flashes = new Map<Node | null, Flash>();
  let flying = entries.length;
  const landed = ({ node, ...place }: Place) => {
    let flash = flashes.get(node);
    if (!flash) {
      group.add(<Flash ref={(made) => (flash = made)} {...group.toLocal(place)} />);
      flashes.set(node, flash!);
    }
    flash!.flash();
    if (node?.isValid) showChangeEffect(node);
    if (flying === entries.length) {
      for (const event of [EventConst.RefreshEnergy, EventConst.RefreshCoins, EventConst.RefreshMainButtonBtns]) {
        EventCenter.dispatchEvent(event);
      }
    }
    flying--;
    // Removed together: every single removal would make the renderer rebuild the layer.
    if (flying === 0) {
      tween(group)
        .delay(0.5)
        .call(() => group.destroy())
        .start();
    }
  };
  for (const [index, entry] of entries.entries()) hop(entry, from[index]!, group, index * 0.05, landed);
}

function hop({ type, cnt }: RewardEntry, from: Vec2, group: Node, delay: number, landed: (place: Place) => void) {
  const picture = <Sprite src={getRewardObj(type).icon} fit={[110, 110]} />;
  const icon = group.add(
    <Node {...group.toLocal(from)}>
      {picture}
      <Caption string={`x${formatNum(cnt)}`} y={-62} fontSize={32} />
    </Node>,
  );

  const hops = tween(picture).delay(delay);
  for (const [height, seconds] of bounces) {
    hops.by(seconds, { y: height }, "sineOut").by(4 / 30, { y: -height }, "sineIn");
  }
  hops.start();
  tween(icon)
    .delay(delay)
    .by(34 / 30, { x: -40 }, "sineOut")
    .delay(4 / 30)
    .call(fly)
    .start();

  function fly() {
    const place = rewardPlace(type);
    const start = icon.position;
    const end = group.toLocal(place);
    const side = start.x < end.x ? -1 : 1;
    const bend = { x: start.x + side * 140, y: start.y + (end.y - start.y) * 0.2 };
    const done = () => {
      icon.opacity = 0;
      landed(place);
      if (type.includes("popularizeCoin")) EventCenter.dispatchEvent(EventConst.RefreshPopularizeCoin);
    };
    FlyAction.action(icon, [start, bend, { x: end.x, y: end.y - 160 }, end], {
      duration: 0.45,
      scale: 0.35,
      easing: "quadIn",
      done,
    });
  }
}
