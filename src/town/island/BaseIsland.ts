import { EventCenter } from "#core/EventCenter.ts";
import type { Reply } from "#core/net/wire.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { getLanguagePath } from "#core/utils/ResourceUrl.ts";
import { Component, guard, type Node, preloadPictures, Sprite, stopTweens, type Vec2 } from "#engine";
import { IslandProxy, islandData } from "../model/IslandProxy.ts";
import { drawRecord } from "./drawRecord.ts";
import { fromAfar } from "./farPictures.ts";
import { type IslandFiles, type Layout, type LayoutNode, loadIslandFiles, type Points, type Routes } from "./files.ts";
import type { Handlers, IslandPart } from "./IslandPart.ts";
import { getPicture, isStanding, riseOf, shownPictures } from "./islandPictures.ts";
import { islandParts } from "./parts.ts";

declare module "#core/feature.ts" {
  interface Events {
    IslandChange: Reply<"/island/show">;
  }
}

/** Nodes that are created inactive; the part that owns each shows it. */
const hiddenAtFirst = ["machineGold", "visitorQipao", "boat"];

/**
 * Draws the current island from its layout file and its record, and switches islands when the player travels.
 * Everything that moves on it belongs to an `IslandPart`.
 */
export class BaseIsland extends Component {
  islandId = 1;
  json: Layout = {};
  points: Points = {};
  routes: Routes = { walks: {}, idle: [], layers: {}, near: {} };
  /** The nodes of the layout, by their names. */
  readonly nodeMaps = new Map<string, Node>();
  /** Those of them that can be tapped, in the order in which they were made. */
  readonly pointsMaps = new Map<string, Node>();
  /** False before the first island is drawn and during a switch. */
  isBuilt = false;
  private parts: IslandPart[] = [];
  /** Nodes whose pictures hold text, with the path of the simplified Chinese picture. */
  private localized = new Map<Node, string>();
  /** Counts island requests, so that only the latest is drawn. */
  private generation = 0;
  private listeners: Parameters<typeof EventCenter.onEvent>[] = [];

  override onLoad() {
    this.listen({
      [EventConst.IslandChange]: this.islandChange,
      [EventConst.initDayAndNight]: this.followRecord,
      [EventConst.changeImgForLanguage]: this.changeImgForLanguage,
    });
    for (const type of islandParts) this.addPart(new type());
    this.init(islandData.islandIdx);
  }

  override onDestroy() {
    this.generation++;
    for (const listener of this.listeners) EventCenter.offEvent(...listener);
  }

  private addPart(part: IslandPart) {
    part.island = this;
    this.parts.push(this.node.addComponent(part));
    // Events are ignored during an island switch: the next island is drawn from the record anyway.
    const whileBuilt = Object.entries(part.handlers).map(([name, handler]) => {
      return [name, (argument: never) => this.isBuilt && handler.call(part, argument)];
    });
    const always = Object.entries(part.requests).map(([name, handler]) => [name, handler.bind(part)]);
    this.listen(Object.fromEntries([...whileBuilt, ...always]));
  }

  private listen(handlers: Handlers) {
    for (const [name, handler] of Object.entries(handlers)) {
      this.listeners.push([name as EventConst, handler, this]);
      EventCenter.onEvents({ [name]: handler }, this);
    }
  }

  // --- Switching islands ---

  /** Switches to the island of the reply. */
  private islandChange(reply: Reply<"/island/show">) {
    Global.isIslandChange = true;
    this.leave();
    LoginData.unlockIsland = reply.unlockIsland;
    LoginData.goods = reply.goods ?? LoginData.goods;
    IslandProxy.refreshIslandData(reply);
    islandData.offlineInfo.gold = 0;
    EventCenter.dispatchEvent(EventConst.RefreshBuildBtn);
    EventCenter.dispatchEvent(EventConst.RefreshSatisfaction);
    EventCenter.dispatchEvent(EventConst.RefreshMapPoint, islandData.islandIdx);
    this.init(islandData.islandIdx);
  }

