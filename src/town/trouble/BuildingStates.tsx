import type { IslandBuild } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { SpineLeak } from "#core/kit/effects/SpineLeak.tsx";
import { SpineOnfire } from "#core/kit/effects/SpineOnfire.tsx";
import { HttpServer } from "#core/net/HttpServer.ts";
import { errorLogNew } from "#core/net/logs.ts";
import { unasked } from "#core/net/unasked.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { TimerManager } from "#core/utils/TimerManager.ts";
import { Button, clock, instantiate, type Node, Sprite, tween, use, type Vec2 } from "#engine";
import { type Handlers, IslandPart } from "../island/IslandPart.ts";
import { playOnce } from "../island/playOnce.tsx";
import { buildsReplaced, islandData, refreshBuildInfo } from "../model/IslandProxy.ts";
import { BuildFixTip } from "./BuildFixTip.tsx";
import { BuildRubbish } from "./BuildRubbish.tsx";
import { type Building, findBuilding, isShop } from "./buildings.ts";

/** The values of a building's `status`; higher ones are not drawn. */
enum Harm {
  none = 0,
  fire = 1,
  leak = 2,
}

/** Shops up to this id are repaired with an extinguisher, everything else with a wrench. */
const lastWithExtinguisher = 7;
/** The build flow continues after this many milliseconds, even if the animation still plays. */
const longestRepair = 2000;
/** In front of all pictures of a shop. */
const inFront = 999;

const clockOf = (id: number) => `BuildFixTip${id}`;

declare module "#core/feature.ts" {
  interface Events {
    RefreshBuildingStatus: (Building & { isFix?: boolean; isNeedAct?: boolean }) | null | undefined;
  }
}

/** Draws the damage to buildings, and their repairs. Redrawing a building is idempotent. */
export class BuildingStates extends IslandPart {
  override readonly handlers: Handlers = {
    [EventConst.RefreshBuildingStatus]: this.initBuildingStatus,
    [EventConst.IslandRefreshAd]: this.initAds,
    // The state was re-read, and may hold new damage.
    [EventConst.initDayAndNight]: this.onBuilt,
  };
  /** Heaps and adverts by name, such as trash3_1 and paste3. */
  private readonly marks = new Map<string, Node>();
  private readonly harms = new Map<number, SpineOnfire | SpineLeak>();
  private readonly tips = new Map<number, BuildFixTip>();

  override onLoad() {
    buildsReplaced.on(this.clearBurnt);
  }

  override onDestroy() {
    buildsReplaced.off(this.clearBurnt);
  }

  override onBuilt() {
    for (const building of [...islandData.islandBuilds, ...islandData.publics]) this.initBuildingStatus(building);
  }

  override onLeave() {
    for (const id of this.tips.keys()) TimerManager.removeClock(clockOf(id));
    for (const map of [this.marks, this.harms, this.tips]) map.clear();
  }

  /** The node of a heap or an advert that shows now. */
  markAt(name: string): Node | null {
    const mark = this.marks.get(name);
    return mark?.isValid ? mark : null;
  }

  initBuildingStatus(building: Building | null | undefined) {
    if (!building) return;
    if (building.isFix) this.repair(building);
    else {
      this.drawHarm(building);
      if (isShop(building)) this.drawRubbish(building);
      this.initAds();
    }
  }

  // --- Repairs ---

  /** Plays the repair animation, then redraws the building from its current record. */
  private async repair(building: Building) {
    const { id, isNeedAct } = building;
    building.isFix = false;
    // A finished repair must not offer its speed-up while the animation plays.
    if (building.status === Harm.none) this.clearFixStatus(id);
    if (Global.islandActive) await Promise.race([this.playRepair(id), clock.wait(longestRepair)]);
    if (isNeedAct) EventCenter.dispatchEvent(EventConst.IslandOpenBuilds);
    if (!this.island.isBuilt) return;
    this.clearAttackStatus(id);
    this.initBuildingStatus(findBuilding(id));
  }

  private playRepair(id: number) {
    const hasExtinguisher = id <= lastWithExtinguisher;
    const place = this.placeOfHarm(id, hasExtinguisher ? "修理错误1" : "修理错误2");
    if (!place) return;
    const harm = this.harms.get(id)?.node;
    if (harm) tween(harm).delay(0.2).to(0.5, { scale: 0.3, opacity: 0 }).start();
    const [src, animation, sound, x] = hasExtinguisher
      ? (["spine/builds/extinguish", "building_extinguish", SoundType.build_extinguish, -105] as const)
      : (["spine/builds/wrench", "com_repair", SoundType.build_wrench, 0] as const);
    SoundManager._ins.playEffect(sound);
    const at = { x: place.x + x, y: place.y + 50 };
    return new Promise<void>((done) => playOnce(this.effectNode, { src, animation, at, done }));
  }

