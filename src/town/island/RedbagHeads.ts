import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { Node, Vec2 } from "#engine";
import { type Handlers, IslandPart } from "./IslandPart.ts";
import { placePrefab } from "./placePrefab.ts";

type RedBag = (typeof LoginData)["receiveRedBagList"][number];

interface Head {
  uid: number;
  node: Node | null;
}

const spots: Vec2[] = [
  { x: -400, y: -141 },
  { x: -156, y: -211 },
  { x: -485, y: -211 },
  { x: -216, y: -254 },
  { x: -400, y: -209 },
];

declare module "#core/feature.ts" {
  interface Events {
    RedbagFromFriend: RedBag;
    RedbagReceive: number;
  }
}

/** The heads of friends who have sent a red bag; they wait near the pier until it is opened. */
export class RedbagHeads extends IslandPart {
  override readonly handlers: Handlers = {
    [EventConst.RedbagFromFriend]: this.followList,
    [EventConst.RedbagReceive]: this.redbagReceive,
    // A re-entry brings the bags that came meanwhile, and lacks those that were opened.
    [EventConst.initDayAndNight]: this.followList,
  };
  /** By spot; `node` is null while the head loads. */
  private readonly heads = new Map<number, Head>();

  override onBuilt() {
    this.followList();
  }

  override onLeave() {
    this.heads.clear();
  }

  /** Shows the senders of all bags that wait, as far as there is room. */
  private followList() {
    const missing = [...LoginData.receiveRedBagList];
    for (const [spot, { uid }] of this.heads) {
      const index = missing.findIndex((bag) => bag.uid === uid);
      if (index < 0) this.remove(spot);
      else missing.splice(index, 1);
    }
    for (const bag of missing) this.add(bag);
  }

  private async add(bag: RedBag) {
    const spot = spots.findIndex((_, index) => !this.heads.has(index));
    const at = spots[spot];
    if (!at) return;
    const head: Head = { uid: bag.uid, node: null };
    this.heads.set(spot, head);
    const parent = this.island.nodeMaps.get("effectNode");
    head.node = await placePrefab("island/RedbagHead", { parent, at, data: bag, itemID: spot });
    if (this.heads.get(spot) !== head) head.node?.destroy();
    else if (!head.node) this.heads.delete(spot);
  }

  private remove(spot: number) {
    this.heads.get(spot)?.node?.destroy();
    this.heads.delete(spot);
  }

  private redbagReceive(spot: number) {
    this.remove(spot);
    this.followList();
  }
}
