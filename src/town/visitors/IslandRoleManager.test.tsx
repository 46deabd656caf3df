/*
 * Plays simulated time on a fixture island and checks what IslandRoleManager does with its
 * visitors: a long crowded run for its bookkeeping, then single scenes for refusals, queues, the
 * bench, layers and taps. open builds the island and puts the manager on the stage, send adds
 * visitors at a stop, and play advances the clock. The guide counts as unfinished unless a test
 * says otherwise, and after each test no visitor may remain in Global.countRolenum.
 */
import { afterEach, beforeEach, expect, it } from "vitest";
import { EventCenter } from "#core/EventCenter.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Node, stage, use } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { getBuildById, getPublicById, islandData } from "../model/IslandProxy.ts";
import { IslandRole } from "./IslandRole.tsx";
import { IslandRoleManager } from "./IslandRoleManager.ts";
import { makeIsland, play } from "./island.fixture.tsx";
import { roleStatus } from "./roleStatus.ts";

function open(...options: Parameters<typeof makeIsland>) {
  const { ground, nodes } = makeIsland(...options);
  const roles = use(IslandRoleManager, { ground });
  stage.root.add(<Node components={[roles]}>{nodes}</Node>);
  return { roles, ground, people: () => nodes.flatMap((node) => node.findComponents(IslandRole)) };
}

/** Sends visitors to a stop, starting at its front. The very first visitors stay inside for a while. */
const send = (roles: IslandRoleManager, stop: number, count = 1) =>
  Array.from({ length: count }, () =>
    roles.addRole({ path: [stop, 4], color: 1, start: stop, at: roles.pointOf(`shop${stop}`)! }),
  );

// An unfinished guide makes a rest last 3 seconds instead of 0.2, so that tests can catch visitors
// inside.
beforeEach(() => void (services.isGuideEnd = () => false));
afterEach(() => {
  delete services.isGuideEnd;
  stage.root.removeChildren();
  expect(Global.countRolenum).toBe(0);
});

const half = 1800;
it.each([
  [1, half],
  [5, half],
  [2, 300],
  [3, 300],
  [4, 300],
  [6, 300],
])(
  "on island %i nobody is stuck, forgotten or lost in %i seconds",
  (islandId, seconds) => {
    const shops = islandId === 5 ? 11 : 7;
    const { roles, people } = open(islandId, { shops });
    /** Each visitor's last position, and since when. */
    const seen = new Map<IslandRole, { place: string; since: number }>();
    let longest = 0;
    const paid = new Set<number>();
    roles.onPaid = (shop) => paid.add(shop);
    for (let second = 0; second < seconds; second++) {
      // Adds one visitor for each 30 missing, rounded up: four in the first second, when all 120
      // are missing, but one when 100 are there. The island thus fills gradually.
      for (let missing = 120 - people().length; missing > 0; missing -= 30) {
        roles.createRole([[0, second % 40 === 7 ? 12 : 1]]);
      }
      const shop = islandData.islandBuilds[second % shops]!;
      // Shops burn and are repaired, and grow while people queue.
      if (second % 50 === 0) shop.status = 1;
      if (second % 50 === 20) for (const { id } of islandData.islandBuilds) getBuildById(id)!.status = 0;
      if (second % 170 === 0) {
        shop.vals[2]!++;
        roles.callSortsChangeByLvlUp({ buildId: shop.id, capacity: shop.vals[2]! });
      }
      play(1);
      for (const role of people()) {
        const place = `${role.x} ${role.y}`;
        if (seen.get(role)?.place !== place) seen.set(role, { place, since: second });
        longest = Math.max(longest, second - seen.get(role)!.since);
      }
      // A visitor inside or queueing must belong to the very stop whose list holds it. Bench seats
      // are checked apart, because a seated visitor is also in nowPersons and would look like a
      // duplicate below.
      const listed = [...roles.nowPersons, ...roles.sortsPersons].flatMap(([stop, list]) => {
        for (const role of list) expect(role.buildId).toBe(stop);
        return list;
      });
      expect(new Set(listed).size).toBe(listed.length);
      for (const queue of roles.sortsPersons.values()) expect(queue.length).toBeLessThanOrEqual(2);
      for (const [seat, role] of roles.chairSortRole) expect(role.seat).toBe(seat);
    }
    expect(paid.size).toBe(shops);
    expect(longest).toBeLessThan(15);

    play(900);
    // The maps keep an empty list for each stop once asked about, so their sizes would not drop to
    // 0; flattening counts the visitors instead.
    const left = [...roles.nowPersons.values(), ...roles.sortsPersons.values(), [...roles.chairSortRole]].flat();
    expect([people().length, left.length]).toEqual([0, 0]);
  },
  60_000,
);

