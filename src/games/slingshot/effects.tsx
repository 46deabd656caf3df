/*
 * Plays the short-lived effects of a shot on a parent node that the caller passes in: the bird's
 * flight, the impact, another player's shot and the gold. Each effect adds its own nodes and
 * destroys them when its animation ends, so the caller has nothing to clear away. A guest's shot
 * is put together from the flight and the impact, in that order.
 */
import { ViewManager } from "#core/flows/ViewManager.ts";
import type { GoldGushParams } from "#core/kit/flights/gush.tsx";
import { Caption } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { type Node, Skeleton, Sprite, tween, type Vec2 } from "#engine";
import { leanAngle } from "./aim.ts";
import { boxImage, slingshot } from "./SlingshotProxy.ts";

/** The seconds of each of a flight's two legs, and the bird's scale after them. */
const ownFlight = { seconds: 0.38, scales: [0.7, 0.4] };
/**
 * Each leg takes 0.6 of the time of one's own, so with the pause of 0.03 the flight lasts about
 * 0.49 seconds instead of 0.79.
 */
const guestFlight = { seconds: 0.228, scales: [0.5, 0.3] };

const coinBurst: Omit<GoldGushParams, "x" | "y" | "removeY"> = {
  totalCount: 10,
  startoffset: { x: 10, y: 20 },
  scale: { min: 0.2, max: 0.5, adjust: 1.004 },
  speedX: { min: 0.4, max: 0.6 },
  speedY: { min: 0.6, max: 0.8 },
};

/**
 * The ref has to be set while `parent.add` runs, because `made` is returned straight after it.
 */
function skeleton(parent: Node, src: string, place: Vec2 & { angle?: number }) {
  let made!: Skeleton;
  parent.add(<Skeleton ref={(figure) => (made = figure)} src={src} {...place} />);
  return made;
}

/** A bird rises above its target and drops on it. */
export async function flyBird(parent: Node, start: Vec2 & { angle: number }, target: Vec2, flight = ownFlight) {
  const bird = skeleton(parent, "spine/slingshot/bird", start);
  const { seconds, scales } = flight;
  bird.play("shoot");
  // The first leg overshoots to 1.1 times the target's x and 100 above it: a target at (200, 300)
  // is approached through (220, 400).
  await tween(bird.node)
    .to(seconds, { x: 1.1 * target.x, y: target.y + 100, scale: scales[0] }, "sineOut")
    .delay(0.03)
    .to(seconds, { ...target, scale: scales[1] }, "cubicIn")
    .played();
  bird.node.destroy();
}

export function showImpact(parent: Node, place: Vec2, kind: "hit" | "miss") {
  const impact = skeleton(parent, "spine/slingshot/boom", place);
  // Not awaited: the impact removes itself when its animation ends.
  impact.play(kind, { onEnd: () => impact.node.destroy() });
}

/** Another player's bird comes from one side, and their gift flies back there. */
export async function showGuestShot(parent: Node, box: Vec2, landed: () => void) {
  // The angle depends on the box: from x 500, a box at (0, 300) gives 45 degrees, and from -500 it
  // gives -45.
  const side = { x: Math.random() < 0.5 ? 500 : -500, y: -200 };
  await flyBird(parent, { ...side, angle: leanAngle(side, box) }, box, guestFlight);
  // Runs once the bird is gone and before the impact shows; the gift's image is chosen only after
  // it.
  landed();
  showImpact(parent, box, "hit");
  const gift = parent.add(
    <Sprite src={boxImage(slingshot.SlingshotData.quality)} size={[260, 260]} {...box} scale={0} />,
  );
  await tween(gift)
    .to(0.2, { y: box.y + 30, scale: 0.3 }, "backOut")
    .delay(0.5)
    .to(0.2, side, "sineIn")
    .played();
  gift.destroy();
}

export function showGold(parent: Node, box: Vec2, gold: number) {
  // `box` supplies the x and y that `coinBurst` leaves out.
  ViewManager._ins.showGoldGush({ ...coinBurst, ...box, removeY: { min: -100, max: -70 } }, parent);
  SoundManager._ins.playEffect(SoundType.gold);
  const number = parent.add(
    <Caption name="Gold" string={formatNum(gold)} fontSize={40} color={0xffd84d} {...box} scale={0.5} />,
  );
  tween(number)
    .to(0.6, { y: box.y + 120, scale: 1.2 }, "quadOut")
    .call(() => number.destroy())
    .start();
}
