/*
 * Builds a small island for exercising visitors and moves time for it. The points and routes come
 * from the island's JSON assets, while shops and publics carry just a few fields. The data goes to
 * IslandProxy, which is shared, so a later makeIsland replaces it. The returned ground and nodes
 * hold the same Node objects.
 */
import { readFileSync } from "node:fs";
import type { IslandBuild, IslandPublic } from "#core/data/wire.ts";
import { clock, Node } from "#engine";
import { bareIsland } from "../model/bareIsland.ts";
import { IslandProxy } from "../model/IslandProxy.ts";
import type { RoleGround } from "./IslandRoleManager.ts";

const read = (island: number, name: string) =>
  JSON.parse(readFileSync(`assets/image/island${island}/preload/${name}${island}.json`, "utf8"));

/** An island with `shops` shops of `places` places each, and the toilet and the bench in a given state. */
export function makeIsland(islandId: number, { shops = 7, places = 1, unlock = 2, capacity = 2 } = {}) {
  const islandBuilds = Array.from({ length: shops }, (_, index) => {
    return { id: index + 1, finish: true, status: 0, vals: [1, 3, places] } as unknown as IslandBuild;
  });
  const publics = [101, 102].map((id) => {
    return { id, status: 0, abilityNum: 0.25, unlock: { unlock }, upgrade: { capacity } } as IslandPublic;
  });
  IslandProxy.setIslandData({ ...bareIsland, islandIdx: islandId, islandBuilds, publics });
  const names = ["roleLayer1", "roleLayer2", "roleLayer3", "roleLayer4", "effectNode", "boat"];
  const nodes = names.map((name) => new Node(name));
  const ground: RoleGround = {
    islandId,
    points: read(islandId, "islandPoints"),
    routes: read(islandId, "routes"),
    nodeMaps: new Map(nodes.map((node) => [node.name, node])),
  };
  return { ground, nodes };
}

export function play(seconds: number, each = () => {}) {
  // Time passes in steps of 100 ms, with each called after the step: play(3) gives 30 calls.
  for (let step = 0; step < seconds * 10; step++) {
    clock.step(100);
    each();
  }
}
