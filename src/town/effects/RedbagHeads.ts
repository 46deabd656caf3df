/*
 * Places a head on the island for each red bag received, at the first free of five spots. The
 * spot's index ties everything together: it is the key in `heads`, goes to the head as `itemID`,
 * and comes back with `RedbagReceive` to remove that head.
 */
import { LoginData } from "#core/data/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { Node, Vec2 } from "#engine";
import { type Handlers, IslandPart } from "../island/IslandPart.ts";
import { placePrefab } from "./placePrefab.ts";

type RedBag = (typeof LoginData)["receiveRedBagList"][number];

/**
 * Filled in this order; the length limits how many heads can wait at once.
 */
const spots: Vec2[] = [
  { x: -400, y: -141 },
  { x: -156, y: -211 },
  { x: -485, y: -209 },
  { x: -216, y: -254 },
  { x: -400, y: -209 },
];

declare module "#core/feature.ts" {
  interface Events {
    RedbagFromFriend: RedBag;
    RedbagReceive: number;
  }
}

/** Friends who have brought something wait near the pier until it is opened. */
export class RedbagHeads extends IslandPart {
  override readonly handlers: Handlers = {
    [EventConst.RedbagFromFriend]: this.redbagFromFriend,
    [EventConst.RedbagReceive]: this.redbagReceive,
  };
  /** By their spots; null is on its way. */
  private readonly heads = new Map<number, Node | null>();

  override onBuilt() {
    for (const bag of LoginData.receiveRedBagList) this.redbagFromFriend(bag);
  }

  override onLeave() {
    this.heads.clear();
  }

  /** Who finds no spot is seen at the next sign-in. */
  private async redbagFromFriend(bag: RedBag) {
    // With spots 0 and 1 taken this gives 2. With all taken it gives -1, which has no position, so
    // the bag is skipped.
    const spot = spots.findIndex((_, index) => !this.heads.has(index));
    const at = spots[spot];
    if (!at) return;
    // Reserves the spot before the wait, since `onBuilt` starts the next bag without awaiting this
    // one.
    this.heads.set(spot, null);
    const parent = this.island.nodeMaps.get("effectNode");
    const head = await placePrefab("island/RedbagHead", { parent, at, data: bag, itemID: spot });
    if (head) this.heads.set(spot, head);
  }

  private redbagReceive(spot: number) {
    this.heads.get(spot)?.destroy();
    this.heads.delete(spot);
  }
}
