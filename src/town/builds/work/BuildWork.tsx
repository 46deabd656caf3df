import type { IslandBuild, IslandPublic } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { SpineFireworks } from "#core/kit/effects/SpineFireworks.tsx";
import { SpineShopBuild, type Work } from "#core/kit/effects/SpineShopBuild.tsx";
import { errorLogNew } from "#core/net/logs.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clamp, clock, Ended, instantiate, type Node, Sprite, stopTweens, tween, type Vec2 } from "#engine";
import { DayAndNight } from "../../island/DayAndNight.tsx";
import type { LayoutNode } from "../../island/files.ts";
import { type Handlers, IslandPart } from "../../island/IslandPart.ts";
import { getPicture } from "../../island/islandPictures.ts";
import { playOnce } from "../../island/playOnce.tsx";
import { getBuildById, getNowBuild, getPublicById, islandData, isPublic, PublicType } from "../../model/IslandProxy.ts";
import { BuildingStates } from "../../trouble/BuildingStates.tsx";
import type { Decoration } from "../../wire.ts";
import { dropIn, growIn } from "./arrive.ts";
import { cheer } from "./cheer.tsx";

interface DecorationWork {
  /** The shop. */
  jz: Pick<IslandBuild, "id">;
  zs: Pick<Decoration, "id" | "type">;
  callback?: () => void;
}

enum Form {
  clearing = 1,
  building = 2,
  ornament = 3,
}

/** The guide in which the bench is built; at this step it goes on without the building panel. */
const chairGuide = 25;
const chairGuideEnd = 3;

/** How much the tools' dust covers. */
const dustWidth = 300;

/** The build flow continues after this many milliseconds, even if the animation still plays. */
const longestClearing = 2000;

/** Reopens the build flow, which picks the next view. */
const openBuilds = (target?: { id: number; type: "build" | "public" }) =>
  EventCenter.dispatchEvent(EventConst.IslandOpenBuilds, target);

declare module "#core/feature.ts" {
  interface Events {
    IslandBuildOpenEffect: number;
    IslandBuildPicChange: number;
    IslandBuildZS: DecorationWork;
    IslandBuildPublic: Pick<IslandPublic, "id">;
    IslandClearTrash: { buildId: number; id: number };
    IslandClearAd: { id: number };
  }
}

/** The animations of building and cleaning up. The panel steps aside for them, and returns at their end. */
export class BuildWork extends IslandPart {
  override readonly handlers: Handlers = {
    [EventConst.IslandBuildOpenEffect]: this.showBuildOpenEffect,
    [EventConst.IslandBuildPicChange]: this.buildPicChange,
    [EventConst.initDayAndNight]: this.catchUp,
  };
  override readonly requests: Handlers = {
    [EventConst.IslandBuildZS]: this.showZS,
    [EventConst.IslandBuildPublic]: this.showPublic,
    [EventConst.IslandClearTrash]: this.clearTrash,
    [EventConst.IslandClearAd]: this.clearAd,
  };
  private underWay = 0;
  /** The tools. A new piece of work takes them away from the last. */
  private buildSpine: SpineShopBuild | null = null;
  private uses = 0;

  override onBuilt() {
    this.buildSpine = instantiate(SpineShopBuild);
    this.buildSpine.node.active = false;
    this.effectNode.add(this.buildSpine.node);
  }

  override onLeave() {
    const tools = this.buildSpine;
    this.buildSpine = null;
    // Ends the work with them.
    tools?.node.destroy();
  }

  /** After a re-read of the state: shows what was built meanwhile. A running animation finishes first. */
  private async catchUp() {
    while (this.underWay) await this.after(0.5);
    if (!this.island.isBuilt) return;
    this.island.syncNodes();
    this.getComponent(DayAndNight)?.initLight();
  }

  private get effectNode() {
    return this.island.nodeMaps.get("effectNode") ?? this.island.node;
  }

  /** A node's position in the space of the island's effects. */
  private placeOf(node: Node, offset?: Vec2): Vec2 {
    return this.effectNode.toLocal(node.toWorld(offset));
  }

