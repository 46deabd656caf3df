/*
 * Runs Visitors on a fixture island in simulated time and judges it from outside: by
 * Global.countRolenum for arrivals, by the boat node for its trips, and by events for the guide.
 * open must come first in each test, since tell and bring call the handlers of the instance it
 * stores. Afterwards onLeave alone has to bring the count back to 0, before the nodes are removed.
 */
import { afterEach, expect, it } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Node, stage, use } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import type { BaseIsland } from "../island/BaseIsland.ts";
import { makeIsland, play } from "./island.fixture.tsx";
import { Visitors } from "./Visitors.ts";

let visitors: Visitors;

/** Draws an island, with its visitors as the only part. */
function open(shops: number) {
  const { ground, nodes } = makeIsland(1, { shops });
  const boat = ground.nodeMaps.get("boat")!;
  boat.active = false;
  // Gives Payments a place for its coins. Visitors still walk by the fixture's points, which their
  // manager reads from ground.points.
  const island = { ...ground, pointOf: () => ({ x: 0, y: 0 }) } as unknown as BaseIsland;
  visitors = use(Visitors, { island });
  // Joining the stage comes before onBuilt, which needs the roles made in onLoad.
  stage.root.add(<Node components={[visitors]}>{nodes}</Node>);
  visitors.onBuilt();
  return boat;
}

/**
 * Some handlers are unbound methods, so the instance is passed as this.
 */
const tell = (event: "IslandRoleCreate" | "IslandGuideRoleCreate", argument?: unknown) =>
  visitors.handlers[event]!.call(visitors, argument as never);

/** Brings visitors of these kinds by boat. */
const bring = (...kinds: number[]) =>
  tell(
    "IslandRoleCreate",
    kinds.map((kind, id) => [[id, kind]]),
  );

afterEach(() => {
  visitors.onLeave();
  expect(Global.countRolenum).toBe(0);
  stage.root.removeChildren();
  delete services.isGuideEnd;
});

it("fills the island by boat after the visitor guide, up to six visitors per shop", () => {
  services.isGuideEnd = () => false;
  const boat = open(2);
  play(30);
  expect([Global.countRolenum, boat.active]).toEqual([6, false]);
  services.isGuideEnd = () => true;
  let most = 0;
  play(120, () => (most = Math.max(most, Global.countRolenum)));
  expect(most).toBeGreaterThan(10);
  // The limit of 2 * 6 = 12 is tested before a boat sets out, not for each visitor: with 11 there,
  // a boat with six aboard still makes 17.
  expect(most).toBeLessThan(18);
});

it("lands visitors in three groups, and returns for those added meanwhile", () => {
  services.isGuideEnd = () => false;
  const boat = open(1);
  bring();
  play(1);
  expect(boat.active).toBe(false);

  const before = Global.countRolenum;
  const countAt = (seconds: number) => {
    play(seconds);
    return Global.countRolenum - before;
  };
  // Five visitors make groups of ceil(5 / 3) = 2, which land 0 and 0.25, 1.2 and 1.45, then 2.4
  // seconds after the boat's arrival.
  bring(1, 1, 1, 1, 1);
  expect([countAt(2.4), countAt(0.6), countAt(1.2), countAt(1.2)]).toEqual([0, 2, 4, 5]);
  bring(1);
  expect([countAt(1), countAt(5)]).toEqual([5, 6]);
});

/** Lets async flows go on after each step. */
async function playFlow(seconds: number) {
  for (let step = 0; step < seconds * 10; step++) {
    play(0.1);
    await new Promise(setImmediate);
  }
}

it("leads the guide's visitors into the shop, and unblocks the player even if they get lost", async () => {
  services.isGuideEnd = () => false;
  const { guideBlock } = UIView._ins;
  const told: boolean[] = [];
  // Notes whether the player is still blocked at the moment of the event; false means that the
  // block went first.
  const listen = () => told.push(guideBlock.active);
  EventCenter.onEvent(EventConst.GuideVisitorAnimationEnd, listen, told);
  open(1);
  tell("IslandGuideRoleCreate");
  await playFlow(4);
  expect([guideBlock.active, told.length]).toEqual([true, 0]);
  await playFlow(8);
  expect(told).toEqual([false]);

  tell("IslandGuideRoleCreate");
  // With nobody left to arrive, the event still has to come.
  visitors.roles.clearData();
  play(30);
  expect(told).toEqual([false, false]);
  EventCenter.offEvent(EventConst.GuideVisitorAnimationEnd, listen, told);
});

it("lets the guide's visitors run for a player who taps", async () => {
  services.isGuideEnd = () => false;
  open(1);
  stage.root.add(UIView._ins.guideBlock);
  let arrived = 0;
  const listen = () => arrived++;
  EventCenter.onEvent(EventConst.IslandFollowStop, listen, listen);
  const times: number[] = [];
  for (const taps of [false, true]) {
    tell("IslandGuideRoleCreate");
    await playFlow(0.1);
    if (taps) touchStart(1, stage.root.toWorld());
    let time = 0;
    // Counts steps of 0.1 seconds until the second stop event, giving up after 200 steps, or 20
    // seconds.
    for (arrived = 0; arrived < 2 && time < 200; time++) await playFlow(0.1);
    times.push(time);
  }
  touchEnd(1, stage.root.toWorld());
  EventCenter.offEvent(EventConst.IslandFollowStop, listen, listen);
  expect(times[1]).toBeLessThan(times[0]! / 2);
});
