import { Node, Sprite, stage, tween, type Vec2 } from "#engine";
import { EventCenter } from "../../EventCenter.ts";
import type { RewardEntry } from "../../state/Global.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { showChangeEffect } from "../../utils/nodes.ts";
import { formatNum } from "../../utils/numbers.ts";
import { getRewardObj } from "../../utils/rewards.ts";
import { type Place, rewardPlace } from "../rewards/rewardPlace.ts";
import { Caption } from "../values/labels.tsx";
import { flightGroup } from "./flightGroup.tsx";
import { sparkle } from "./sparkle.tsx";

/** Heights and seconds of the shrinking bounces. */
const bounces = [
  [80, 0.2],
  [40, 4 / 30],
  [15, 4 / 30],
  [10, 4 / 30],
] as const;
const seconds = { fadeIn: 0.3, hop: 34 / 30, pause: 8 / 30, leave: 10 / 30 };
/** A view that stays open behind its rewards for so long uncovers the counters in time for them. */
export const hopTime = seconds.hop;
/** How far an icon moves to the left while it hops. */
const drift = 80;

/** Rows of up to four, centred a little above the middle of the screen; many rows stand closer. */
function rows(count: number): Vec2[] {
  const columns = Math.min(count, 4);
  const gaps = Math.ceil(count / 4) - 1;
  const step = Math.min(170, (stage.height * 0.6) / (gaps || 1));
  const top = stage.height * 0.6 + (gaps * step) / 2;
  return Array.from({ length: count }, (_, index) => ({
    x: stage.width / 2 + ((index % columns) - (columns - 1) / 2) * 150 + drift / 2,
    y: top - Math.floor(index / columns) * step,
  }));
}

/**
 * Lets rewards hop in place and fly to their counters; one without a counter on screen fades out. Places are given on
 * the stage.
 */
export function hopRewards(entries: RewardEntry[], from: Vec2[] = rows(entries.length)) {
  if (!entries.length) return;
  const group = flightGroup("ComReward3");
  const icons = entries.map((entry, index) => group.add(<HoppingIcon {...entry} at={group.toLocal(from[index]!)} />));
  const arrivals: Arrival[] = [];
  // The counters are looked up after the hop: the view that gave the rewards may have covered them until then.
  const leave = () => {
    for (const [index, { type }] of entries.entries()) {
      const place = rewardPlace(type);
      const goal = place.node ? { ...group.toLocal(place), scale: 0.2 } : { opacity: 0 };
      tween(icons[index]!).to(seconds.leave, goal).start();
      if (place.node) arrivals.push({ ...place, type });
    }
  };
  tween(group)
    .delay(seconds.hop + seconds.pause)
    .call(leave)
    .delay(seconds.leave)
    .call(() => {
      group.destroy();
      refreshCounters(arrivals);
    })
    .start();
}

function HoppingIcon({ type, cnt, at }: RewardEntry & { at: Vec2 }) {
  const picture = <Sprite src={getRewardObj(type).icon} fit={[110, 110]} />;
  const icon = (
    <Node {...at} opacity={0}>
      {picture}
      <Caption string={`x ${formatNum(cnt)}`} y={-62} fontSize={32} />
    </Node>
  );
  const hops = tween(picture);
  for (const [height, rise] of bounces) hops.by(rise, { y: height }, "sineOut").by(4 / 30, { y: -height }, "sineIn");
  hops.start();
  tween(icon).to(seconds.fadeIn, { opacity: 255 }).start();
  tween(icon).by(seconds.hop, { x: -drift }, "sineOut").start();
  return icon;
}

type Arrival = Place & { type: string };

function refreshCounters(arrivals: Arrival[]) {
  for (const [counter, place] of new Map(arrivals.map(({ node, x, y }) => [node, { x, y }]))) {
    sparkle(place);
    if (counter?.isValid) showChangeEffect(counter);
  }
  if (arrivals.length) EventCenter.dispatchEvent(EventConst.RefreshEnergy);
  EventCenter.dispatchEvent(EventConst.RefreshCoins);
  EventCenter.dispatchEvent(EventConst.RefreshMainButtonBtns);
  if (arrivals.some(({ type }) => type.includes("popularizeCoin"))) {
    EventCenter.dispatchEvent(EventConst.RefreshPopularizeCoin);
  }
}
