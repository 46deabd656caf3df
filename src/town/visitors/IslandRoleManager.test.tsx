import { readFileSync } from "node:fs";
import { afterEach, expect, it } from "vitest";
import { Global } from "#core/data/Global.ts";
import type { IslandBuild, IslandPublic } from "#core/data/wire.ts";
import { clock, Node, stage, use } from "#engine";
import { bareIsland } from "../model/bareIsland.ts";
import { IslandProxy, islandData } from "../model/IslandProxy.ts";
import { IslandRole } from "./IslandRole.tsx";
import { IslandRoleManager, type RoleGround } from "./IslandRoleManager.ts";

const read = (island: number, name: string) =>
  JSON.parse(readFileSync(`assets/image/island${island}/preload/${name}${island}.json`, "utf8"));

/** An island with so many places in each of its shops, and its visitors. */
function open(islandId: number, { shops = 7, places = 1, facilities = 2, capacity = 2 } = {}) {
  const islandBuilds = Array.from({ length: shops }, (_, index) => {
    return { id: index + 1, finish: true, status: 0, vals: [1, 3, places] } as unknown as IslandBuild;
  });
  const publics = [101, 102].map((id) => {
    return { id, status: 0, abilityNum: 0.25, unlock: { unlock: facilities }, upgrade: { capacity } } as IslandPublic;
  });
  IslandProxy.setIslandData({ ...bareIsland, islandIdx: islandId, islandBuilds, publics });
  const layers = [1, 2, 3, 4].map((layer) => new Node(`roleLayer${layer}`));
  const ground: RoleGround = {
    islandId,
    points: read(islandId, "islandPoints"),
    routes: read(islandId, "routes"),
    nodeMaps: new Map(layers.map((layer) => [layer.name, layer])),
  };
  const roles = use(IslandRoleManager, { ground });
  const island = stage.root.add(<Node components={[roles]}>{layers}</Node>);
  const people = () => layers.flatMap((layer) => layer.findComponents(IslandRole));
  return { roles, island, people, ground };
}

const play = (seconds: number, each = () => {}) => {
  for (let step = 0; step < seconds * 10; step++) {
    clock.step(100);
    each();
  }
};

afterEach(() => stage.root.removeChildren());

it.each([1, 2, 3, 4, 5, 6])("half an hour on island %i: nobody is stuck, forgotten or lost", (islandId) => {
  const shops = islandId === 5 ? 11 : 7;
  const { roles, people } = open(islandId, { shops });
  /** Where everybody was last, and since when. */
  const seen = new Map<IslandRole, { place: string; since: number }>();
  let longest = 0;
  const paid = new Set<number>();
  roles.onPaid = (shop) => paid.add(shop);
  for (let second = 0; second < 1800; second++) {
    if (people().length < 150) for (let i = 0; i < 3; i++) roles.createRole([[0, second % 40 === 7 ? 12 : 1]]);
    const shop = islandData.islandBuilds[second % shops]!;
    // Shops burn and are repaired, and grow while people queue.
    if (second % 50 === 0) shop.status = shop.status ? 0 : 1;
    if (second % 170 === 0) {
      shop.vals[2]!++;
      roles.callSortsChangeByLvlUp({ buildId: shop.id, capacity: shop.vals[2]! });
    }
    play(1);
    for (const role of people()) {
      const place = `${role.node.position.x} ${role.node.position.y}`;
      if (seen.get(role)?.place !== place) seen.set(role, { place, since: second });
      longest = Math.max(longest, second - seen.get(role)!.since);
    }
    const listed = [...roles.nowPersons, ...roles.sortsPersons].flatMap(([stop, list]) => {
      for (const role of list) expect(role.buildId).toBe(stop);
      return list;
    });
    expect(new Set(listed).size).toBe(listed.length);
    for (const queue of roles.sortsPersons.values()) expect(queue.length).toBeLessThanOrEqual(2);
    for (const [seat, role] of roles.chairSortRole) expect(role.seat).toBe(seat);
  }
  console.log(longest, paid.size, Global.countRolenum);
  expect(paid.size).toBe(shops);
  expect(Global.countRolenum).toBe(people().length);
  expect(longest).toBeLessThan(15);

  play(900);
  const left = [...roles.nowPersons.values(), ...roles.sortsPersons.values(), [...roles.chairSortRole]].flat();
  expect([Global.countRolenum, people().length, left.length]).toEqual([0, 0, 0]);
});