  /** Shows a piece of work. `next` follows in any case, also when the player leaves the island meanwhile. */
  private async show(work: Promise<unknown>, next: () => void) {
    this.underWay++;
    try {
      await work;
    } finally {
      this.underWay--;
      next();
    }
  }

  /** Plays the tools at a node while the camera moves there, and returns them as they begin to vanish. */
  private async work(kind: Work, thing: Node): Promise<Node> {
    const tools = this.buildSpine;
    if (!tools) throw new Ended("left");
    EventCenter.dispatchEvent(EventConst.IslandFocusBuild, thing.toWorld());
    SoundManager._ins.playEffect(kind === "shop_saozhou" ? SoundType.clear : SoundType.build_decorate);
    const use = ++this.uses;
    const played = new Promise<void>((done) => tools.effectPlay(kind, done));
    // After `effectPlay`, which first ends any earlier animation at its old place.
    stopTweens(tools.node);
    const { width, height, anchorY } = thing;
    const scale = clamp(width / dustWidth, 0.6, 1.2);
    Object.assign(tools.node, { active: true, opacity: 255, scale });
    tools.node.position = this.placeOf(thing, { x: 0, y: -height * anchorY * 0.8 });
    await played;
    if (tools !== this.buildSpine) throw new Ended("left");
    if (use === this.uses) tween(tools.node).to(0.4, { opacity: 0 }).set({ active: false }).start();
    return tools.node;
  }

  // --- Shops ---

  private showZS({ jz, zs, callback }: DecorationWork) {
    return this.show(this.decorate(jz.id, zs), () => callback?.());
  }

  /** Builds a shop step by step: clears its site, raises the house, puts up ornaments. */
  private async decorate(shop: number, { id, type }: DecorationWork["zs"]) {
    const site = this.island.nodeMaps.get(`mainBuild${shop}`);
    const record = this.island.json[`mainBuild${shop}`]?.children[`build_${shop}_${id}_${type}`];
    const picture = record && site && this.prepare(record, site);
    if (!picture) return console.warn("未找到对应装饰品");
    if (type === Form.clearing) return this.clearSite(picture);
    if (type === Form.building) return this.raise(picture, shop, id);
    this.addPrestige(await this.work("shop_chuizi", picture));
    await dropIn(picture);
  }

  private async clearSite(litter: Node) {
    litter.active = true;
    this.addPrestige(await this.work("shop_saozhou", litter));
    await tween(litter).to(0.3, { opacity: 0 }, "sineIn").played();
    this.island.destroyNode(litter);
  }

  /** The ruin vanishes in the dust, and out of the dust comes the shop. */
  private async raise(house: Node, shop: number, id: number) {
    const ruin = this.island.nodeMaps.get(`build_${shop}_${id}_${Form.clearing}`);
    if (ruin) {
      tween(ruin)
        .delay(0.3)
        .to(0.3, { opacity: 0 })
        .call(() => this.island.destroyNode(ruin))
        .start();
    }
    this.addPrestige(await this.work("shop_building", house));
    const plot = this.island.nodeMaps.get(`fields${shop}`);
    const record = this.island.json[`fields${shop}`];
    const ground = plot?.getComponent(Sprite);
    if (record && ground) ground.src = getPicture(record, islandData);
    await dropIn(house, () => {
      const at = this.placeOf(house, { x: 0, y: -house.height * house.anchorY - 30 });
      playOnce(this.effectNode, { src: "spine/builds/work", animation: "stars", at });
      cheer(this.effectNode, at);
    });
  }

  private addPrestige(tools: Node) {
    SoundManager._ins.playEffect(SoundType.got_prestige);
    ViewManager._ins.showPrestigeAction(tools, { scale: 2, hasSound: true });
  }

  /** Returns a record's node, hidden; creates it if needed. */
  private prepare(record: LayoutNode, parent: Node): Node | null {
    if (!this.island.isBuilt) return null;
    const known = this.island.nodeMaps.get(record.name);
    const node = known ?? this.island.doCreatorNode(record, parent);
    if (node) node.active = false;
    return node;
  }

