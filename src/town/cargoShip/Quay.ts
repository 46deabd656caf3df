/*
 * Keeps a ship at the island's berth and a badge over each shop with goods waiting. `onBuilt`
 * starts both once the island is drawn, and events refresh them afterwards. Goods that fly to a
 * shop come from the shared list `Global.freighterNodeMaps`; each landing dispatches
 * `RefreshFreighterShopItem`, which brings control back here to redraw that shop's badge from the
 * model.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { FlyAction } from "#core/kit/flights/FlyAction.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { instantiate, type Node, type Vec2 } from "#engine";
import { type Handlers, IslandPart } from "../island/IslandPart.ts";
import { placePrefab } from "../island/placePrefab.ts";
import { getGoodsById, islandData } from "../model/IslandProxy.ts";
import { BuildFreighter } from "./BuildFreighter.tsx";

declare module "#core/feature.ts" {
  interface Events {
    /** True lets the ship sail in. */
    RefreshFreighterGate: boolean | undefined;
    RefreshFreighterShopItem: number;
  }
}

/** The cargo ship, and the flight of its goods to the shops. */
export class Quay extends IslandPart {
  /**
   * `BaseIsland` calls these with the part as `this`, and drops events while no island is built.
   */
  override readonly handlers: Handlers = {
    [EventConst.RefreshFreighterGate]: this.refreshFreighterGate,
    [EventConst.initDayAndNight]: this.redraw,
    [EventConst.RefreshUnlockFeatureItem]: this.showShip,
    [EventConst.FreighterFlyItem]: this.freighterFlyItem,
    [EventConst.RefreshFreighterShopItem]: this.refreshFreighterShopItem,
  };
  /**
   * Null until the prefab has loaded, after a failed load and after leaving the island.
   */
  private freighterBoatItem: Node | null = null;
  /**
   * Keeps a gate refresh during loading from placing a second ship.
   */
  private isLoadingShip = false;
  /**
   * By shop id. A shop has an entry only while its goods count is not zero.
   */
  private readonly freighterShopItems = new Map<number, BuildFreighter>();

  override onBuilt() {
    this.createFreighterBoatItem();
    for (const { id } of LoginData.goods.list) this.refreshFreighterShopItem(id);
  }

  /**
   * The nodes themselves go when the next island is built. A badge left in the map would count as
   * known there, and be updated without being placed.
   */
  override onLeave() {
    this.freighterBoatItem = null;
    this.freighterShopItems.clear();
  }

  /** Called after the state was re-read. */
  private redraw() {
    this.refreshFreighterGate();
    // Goes through all shops, not just those with goods, so that badges of used up goods disappear
    // too.
    for (const { id } of islandData.islandBuilds) this.refreshFreighterShopItem(id);
  }

  // --- The ship ---

  private async createFreighterBoatItem() {
    const { nodeMaps, node } = this.island;
    const parent = nodeMaps.get("freighterNode") ?? node;
    this.isLoadingShip = true;
    const ship = await placePrefab("freighter/FreighterBoatItem", { parent, data: false });
    this.isLoadingShip = false;
    if (!ship) return;
    this.freighterBoatItem = ship;
    this.showShip();
  }

  private showShip() {
    if (this.freighterBoatItem) this.freighterBoatItem.active = DataProxy.isUnlockFeature(FeatureType.CargoShip);
  }

  /** `sails`: animates its arrival or departure. A ship that failed to load is tried again. */
  private refreshFreighterGate(sails = false) {
    const ship = this.freighterBoatItem?.getComponent(BaseItem);
    if (!this.freighterBoatItem && !this.isLoadingShip) this.createFreighterBoatItem();
    if (ship) ship.data = sails;
    this.showShip();
  }

  // --- Its goods ---

  private overShop(id: number, higher = 0): Vec2 {
    // `pointOf` already adds the rise of a renovated roof, so `higher` counts from the current
    // roof.
    const { x, y } = this.island.pointOf(`buildProgress${id}`);
    return { x, y: y + higher };
  }

  private freighterFlyItem() {
    const { node } = this.island;
    // `splice(0)` empties the shared list as it is read, so a second event cannot fly the same
    // icon again.
    for (const { icon, from, shop } of Global.freighterNodeMaps.splice(0)) {
      const goal = this.overShop(shop);
      // A goal at (100, 200) gives a bend at (120, 300), so the icon comes down on the shop from
      // above.
      const bend = { x: goal.x + 20, y: goal.y + 100 };
      icon.position = node.toLocal(from);
      icon.order = inFront;
      node.add(icon);
      // The badge changes at the landing, not at the start of the flight.
      const done = () => {
        icon.destroy();
        EventCenter.dispatchEvent(EventConst.RefreshFreighterShopItem, shop);
      };
      const flight = { duration: 2, scale: 1, angle: 0, easing: "sineOut", done } as const;
      FlyAction.action(icon, [icon.position, bend, bend, goal], flight);
    }
  }

  private refreshFreighterShopItem(id: number) {
    const goods = getGoodsById(id);
    const known = this.freighterShopItems.get(id);
    // Missing goods and a count of 0 are treated alike: the badge goes, if there is one.
    if (!goods?.cnt) {
      known?.node.destroy();
      this.freighterShopItems.delete(id);
      return;
    }
    const badge = known ?? instantiate(BuildFreighter);
    badge.initItem(goods);
    // A known badge already has its place and parent; it needed just the new numbers.
    if (known) return;
    badge.node.position = this.overShop(id, 50);
    this.island.nodeMaps.get("effectNode")?.add(badge.node);
    this.freighterShopItems.set(id, badge);
  }
}

/** A drawing order above everything on the island. */
const inFront = 999;