  /** After a re-read of the state: the player may have travelled on another device. */
  private followRecord() {
    if (!this.isBuilt || this.islandId === islandData.islandIdx) return;
    Global.isIslandChange = true;
    this.leave();
    EventCenter.dispatchEvent(EventConst.RefreshMapPoint, islandData.islandIdx);
    this.init(islandData.islandIdx);
  }

  /** Stops the island's parts. Its nodes stay visible until the next island can be drawn. */
  private leave() {
    if (!this.isBuilt) return;
    this.isBuilt = false;
    for (const part of this.parts) guard(() => part.onLeave());
    for (const node of this.nodeMaps.values()) stopTweens(node);
    this.pointsMaps.clear();
  }

  private async init(islandId: number) {
    const generation = ++this.generation;
    const files = await loadIslandFiles(islandId);
    // Load all pictures first, so that the island appears at once.
    await preloadPictures(shownPictures(files.layout, islandData));
    if (generation === this.generation) this.build(islandId, files);
  }

  private build(islandId: number, { layout, points, routes }: IslandFiles) {
    this.node.removeChildren();
    for (const map of [this.nodeMaps, this.pointsMaps, this.localized]) map.clear();
    Object.assign(this, { islandId, json: layout, points, routes });
    this.initData(layout, this.node);
    Global.isIslandChange = false;
    this.isBuilt = true;
    for (const part of this.parts) guard(() => part.onBuilt());
    EventCenter.dispatchEvent(EventConst.IslandIsOpened);
    EventCenter.dispatchEvent(EventConst.RefreshBuildHappyProgress, true);
  }

  // --- Nodes ---

  /** Creates the nodes of the records that are built now, with their children. */
  initData(records: Layout, parent: Node, active = true) {
    for (const record of Object.values(records)) {
      if (isStanding(record.name, islandData)) this.doCreatorNode(record, parent, active);
    }
  }

  /** Adds, removes and repaints nodes until they match the island's record; the others stay as they are. */
  syncNodes(records = this.json, parent = this.node) {
    for (const record of Object.values(records)) {
      const node = this.nodeMaps.get(record.name);
      if (!isStanding(record.name, islandData)) {
        if (node) this.destroyNode(node);
      } else if (node) {
        const sprite = node.getComponent(Sprite);
        if (sprite && !record.LocalizedSprite) sprite.src = getPicture(record, islandData);
        this.syncNodes(record.children, node);
      } else this.doCreatorNode(record, parent);
    }
  }

  /** Creates a node with its children, such as `doCreatorNode(island.json.public_103, island.node)`. */
  doCreatorNode(record: LayoutNode | undefined, parent: Node, active = true): Node | null {
    const node = this.creatorNode(record, parent, active);
    if (record && node) this.initData(record.children, node);
    return node;
  }

  /** Creates a node without its children. */
  creatorNode(record: LayoutNode | undefined, parent: Node, active = true): Node | null {
    if (!record) {
      console.warn("没有匹配数据");
      return null;
    }
    const picture = getPicture(record, islandData);
    // Only the first drawing is seen from afar.
    const shown = this.isBuilt ? picture : fromAfar(picture);
    const node = drawRecord(record, record.LocalizedSprite ? getLanguagePath(picture) : shown);
    node.active = active && !hiddenAtFirst.includes(record.name);
    parent.add(node);
    this.nodeMaps.set(record.name, node);
    if (node.outline) this.pointsMaps.set(record.name, node);
    if (record.LocalizedSprite) this.localized.set(node, picture);
    return node;
  }

  destroyNode(node: Node) {
    for (const { name } of node.walk()) {
      this.nodeMaps.delete(name);
      this.pointsMaps.delete(name);
    }
    node.destroy();
  }

  /** A named point of the island, such as "buildProgress3". Points over a roof rise with its renovations. */
  pointOf(name: string): Vec2 {
    const [x, y] = this.points[name] ?? [0, 0];
    const shop = Number(/^build(?:Progress|FixTip)(\d+)$/.exec(name)?.[1]);
    return { x, y: shop ? y + riseOf(shop, this.json, islandData) : y };
  }

  /** Labels follow the language by themselves. */
  private changeImgForLanguage() {
    for (const [node, picture] of this.localized) {
      const sprite = node.getComponent(Sprite);
      if (sprite) sprite.src = getLanguagePath(picture);
    }
  }
}
