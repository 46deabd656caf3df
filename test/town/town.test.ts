/*
 * Plays the town's island in a running game: dragging and zooming, count-downs, nightfall and
 * travelling between islands. All tests share one game and one `island` component and run in
 * order, so each has to leave the island visible and the player on island 1. The travel tests
 * compare an inventory of nodes and listeners from before and after to find leftovers.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { clock, host, stage } from "#engine";
import { touchEnd, touchMove, touchStart, wheel } from "#engine/input/touch.ts";
import type { BaseIsland } from "#town/island/BaseIsland.ts";
import { islandData } from "#town/model/IslandProxy.ts";
import { finishedIsland } from "../../server/town/heyday.ts";
import { Game } from "../driver.ts";

const game = new Game();
let island: BaseIsland;

beforeAll(async () => {
  // The player is admitted and given the second island before the client starts, so the login
  // already includes it. The travel tests below need that island.
  game.server.game.admit(1001);
  game.server.game.visit(1001, ({ player }) => player.town.islands.push(finishedIsland(2)));
  await game.start("1001");
  island = await game.until(() => ComponentManager._ins.IslandComponent);
  // The island counts as ready only when it is built and neither the clouds nor the day's opening
  // view is there, as these could get in the way of the touches.
  await game.until(() => island.isBuilt && !game.find("Cloud") && !game.find("DayOpenView"));
  // The main screen and the camera are coming in.
  await game.play(2);
});
afterAll(() => game.stop());

it("shows a new player's island, which follows the finger and the wheel", async () => {
  expect(game.find("Island/mainBuild1/build_1_1_1")).not.toBeNull();
  expect(game.find("Island/mainBuild1/build_1_3_2")).toBeNull();
  const lamp = island.nodeMaps.get("p_light_3")!;
  const before = lamp.toWorld();

  // The finger moves 100 to the left, and the lamp must end up 100 further left too. Time passes
  // before the finger is lifted, so a camera that trails behind can catch up.
  touchStart(1, stage.centre);
  touchMove(1, { x: stage.centre.x - 100, y: stage.centre.y });
  await game.play(0.5);
  touchEnd(1, { x: stage.centre.x - 100, y: stage.centre.y });
  expect(lamp.toWorld().x).toBeCloseTo(before.x - 100);

  // The wheel turns at the lamp's own position, so the lamp must keep its x while the scale falls
  // from 1.12 to 1.02. This shows that zooming holds the point under the pointer.
  wheel(-10, lamp.toWorld());
  await game.play(0.3);
  expect(lamp.toWorld().x).toBeCloseTo(before.x - 100);
  expect(lamp.worldMatrix.a).toBeCloseTo(1.12 - 0.1);
});

it("counts every second, also those spent asleep; visitors' count-downs pause while the island is hidden", async () => {
  // Both counts start at 100 and the clock jumps 30 seconds at once, so 70 must remain, although
  // no frames were played for each second.
  Object.assign(islandData.specialVisitor, { status: 2, remain: 100 });
  LoginData.battlePassEndRemain = 100;
  clock.step(30_000);
  expect([islandData.specialVisitor.remain, LoginData.battlePassEndRemain]).toEqual([70, 70]);
  // During the 20 hidden seconds the visitor's count stays at 70, while that of the battle pass
  // goes on from 70 to 50.
  EventCenter.dispatchEvent(EventConst.IslandActive, false);
  clock.step(20_000);
  EventCenter.dispatchEvent(EventConst.IslandActive, true);
  expect([islandData.specialVisitor.remain, LoginData.battlePassEndRemain]).toEqual([70, 50]);
  await game.settle();
});

it("darkens at sunset, and is dark on a return at night", async () => {
  const send = (event: EventConst, argument?: unknown) => EventCenter.dispatchEvent(event, argument as never);
  const darkness = () => Math.round(island.nodeMaps.get("lightMask1")!.opacity);
  const { dayNight } = LoginData;
  // Starts just before the day's end, so that the darkening begins while the game plays. After 15
  // seconds it only has to be under way; the exact value is checked after the event further down.
  dayNight.now = dayNight.end - 0.1;
  await game.play(15);
  expect(darkness()).toBeGreaterThan(30);
  await game.play(20);
  send(EventConst.initDayAndNight);
  await game.play(1);
  expect(darkness()).toBe(102);
  // No time is played after this event, so the light of day has to be back at once and not fade
  // in.
  dayNight.now = dayNight.begin + 1;
  send(EventConst.initDayAndNight);
  expect(darkness()).toBe(0);
});

/** The island's nodes, and the event listeners. */
const inventory = () => [
  island.node.children.map(({ name }) => name).join(" "),
  island.nodeMaps.get("effectNode")?.children.length,
  [...EventCenter.events].map(([name, listeners]) => `${name} ${listeners.length}`).join(" "),
];

it("travels to another island and back, and leaves nothing behind", async () => {
  // The order of the nodes counts as well, since their names are joined as they stand. A listener
  // left behind would show as a higher number beside its event.
  const before = inventory();
  DataProxy.gotoAimNew("island2");
  await game.until(() => island.islandId === 2 && !game.find("Cloud"));
  expect(game.find("Island/mainBuild7/level_img7_3")).not.toBeNull();
  DataProxy.gotoAimNew("island1");
  await game.until(() => island.islandId === 1 && !game.find("Cloud"));
  expect(inventory()).toEqual(before);
  expect(game.faults).toEqual([]);
});

it("stays on the island that was requested last, however late an earlier island's files arrive", async () => {
  const before = inventory();
  const { loadJson } = host;
  // The promise's executor runs at once, so `arrive` is already the real resolver when it is
  // called below.
  let arrive = () => {};
  const late = new Promise<void>((resolve) => (arrive = resolve));
  // Only files of island 2 are held back; others go straight to the loader saved above.
  host.loadJson = async (file) => {
    if (file.includes("island2")) await late;
    return loadJson(file);
  };
  // Island 2 is requested first and island 1 last, so island 1 has to win.
  for (const islandId of [2, 1]) {
    HttpServer._ins.getReq(ServerMsg.island_show, { islandId }, (reply) =>
      EventCenter.dispatchEvent(EventConst.IslandChange, reply),
    );
  }
  // First island 1 gets time to be shown while the other's files are held. Then they arrive, and
  // the second wait gives them the chance to replace it wrongly.
  await game.play(0.5);
  arrive();
  await game.play(0.5);
  expect([island.islandId, island.isBuilt]).toEqual([1, true]);
  expect(inventory()).toEqual(before);
});
