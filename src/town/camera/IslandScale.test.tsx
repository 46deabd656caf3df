/*
 * Drives the camera through touches, the wheel and events, and checks where the map ends up. Each
 * test gets a new camera on a new 2048 by 2349 map, and the stage, the lock and the tap listener
 * are put back after it. The tests move time on with `play`, either long enough to outlast a
 * movement or so briefly that it is caught in the middle.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { IslandBuild } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { clock, fill, Node, stage, use, type Vec2 } from "#engine";
import { touchEnd, touchMove, touchStart, wheel } from "#engine/input/touch.ts";
import { bareIsland } from "../model/bareIsland.ts";
import { setIslandData } from "../model/IslandProxy.ts";
import { IslandScale } from "./IslandScale.ts";

const middle = { x: 375, y: 667 };
let map: Node;
let taps: Vec2[];

beforeEach(() => {
  taps = [];
  EventCenter.onEvent(EventConst.clickMapEnd, (place: Vec2) => taps.push(place), taps);
  const camera = use(IslandScale);
  stage.root.add(
    <Node margins={fill} components={[]}>
      <Node ref={(node) => (map = node)} size={[2048, 2349]} />
    </Node>,
  );
  map.parent?.addComponent(camera);
});
afterEach(() => {
  map.parent?.destroy();
  EventCenter.offEvent(EventConst.clickMapEnd);
  Global.islandScaleLock = false;
  vi.restoreAllMocks();
  stage.fit({ width: 750, height: 1334 });
});

const play = (seconds: number) => {
  // Whole steps of 16 ms round the time up: 0.3 s becomes 19 steps or 304 ms, so a tween of the
  // same length has ended.
  for (let left = seconds; left > 0; left -= 0.016) clock.step(16);
};

function draw(to: Vec2, from: Vec2 = middle) {
  touchStart(1, from);
  touchMove(1, to);
  touchEnd(1, to);
  play(0.5);
}

/** The gaps between the island's edges and the screen's; there must be none. */
function gaps() {
  const { x, y, width, height } = map.worldBox;
  return [x, y, stage.width - x - width, stage.height - y - height].map((gap) => Math.max(0, Math.round(gap)));
}

it("covers the screen with the island, at every size, scale and corner", () => {
  expect([map.scale, map.x, map.y]).toEqual([1.12, 0, 0]);
  for (const height of [1334, 1800]) {
    stage.fit({ width: 750, height });
    for (const notches of [-100, 100]) {
      wheel(notches, middle);
      play(0.3);
      expect(map.scale).toBeCloseTo(notches < 0 ? 0.8 : 1.6, 5);
      for (const [x, y] of [
        [-1, -1],
        [1, 1],
      ] as const) {
        // At scale 1.6 the map is 3276.8 wide, so 2526.8 of it lies outside the 750 of the stage.
        // Nine drags of 360 make 3240, enough to get from one corner to the opposite one.
        for (let round = 0; round < 9; round++) draw({ x: 375 + x * 360, y: 667 + y * 600 });
        expect(gaps()).toEqual([0, 0, 0, 0]);
      }
    }
  }
  stage.fit({ width: 750, height: 1334 });
  wheel(-100, middle);
  play(0.3);
  for (let round = 0; round < 9; round++) draw({ x: 375, y: 100 });
  stage.fit({ width: 750, height: 1800 });
  expect(gaps()).toEqual([0, 0, 0, 0]);
});

it("reports taps but not drags; a lock blocks both, a dimmed screen only drags", () => {
  // A finger rolls by some pixels.
  draw({ x: 387, y: 681 });
  expect([taps, map.x]).toEqual([[{ x: 387, y: 681 }], 0]);
  draw({ x: 300, y: 667 });
  expect([taps.length, map.x < 0]).toEqual([1, true]);

  const { x } = map;
  // The map keeps its place through a drag of 225, while the tap after it raises the count from 1
  // to 2.
  services.isDimmed = () => true;
  draw({ x: 600, y: 667 });
  draw(middle);
  expect([taps.length, map.x]).toEqual([2, x]);
  services.isDimmed = undefined;

  Global.islandScaleLock = true;
  draw({ x: 600, y: 667 });
  draw(middle);
  expect([taps.length, map.x]).toEqual([2, x]);
});

it("starts zoomed out and zooms in on the next site, unless the player touches the map", () => {
  const site = map.add(<Node x={-198} y={36} />);
  const camera = map.parent!.getComponent(IslandScale)!;
  camera.arrive(site);
  expect(map.scale).toBe(0.8);
  play(2.5);
  expect(map.scale).toBeCloseTo(1.12);
  expect(Math.abs(site.toWorld().x - 375)).toBeLessThan(20);

  camera.arrive(site);
  // Saved during the arrival, the scale to return to is the resting one of 1.12, not the passing
  // one. The touch then ends the zoom early, and closing leads on to 1.12.
  EventCenter.dispatchEvent(EventConst.SaveIslandScale);
  play(1);
  draw(middle);
  const { scale } = map;
  play(2);
  expect(map.scale).toBe(scale);
  EventCenter.dispatchEvent(EventConst.CloseLevelUpFocusAction);
  play(0.4);
  expect(map.scale).toBeCloseTo(1.12);
});