it.each([
  { stop: 3, damage: 1, status: roleStatus.angry2, next: 4 },
  { stop: 101, damage: 1, status: roleStatus.angry2, next: 4 },
  { stop: 101, unlock: 1, status: roleStatus.chair, next: 4 },
  { stop: 102, damage: 2, status: roleStatus.wc_break, next: 0 },
  { stop: 102, unlock: 1, status: roleStatus.wc, next: 0 },
])("turns a visitor away from a closed place: $stop", ({ stop, damage = 0, unlock, status, next }) => {
  const { roles } = open(1, { unlock });
  Object.assign(getBuildById(stop) ?? getPublicById(stop)!, { status: damage });
  const role = roles.addRole({ path: [stop, 4], color: 1, at: roles.pointOf("p0")! });
  // status is null until the first emoji, which ends the wait. The three seconds after it leave
  // time to turn to the next stop.
  for (let second = 0; second < 60 && !role.status; second++) play(1);
  play(3);
  expect([role.status, role.buildId]).toEqual([status, next]);
});

it("lets one in, two queue and the fourth go on; the queue moves up, also when the place grows", () => {
  const { roles } = open(1);
  const shop = getBuildById(1)!;
  const going = send(roles, 1, 4);
  play(6);
  expect([roles.nowPersons.get(1)?.length, roles.queueAt(1).length]).toEqual([1, 2]);
  // With one inside, a capacity of 2 leaves 2 - 1 = 1 place: the first in the queue goes in and
  // the second moves up. The queue is shortened within the call, so the next check needs no time
  // to pass.
  shop.vals[2] = 2;
  roles.callSortsChangeByLvlUp({ buildId: 1, capacity: 2 });
  expect(roles.queueAt(1).length).toBe(1);
  play(12);
  expect(roles.queueAt(1)).toEqual([]);
  expect(going.filter(({ status }) => status === roleStatus.happy).length).toBe(3);
});

it("seats visitors on the bench, from where they walk on faster", () => {
  const { roles } = open(1, { capacity: 3 });
  const people = send(roles, 101, 3);
  play(5.5);
  // Sorted by seat, so that the order of sitting down does not matter. Three seats round up to the
  // drawing for four, hence the chair4 points.
  const seats = people.map(({ seat, x, y }) => [seat, { x, y }]).sort(([a], [b]) => Number(a) - Number(b));
  expect(seats).toEqual([1, 2, 3].map((seat) => [seat, roles.pointOf(`chair4_${seat}`)]));
  // The first rest to end empties the whole bench, one visitor every 0.2 seconds. A pace of 75 is
  // a quarter above the usual 60.
  play(6);
  expect([roles.chairSortRole.size, people[0]!.pace, people[0]!.buildId]).toEqual([0, 75, 4]);
});

it("lets visitors leave the bench almost at once after the guide", () => {
  services.isGuideEnd = () => true;
  const { roles } = open(1);
  const [person] = send(roles, 101);
  for (let step = 0; step < 100 && !person!.seat; step++) play(0.1);
  play(2.5);
  expect([roles.chairSortRole.size, person!.pace]).toEqual([0, 75]);
});

it("forgets visitors who cannot find their place in the queue", () => {
  const { roles, ground } = open(1);
  // pointOf now returns null for this place in the queue. Both who would wait leave the island
  // altogether, so only the one inside is still counted.
  delete ground.points.sort1_1;
  send(roles, 1, 3);
  play(6);
  expect([roles.queueAt(1), Global.countRolenum]).toEqual([[], 1]);
});

it("takes a visitor behind the buildings and out again", () => {
  const { roles } = open(1);
  const role = roles.addRole({ path: [3], color: 1, start: 1, at: roles.pointOf("p2")! }, 2);
  // Gets a new entry only when the layer differs from the last one. The final undefined is a node
  // without a parent, once the visitor has been removed.
  const layers: (string | undefined)[] = [];
  play(60, () => {
    const layer = role.node.parent?.name;
    if (layers.at(-1) !== layer) layers.push(layer);
  });
  expect(layers).toEqual(["roleLayer2", "roleLayer3", "roleLayer1", undefined]);
});

it("a tap opens the facility that a visitor asks for, and nothing otherwise", () => {
  const { roles } = open(1, { unlock: 1 });
  const opened: unknown[] = [];
  const listen = (what: { publicStr?: string } = {}) => opened.push(what.publicStr);
  EventCenter.onEvent(EventConst.IslandOpenBuilds, listen, opened);
  const role = roles.addRole({ path: [102], color: 1, start: 7, at: roles.pointOf("p11")! });
  const tap = () => {
    const place = role.node.toWorld({ x: 0, y: 40 });
    touchStart(1, place);
    touchEnd(1, place);
  };
  // The visitor has not asked for anything yet, so this tap must add nothing to the list.
  tap();
  for (let second = 0; second < 30 && !role.status; second++) play(1);
  tap();
  EventCenter.offEvent(EventConst.IslandOpenBuilds, listen, opened);
  expect(opened).toEqual(["public_102"]);
});
