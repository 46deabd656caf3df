import { Node, Particles, use } from "#engine";
import type { BaseIsland } from "../island/BaseIsland.ts";

/** Coins for each purse that is opened. */
const coins = 2;

/** Coins that spring from a shop's roof when visitors pay. They are silent, since it happens all the time. */
export class Payments {
  private springs = new Map<number, Particles>();

  constructor(private island: BaseIsland) {}

  show(shop: number, purses: number) {
    if (!this.springs.get(shop)?.isValid) this.add(shop);
    this.springs.get(shop)?.burst(coins * purses);
  }

  private add(shop: number) {
    const spring = use(Particles, {
      pictures: ["image/kit/coin"],
      life: [0.5, 0.7],
      speed: [260, 360],
      angle: [65, 115],
      gravity: -1100,
      size: [0.4, 0.5],
    });
    const place = this.island.pointOf(`buildProgress${shop}`);
    this.island.nodeMaps.get("effectNode")?.add(<Node {...place} components={[spring]} />);
    this.springs.set(shop, spring);
  }
}