it("arrives with the site and an open shop between the buttons, on short and tall screens", () => {
  setIslandData({ ...bareIsland, islandBuilds: [1, 2].map((id) => ({ id, finish: true }) as IslandBuild) });
  const site = map.add(<Node name="mainBuild3" x={384} y={166} />);
  const shops = [
    [-198, -74],
    [176, -62],
  ].map(([x, y], index) => map.add(<Node name={`mainBuild${index + 1}`} x={x} y={y} />));
  for (const height of [1334, 1624]) {
    stage.fit({ width: 750, height });
    map.parent!.getComponent(IslandScale)!.arrive(site);
    play(2.5);
    // With all three buildings in sight the span is 832 wide, and 580 / 832 = 0.70 is below the
    // least scale of 0.8. The farther shop is therefore left out, and only the nearer one is
    // checked.
    for (const { x, y } of [site, shops[1]!].map((node) => node.toWorld())) {
      expect(Math.abs(x - 375)).toBeLessThan(190);
      expect(y).toBeGreaterThan(400);
      expect(y).toBeLessThan(height - 400);
    }
  }
  setIslandData(bareIsland);
});

it("zooms in on a building, and restores the previous view", () => {
  const shop = map.add(<Node x={-198} y={36} />);
  const ratio = vi.fn();
  const look = () => {
    // The offset names a point 300 below the shop. With that point at the middle of the screen,
    // 667, the shop itself stands at 967.
    const closeUp = { pos: shop.toWorld(), offset: { x: 0, y: -300 }, target: shop, callback: ratio };
    EventCenter.dispatchEvent(EventConst.OpenLevelUpFocusAction, closeUp);
  };
  const leave = () => EventCenter.dispatchEvent(EventConst.CloseLevelUpFocusAction);

  EventCenter.dispatchEvent(EventConst.SaveIslandScale);
  look();
  play(0.22);
  expect(ratio).toHaveBeenCalledExactlyOnceWith(1.8 / 1.12);
  play(1);
  expect(map.scale).toBeCloseTo(1.8);
  expect(shop.toWorld().x).toBeCloseTo(375);
  expect(shop.toWorld().y).toBeCloseTo(967);

  // The panel makes room for the work on the building, and comes back.
  EventCenter.dispatchEvent(EventConst.IslandHideBuildCreateView);
  EventCenter.dispatchEvent(EventConst.IslandFocusBuild, shop.toWorld());
  play(1);
  expect(shop.toWorld().y).toBeCloseTo(667);
  look();
  play(1);
  expect(shop.toWorld().y).toBeCloseTo(967);
  leave();
  play(0.1);
  // The second call comes about 0.1 s into a way back that takes 0.3 s. It must not start it anew,
  // or the next 0.25 s would not be enough.
  leave();
  play(0.25);
  expect(map.scale).toBeCloseTo(1.12);

  // One view follows another.
  look();
  play(1);
  leave();
  // The map is still close to 1.8 here. Since the way back is running, the saved 1.12 is kept
  // instead of being replaced by that.
  EventCenter.dispatchEvent(EventConst.SaveIslandScale);
  look();
  play(1);
  leave();
  play(0.35);
  expect(map.scale).toBeCloseTo(1.12);

  // A view that closes while it is still being opened.
  look();
  // The zoom waits 0.2 s for the pan, so closing after 0.1 s stops it before the scale has
  // changed.
  play(0.1);
  leave();
  play(1);
  expect(map.scale).toBeCloseTo(1.12);
});

it("leaves neither its offset nor a forbidden scale behind after a close-up without a panel", () => {
  const ship = map.add(<Node x={-198} y={36} />);
  const closeUp = { pos: ship.toWorld(), offset: { x: 0, y: -300 }, target: ship };
  // Nothing was saved before, so no panel counts as open: the zoom stops at 1.6 instead of 1.8,
  // and the later focus ignores the offset.
  EventCenter.dispatchEvent(EventConst.OpenLevelUpFocusAction, closeUp);
  play(1.2);
  EventCenter.dispatchEvent(EventConst.IslandFocusBuild, ship.toWorld());
  play(3.2);
  expect(map.scale).toBeCloseTo(1.6);
  expect(ship.toWorld().y).toBeCloseTo(667);
});

it("stays on the island and reaches its target when a panel closes during a pan", () => {
  // At 1.12 the bench lies 364 * 1.12 = 408 from the map's left edge, more than half the screen's
  // width of 375, so it can just be centred without a gap once the zoom back has ended.
  const bench = map.add(<Node x={-660} y={36} />);
  EventCenter.dispatchEvent(EventConst.SaveIslandScale);
  EventCenter.dispatchEvent(EventConst.OpenLevelUpFocusAction, { pos: middle });
  play(1.2);
  EventCenter.dispatchEvent(EventConst.IslandFocusBuild, bench.toWorld());
  EventCenter.dispatchEvent(EventConst.CloseLevelUpFocusAction);
  play(3.2);
  expect(gaps()).toEqual([0, 0, 0, 0]);
  expect(bench.toWorld().x).toBeCloseTo(375);
});
