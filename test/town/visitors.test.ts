/*
 * Follows the visitors of a town with two finished islands through a running game. The first test
 * picks out one newcomer and watches the whole visit; the second hides the island and then
 * travels, checking that people stand still and that none are left over. Both share one game, and
 * the second leaves it on island 2, so a test added after it would start there.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import type { BaseIsland } from "#town/island/BaseIsland.ts";
import { IslandRole } from "#town/visitors/IslandRole.tsx";
import { roleStatus } from "#town/visitors/roleStatus.ts";
import { Visitors } from "#town/visitors/Visitors.ts";
import { finishedIsland } from "../../server/town/heyday.ts";
import { Game } from "../driver.ts";

const game = new Game();
let island: BaseIsland;

beforeAll(async () => {
  game.server.game.admit(1001);
  game.server.game.visit(1001, ({ player }) => (player.town.islands = [finishedIsland(1), finishedIsland(2)]));
  await game.start("1001");
  island = await game.until(() => ComponentManager._ins.IslandComponent);
  await game.until(() => island.isBuilt && !game.find("Cloud") && !game.find("DayOpenView"));
});
afterAll(() => game.stop());

/**
 * Searches the island's nodes anew on each call, so results taken at different times can be
 * compared.
 */
const people = () => island.node.findComponents(IslandRole);

// The stages take long, so the test has a limit of 30,000 ms instead of vitest's default.
it("brings a visitor by boat, who walks to a place, goes in, comes out happy and goes on", async () => {
  const { roles } = island.getComponent(Visitors)!;
  const early = people();
  // The guest is the first person who wasn't there in the snapshot taken just before.
  const guest = await game.until(() => people().find((one) => !early.includes(one)), 30);
  expect(guest.x).toBeLessThan(-500);

  // `nowPersons` holds a list for each place, so the lists are joined to find the guest at
  // whichever one was chosen.
  await game.until(() => [...roles.nowPersons.values()].flat().includes(guest), 120);
  // The place is remembered before the guest leaves; a different `buildId` later proves that the
  // visit goes on elsewhere.
  const stop = guest.buildId;
  await game.until(() => guest.status === roleStatus.happy, 15);
  await game.until(() => guest.buildId !== stop, 15);
}, 30_000);

it("stops while the island is hidden, and leaves no visitor behind after travelling", async () => {
  const places = () => people().map(({ x, y }) => [x, y]);
  EventCenter.dispatchEvent(EventConst.IslandActive, false);
  // The positions are taken after the island was hidden, so steps made before that don't count.
  const before = places();
  await game.play(3);
  expect(places()).toEqual(before);
  EventCenter.dispatchEvent(EventConst.IslandActive, true);

  // Taken before the trip, to show that more than six people were there. With exactly six
  // afterwards, none of the old ones can have stayed in addition to the new.
  const old = people();
  DataProxy.gotoAimNew("island2");
  await game.until(() => island.islandId === 2 && island.isBuilt);
  expect(Global.countRolenum).toBe(people().length);
  expect(old.length).toBeGreaterThan(6);
  expect(people().length).toBe(6);
  expect(game.faults).toEqual([]);
});
