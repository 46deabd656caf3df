/*
 * Drags a finished island about while 300 visitors walk on it. ours() fills the game's state with
 * made-up shops, facilities and visitors, builds the real island and waits until it is complete.
 * bare() then copies the island's visible pictures into one Pixi container, puts plain figures
 * between them and moves everything itself. Both follow eyeAt() for the drag, but placeOf() steers
 * the bare people alone.
 */
import { Container, Sprite as PixiSprite } from "pixi.js";
import type { IslandBuild, IslandPublic } from "#core/data/wire.ts";
import { Global } from "#core/state/Global.ts";
import { loadPicture, Node, Sprite, stage } from "#engine";
import { BaseIsland } from "#town/island/BaseIsland.ts";
import { bareIsland } from "#town/model/bareIsland.ts";
import { IslandProxy } from "#town/model/IslandProxy.ts";
import { barePeople } from "../people.ts";
import type { Scene } from "../scene.ts";

const people = 300;
const layers = 4;
const smallest = 0.8;

/** Where the island lies while it is dragged to and fro. */
const eyeAt = (seconds: number) => ({ x: 375 + Math.sin(seconds) * 300, y: 667 + Math.cos(seconds) * 200 });

/** The bare people go to and fro. */
const placeOf = (index: number, seconds: number) => ({
  x: ((index * 197) % 1200) - 500 + Math.cos(seconds + index) * 60,
  y: ((index * 331) % 900) - 300 + Math.sin(seconds + index) * 60,
});

const shops = Array.from({ length: 7 }, (_, index) => {
  const decorate = Array.from({ length: 8 }, (_, step) => ({ id: step, type: 2 }));
  const levels = { lvls: [1, 1, 0], vals: [1, 3, 3], petVals: [0, 0, 0, 0, 0, 10, 0], rubbishes: [] };
  return { id: index + 1, finish: true, status: 0, decorate, nextDecorate: [], ...levels } as unknown as IslandBuild;
});
const publics = Array.from({ length: 12 }, (_, index) => {
  return { id: 101 + index, status: 0, unlock: { unlock: 2 }, upgrade: { lvl: 1, capacity: 2 } } as IslandPublic;
});

/**
 * Set while ours() builds the scene and read by bare(), which therefore has to come second.
 */
let island: BaseIsland;

/** What can be seen of the island, from back to front. */
function* shown(node: Node): Generator<Node> {
  // An inactive node hides its children too, so the whole branch is skipped.
  if (!node.active) return;
  yield node;
  for (const child of node.children) yield* shown(child);
}

export default {
  title: `A finished island with ${people} visitors walking about, being dragged`,
  goal: 1.5,

  async ours() {
    // The visitors and the island's data are in place before the island is created further down.
    Global.listOld = Array.from({ length: people }, (_, id) => [[id, 1, 0, 0], []]);
    IslandProxy.setIslandData({ ...bareIsland, islandBuilds: shops, publics });
    const content = stage.root.add(
      <Node scale={smallest} apart>
        <BaseIsland ref={(made) => (island = made)} />
      </Node>,
    );
    // Building goes on after add() has returned. Looking again every 50 milliseconds leaves it
    // time to run, and keeps the work of building out of the frames.
    while (!island.isBuilt) await new Promise((resolve) => setTimeout(resolve, 50));
    let time = 0;
    return (seconds) => {
      time += seconds;
      // Moves the parent and not the island, between 75 and 675 across and between 467 and 867 in
      // height.
      content.position = eyeAt(time);
    };
  },

  async bare(root) {
    const make = await barePeople();
    const content = root.addChild(new Container({ scale: smallest, isRenderGroup: true }));
    const crowds: Container[] = [];
    for (const node of shown(island.node)) {
      // A crowd takes the place of its role layer in the drawing order, so that pictures which
      // come later still cover the people.
      if (node.name.startsWith("roleLayer")) crowds.push(content.addChild(new Container()));
      const src = node.getComponent(Sprite)?.src;
      if (!src) continue;
      const place = island.node.toLocal(node.toWorld());
      const sprite = new PixiSprite((await loadPicture(src)).texture);
      sprite.anchor.set(node.anchorX, 1 - node.anchorY);
      // Relative to the island and not to the screen, so the drag and the scale, which content
      // applies itself, are not counted twice.
      sprite.position.set(place.x, -place.y);
      sprite.setSize(node.width, node.height);
      content.addChild(sprite);
    }
    const figures = Array.from({ length: people }, (_, index) => {
      const person = make();
      // Deals the people out in turn, 75 to a crowd. The island must have at least four role
      // layers, or this finds no container.
      crowds[index % layers]!.addChild(person.figure);
      return person;
    });
    let time = 0;
    let sorted = 0;
    return (seconds) => {
      time += seconds;
      const { x, y } = eyeAt(time);
      content.position.set(x, -y);
      const step = Math.sin(time * 10);
      figures.forEach(({ figure, walk }, index) => {
        const { x, y } = placeOf(index, time);
        figure.position.set(x, -y);
        walk(step);
      });
      // Sorting ten times a second is enough for the slow circles, and saves the work on the
      // frames between.
      if (time - sorted < 0.1) return;
      sorted = time;
      for (const { figure } of figures) figure.zIndex = figure.position.y;
      // Sorts within a crowd; people of different crowds keep the order of their layers.
      for (const crowd of crowds) crowd.sortChildren();
    };
  },
} satisfies Scene;