  /** Shows how long the repair still takes. */
  private createFixStatus(building: Building) {
    const { id } = building;
    let tip = this.tips.get(id);
    if (!tip) {
      tip = instantiate(BuildFixTip);
      tip.node.position = this.island.pointOf(`buildFixTip${id}`);
      this.effectNode?.add(tip.node);
      this.tips.set(id, tip);
    }
    TimerManager.removeClock(clockOf(id));
    const timer = TimerManager.addClock(clockOf(id), building.repairTime);
    const tick = () => {
      // A redraw restarts the clock from the model's record, which any reply may have replaced.
      const record = findBuilding(id);
      if (record?.repairTime) record.repairTime = Math.max(1, Math.ceil(timer.leftTime / 1000));
      tip.initItem(timer.leftTime, building);
    };
    timer.registCallBack(this, () => unasked(() => this.repaired(id)), tick);
  }

  private clearFixStatus(id: number) {
    this.tips.get(id)?.node.destroy();
    this.tips.delete(id);
    TimerManager.removeClock(clockOf(id));
  }

  private repaired(id: number) {
    const building = findBuilding(id);
    if (!building) return;
    const { islandIdx: islandId } = islandData;
    const finish = () => {
      Object.assign(building, { status: Harm.none, repairTime: 0 });
      this.initBuildingStatus({ ...building, isFix: true });
    };
    if (!isShop(building)) return finish();
    // The shop earns again, and only the server knows how much.
    const reopen = (build: IslandBuild) => {
      if (islandData.islandIdx !== islandId) return;
      refreshBuildInfo(build);
      this.initBuildingStatus({ ...build, isFix: build.status === Harm.none });
    };
    HttpServer._ins.getReq(ServerMsg.island_show_build, { islandId, buildId: id }, reopen, finish);
  }

  // --- Fires and leaks ---

  private drawHarm(building: Building) {
    const { id, status, repairTime, attackPlayer } = building;
    const isRepaired = repairTime > 0;
    const isHarmed = status === Harm.fire || status === Harm.leak;
    if (isHarmed) {
      const harm = this.harms.get(id) ?? this.createHarm(id, status);
      if (harm instanceof SpineOnfire) harm.isOut = isRepaired;
      // The count-down takes the head's place.
      harm?.initComHead(isRepaired ? null : attackPlayer);
    } else this.clearAttackStatus(id);
    if (isRepaired && isHarmed) this.createFixStatus(building);
    else this.clearFixStatus(id);
  }

  /** A fire that nobody puts out ends by itself. */
  private clearBurnt = () => {
    for (const id of this.harms.keys())
      if (!this.tips.has(id) && findBuilding(id)?.status === Harm.none) this.clearAttackStatus(id);
  };

  private createHarm(id: number, status: Harm) {
    const place = this.placeOfHarm(id, "修理错误3");
    if (!place) return null;
    const harm = instantiate<SpineOnfire | SpineLeak>(status === Harm.fire ? SpineOnfire : SpineLeak);
    harm.node.position = place;
    this.effectNode?.add(harm.node);
    this.harms.set(id, harm);
    return harm;
  }

  private clearAttackStatus(id: number) {
    this.harms.get(id)?.node.destroy();
    this.harms.delete(id);
  }

  private placeOfHarm(id: number, type: string): Vec2 | null {
    const name = `buildFire${id}`;
    if (this.island.points[name]) return this.island.pointOf(name);
    errorLogNew({ type, msg: `island${this.island.islandId} build${id} no buildFire` });
    return null;
  }

  private get effectNode() {
    return this.island.nodeMaps.get("effectNode");
  }

  // --- Heaps and adverts ---

  private drawRubbish({ id, rubbishes }: IslandBuild) {
    for (const spot of [1, 2]) {
      const rubbish = rubbishes.find((heap) => heap.id === spot);
      this.mark(`trash${id}_${spot}`, id, Boolean(rubbish), () => {
        const heap = instantiate(BuildRubbish);
        if (rubbish) heap.initItem(rubbish);
        return heap.node;
      });
    }
  }

  initAds() {
    for (const name of Object.keys(this.island.points)) {
      const shop = Number(/^paste(\d+)$/.exec(name)?.[1]);
      if (!shop) continue;
      const isPasted = islandData.beAd.some(({ id }) => id === shop);
      // A tap opens the clean-up, as on a heap.
      const onClick = () => EventCenter.dispatchEvent(EventConst.IslandOpenBuilds);
      this.mark(name, shop, isPasted, () => (
        <Sprite name="BuildAd" src="image/build/paste" components={[use(Button, { onClick })]} />
      ));
    }
  }

  /** Adds or removes a heap or an advert in front of a shop, to match `isThere`. */
  private mark(name: string, shop: number, isThere: boolean, make: () => Node) {
    const mark = this.markAt(name);
    if (Boolean(mark) === isThere) return;
    if (mark) return this.removeMark(name);
    const site = this.island.nodeMaps.get(`mainBuild${shop}`);
    if (!site) return;
    const made = make();
    const { x, y } = this.island.pointOf(name);
    made.position = { x: x - site.x, y: y - site.y };
    made.order = inFront;
    this.marks.set(name, site.add(made));
  }

  removeMark(name: string) {
    this.marks.get(name)?.destroy();
    this.marks.delete(name);
  }
}