  private showBuildOpenEffect(shop: number) {
    const plot = this.island.nodeMaps.get(`fields${shop}`);
    if (!plot) return;
    SoundManager._ins.playEffect(SoundType.yanhua);
    const { node } = instantiate(SpineFireworks);
    node.position = this.placeOf(plot, { x: 0, y: 100 });
    this.effectNode.add(node);
    cheer(this.effectNode, this.placeOf(plot, { x: 0, y: -plot.height / 4 }));
  }

  // --- Facilities ---

  private facilityNames = (id: number) =>
    Object.keys(this.island.json).filter((name) => name === `public_${id}` || name.startsWith(`public_${id}_`));

  private showPublic({ id }: Pick<IslandPublic, "id">) {
    Global.isBuildingPublic = true;
    return this.show(this.buildFacility(id), () => {
      const isGuided = id === PublicType.chair && services.getGuideStep?.(chairGuide) === chairGuideEnd;
      if (isGuided) UIView._ins.hideView(ViewType.BuildCreateView);
      else openBuilds({ id, type: "public" });
      clock.after(100, () => {
        Global.isBuildingPublic = false;
      });
    });
  }

  /** All street lights are built at once; other facilities have one node. */
  private async buildFacility(id: number) {
    const records = this.facilityNames(id).map((name) => this.island.json[name]!);
    const things = records.map((record) => this.prepare(record, this.island.node)).filter((thing) => thing !== null);
    const [first] = things;
    if (!first) return console.warn("未找到对应装饰品");
    await this.work("shop_chuizi", first);
    const settled = Promise.all(things.map((thing) => dropIn(thing)));
    if (id === PublicType.light) this.getComponent(DayAndNight)?.initLight();
    await settled;
  }

  // --- Upgrades ---

  /** Shows a building as it looks after a renovation or an upgrade. */
  private buildPicChange(id: number) {
    if (isPublic(id)) this.changeFacility(id);
    else this.changeShop(id);
  }

  private changeFacility(id: number) {
    if (!getPublicById(id)) return;
    for (const name of this.facilityNames(id)) {
      const record = this.island.json[name]!;
      const thing = this.island.nodeMaps.get(name);
      const sprite = thing?.getComponent(Sprite);
      if (!thing || !sprite) continue;
      sprite.src = getPicture(record, islandData);
      // It may still be growing from the last upgrade.
      stopTweens(thing);
      thing.y = record.y;
      growIn(thing);
      this.glow(this.placeOf(thing, { x: 0, y: -thing.height * thing.anchorY }));
    }
  }

  private changeShop(id: number) {
    const build = getBuildById(id);
    const site = this.island.nodeMaps.get(`mainBuild${id}`);
    const record = this.island.json[`mainBuild${id}`];
    const plot = this.island.nodeMaps.get(`fields${id}`);
    if (!build || !site || !record || !plot) return;
    for (const part of [...site.children]) this.island.destroyNode(part);
    this.island.initData(record.children, site);
    for (const part of site.children) growIn(part);
    this.getComponent(BuildingStates)?.initBuildingStatus(build);
    this.glow(this.placeOf(plot));
  }

  private glow(at: Vec2) {
    SoundManager._ins.playEffect(SoundType.build_change_pic);
    playOnce(this.effectNode, { src: "spine/builds/upgrade", animation: "buildingupgrade", at });
  }

  // --- Cleaning up ---

  private clearTrash({ buildId, id }: { buildId: number; id: number }) {
    const name = `trash${buildId}_${id}`;
    const heap = this.markAt(name);
    if (heap) return this.clear(name, this.work("shop_saozhou", heap));
    errorLogNew({ type: "问题定位", msg: `no ${name}` });
    clock.after(300, goOnBuilding);
  }

  private clearAd({ id }: { id: number }) {
    const name = `paste${id}`;
    const advert = this.markAt(name);
    if (advert) return this.clear(name, this.work("shop_chuizi", advert));
    goOnBuilding();
  }

  private markAt = (name: string) => this.getComponent(BuildingStates)?.markAt(name);

  private clear(name: string, work: Promise<unknown>) {
    return this.show(Promise.race([work, clock.wait(longestClearing)]), () => {
      this.getComponent(BuildingStates)?.removeMark(name);
      openBuilds();
    });
  }
}

function goOnBuilding() {
  const build = getNowBuild();
  openBuilds(build ? { id: build.id, type: "build" } : undefined);
}
