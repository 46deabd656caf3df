/*
 * Sends each reward through its own chain on the top layer: it bounces while drifting left,
 * pauses, then flies along a bent path to its counter. The chains start 0.05 seconds apart and
 * share one callback, so the counters are refreshed once per call.
 */
import { Label, Node, Sprite, stage, tween, type Vec2 } from "#engine";
import type { RewardEntry } from "../data/Global.ts";
import { EventCenter } from "../EventCenter.ts";
import { EventConst } from "../tables/EventConst.ts";
import { Utils } from "../utils/Utils.ts";
import { UIView } from "../view/UIView.tsx";
import { colours } from "./colours.ts";
import { FlyAction } from "./FlyAction.ts";
import { rewardPlace } from "./rewardPlace.ts";
import { sparkle } from "./sparkle.tsx";

/** Heights and seconds of the shrinking bounces. */
const bounces = [
  [80, 0.2],
  [40, 4 / 30],
  [15, 4 / 30],
  [10, 4 / 30],
] as const;

/** Rows of up to four around the middle of the screen. */
function rows(count: number): Vec2[] {
  const columns = Math.min(count, 4);
  // With six entries, index 5 falls in column 1 of row 1: 55 left of the middle and 170 below the
  // first row. The extra 20 is half of the later drift of 40, which keeps the hop centred.
  return Array.from({ length: count }, (_, index) => ({
    x: stage.width / 2 + ((index % columns) - (columns - 1) / 2) * 150 + 20,
    y: stage.height * 0.6 - Math.floor(index / columns) * 170,
  }));
}

/**
 * Lets rewards hop where they are and fly to what counts them. They belong to nobody: whoever has shown them may go.
 * Places are given on the stage.
 */
export function hopRewards(entries: RewardEntry[], from: Vec2[] = rows(entries.length)) {
  let isFirst = true;
  const landed = () => {
    if (!isFirst) return;
    isFirst = false;
    for (const event of [EventConst.RefreshEnergy, EventConst.RefreshCoins, EventConst.RefreshMainButtonBtns]) {
      EventCenter.dispatchEvent(event);
    }
  };
  for (const [index, entry] of entries.entries()) hop(entry, from[index]!, index * 0.05, landed);
}

function hop({ type, cnt }: RewardEntry, from: Vec2, delay: number, landed: () => void) {
  const layer = UIView._ins.layerMap.topLayer;
  const picture = <Sprite src={Utils.getRewardObj(type).icon} fit={[110, 110]} />;
  const icon = (
    <Node name="ComRewardItem3">
      {picture}
      <Label
        string={`x${Utils.formatNum(cnt)}`}
        y={-62}
        font="Title"
        fontSize={32}
        outlineColor={colours.text}
        outlineWidth={4}
      />
    </Node>
  );
  icon.position = layer.toLocal(from);
  layer.add(icon);

  // Only the picture bounces; its caption stays level and shares just the drift.
  const hops = tween(picture).delay(delay);
  for (const [height, seconds] of bounces) {
    hops.by(seconds, { y: height }, "sineOut").by(4 / 30, { y: -height }, "sineIn");
  }
  hops.start();
  // The bounces last 10/30 + 3 × 8/30 = 34/30 seconds, exactly as long as this drift.
  tween(icon)
    .delay(delay)
    .by(34 / 30, { x: -40 }, "sineOut")
    .delay(4 / 30)
    .call(fly)
    .start();

  function fly() {
    const { node, ...place } = rewardPlace(type);
    const start = icon.position;
    const end = layer.toLocal(place);
    // The path first swings away from the counter: from x 300 to x 500 it bends out to 160. It
    // then comes in from 160 below the end.
    const side = start.x < end.x ? -1 : 1;
    const bend = { x: start.x + side * 140, y: start.y + (end.y - start.y) * 0.2 };
    const done = () => {
      icon.destroy();
      // The counter may have been destroyed during the flight.
      if (node?.isValid) Utils.showChangeEffect(node);
      // `sparkle` converts from the stage itself, so it gets `place` and not `end`.
      sparkle(place);
      landed();
    };
    FlyAction.action(icon, [start, bend, { x: end.x, y: end.y - 160 }, end], {
      duration: 0.45,
      scale: 0.35,
      easing: "quadIn",
      done,
    });
  }
}
