import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { anyBelow, anyOf } from "#core/utils/random.ts";
import { Component, instantiate, type Node, Pool, stage, type Vec2 } from "#engine";
import { firstGuide, visitor } from "../guideSteps.ts";
import type { Points, Routes } from "../island/files.ts";
import {
  getPublicById,
  getRoleBuildORPublic,
  islandData,
  PublicType,
  PublicUnlockStatus,
} from "../model/IslandProxy.ts";
import { IslandRole, type RoleStart } from "./IslandRole.tsx";

/** The island that visitors walk on. */
export interface RoleGround {
  islandId: number;
  points: Points;
  routes: Routes;
  /** With "roleLayer1" to "roleLayer4", if visitors go behind buildings there. */
  nodeMaps: Map<string, Node>;
}

/** Id and kind, perhaps with further numbers; then the stops that the visitor leaves out. */
export type RoleEntry = readonly [visitor: readonly number[], avoided?: readonly number[]];

/** The kind of visitor that spends three times as much. */
const generous = 3;
const generousLook = 6;
const plainLooks = [1, 2, 3, 4, 5];
/** Kinds that have a look of their own, of the same number. */
const specialLooks = [11, 12, 13, 14];

/** The number of bench seats in the layouts. */
const mostSeats = 6;
/** Visitors within this distance of the screen are active. */
const border = 150;
const layers = ["roleLayer1", "roleLayer2", "roleLayer3", "roleLayer4"];
/** Seconds between two visitors who leave a place together. */
const between = 0.2;
/** Seconds at a stop. The rest is long until the guide has introduced the visitors. */
const shortRest = 0.2;
const longRest = 3;

/**
 * All visitors of one island: who is inside, queues or sits where, and who may go in next. It moves them while its node
 * is visible. Each island that is drawn needs its own.
 */
export class IslandRoleManager extends Component {
  ground!: RoleGround;
  /** True on the island of the opening story. */
  isGuide = false;
  /** Called when a visitor has paid in a shop; `purses` is above 1 for generous visitors. */
  onPaid: ((shop: number, purses: number) => void) | null = null;
  readonly nowPersons = new Map<number, IslandRole[]>();
  readonly sortsPersons = new Map<number, IslandRole[]>();
  /** By the number of the seat on the bench. */
  readonly chairSortRole = new Map<number, IslandRole>();
  private changing = new Map<IslandRole, number>();
  private roles = new Set<IslandRole>();
  private myPool = new Pool(() => instantiate(IslandRole));

  override onLoad() {
    this.clearData();
  }

  override update(seconds: number) {
    for (const role of this.roles) {
      role.step(seconds);
      role.show();
    }
  }

  // --- Adding and removing ---

  /** Adds a visitor who tours all open stops. Does nothing on an island without stops. */
  createRole([[, type = 1], avoided]: RoleEntry, from: Pick<RoleStart, "start" | "at"> = {}, layer = 1) {
    const path = this.randomPath(avoided);
    if (!path.length) return null;
    const plain = anyOf(plainLooks)!;
    const color = type === generous ? generousLook : specialLooks.includes(type) ? type : plain;
    return this.addRole({ ...from, path, color, bet: type === generous ? 3 : 1 }, layer);
  }

  /** Adds visitors who are already walking when the island appears, each beside a different shop. */
  addIdleRoles(entries: readonly RoleEntry[]) {
    const { idle } = this.ground.routes;
    entries.forEach((entry, index) => {
      const stop = (index % idle.length) + 1;
      const [from, to] = idle[stop - 1] ?? [];
      const [a, b] = [this.pointOf(`p${from}`), this.pointOf(`p${to}`)];
      if (!a || !b) return;
      const share = Math.random();
      const at = { x: a.x + (b.x - a.x) * share, y: a.y + (b.y - a.y) * share };
      this.createRole(entry, { start: stop, at }, this.handOldRoleLayer(stop));
    });
  }

  addRole(start: RoleStart, layer = 1): IslandRole {
    const role = this.myPool.take();
    role.manager = this;
    this.roles.add(role);
    if (!this.isGuide) Global.countRolenum++;
    this.enterLayer(role, layer);
    role.initRole(start);
    return role;
  }

  /** Removes a visitor from the island and from all queues and seats. */
  recoveIslandRole(role: IslandRole) {
    if (!this.roles.delete(role)) return;
    if (!this.isGuide) Global.countRolenum--;
    for (const list of [...this.nowPersons.values(), ...this.sortsPersons.values()]) {
      const index = list.indexOf(role);
      if (index >= 0) list.splice(index, 1);
    }
    if (this.chairSortRole.get(role.seat) === role) this.chairSortRole.delete(role.seat);
    this.changing.delete(role);
    role.removeAllAction();
    this.myPool.put(role);
  }

  /** Removes all visitors at once. */
  clearData() {
    this.unscheduleAll();
    this.schedule(this.tidy, 0.1);
    for (const role of this.roles) this.recoveIslandRole(role);
  }

  override onDestroy() {
    this.clearData();
    this.myPool.clear();
  }

  /** Everything that is open, in any order, and the toilet and the bench as soon as they can be built. */
  private randomPath(avoided: readonly number[] = []): number[] {
    const { islandBuilds, publics } = (this.isGuide && Global.guideIslandData) || islandData;
    const shops = islandBuilds.filter(({ finish }) => finish);
    const facilities = this.isGuide
      ? []
      : publics.filter(
          ({ id, unlock }) =>
            (id === PublicType.wc || id === PublicType.chair) && unlock.unlock > PublicUnlockStatus.Lock,
        );
    const stops = [...shops, ...facilities].map(({ id }) => id).filter((id) => !avoided.includes(id));
    const path: number[] = [];
    while (stops.length) path.push(...stops.splice(anyBelow(stops.length), 1));
    return path;
  }

  // --- Places ---

  pointOf(name: string): Vec2 | null {
    const point = this.ground.points[name];
    return point ? { x: point[0], y: point[1] } : null;
  }

  placeAt = (stop: number) => getRoleBuildORPublic(stop, this.isGuide);
  queueAt = (stop: number) => listAt(this.sortsPersons, stop);
  private insideOf = (stop: number) => listAt(this.nowPersons, stop);

  hasRoom(stop: number) {
    const { capacity = 1 } = this.placeAt(stop) ?? {};
    return this.insideOf(stop).length < capacity && (stop !== PublicType.chair || this.freeSeat() > 0);
  }

  private get seats() {
    return Math.min(this.placeAt(PublicType.chair)?.capacity ?? 1, mostSeats);
  }

  /** 0 when all are taken; visitors who are about to leave still count. */
  private freeSeat() {
    for (let seat = 1; seat <= this.seats; seat++) if (!this.chairSortRole.has(seat)) return seat;
    return 0;
  }

  /** Lets a visitor at the gate in. */
  enter(role: IslandRole) {
    const stop = role.buildId;
    this.insideOf(stop).push(role);
    if (stop === PublicType.chair) return this.seat(role);
    role.stayInside();
    this.rest(role);
  }

  private seat(role: IslandRole) {
    const seat = this.freeSeat();
    role.seat = seat;
    this.chairSortRole.set(seat, role);
    const drawn = Math.max(2, Math.ceil(this.seats / 2) * 2);
    role.takeSeat(`chair${drawn}_${seat}`, () => this.rest(role));
  }

  /** When one visitor's rest ends, everybody inside leaves. */
  private rest(role: IslandRole) {
    const seconds = (services.isGuideEnd?.(firstGuide, visitor) ?? true) ? shortRest : longRest;
    const { buildId } = role;
    const leave = () => this.insideOf(buildId).includes(role) && this.islandRoleOutGate(buildId);
    this.scheduleOnce(leave, seconds);
  }

  /** All who are inside leave, one after the other; then the queue moves up. */
  private islandRoleOutGate(stop: number) {
    const leaving = this.insideOf(stop).splice(0);
    leaving.forEach((role, index) => {
      const leave = () => {
        if (stop === PublicType.chair) this.leaveSeat(role);
        else if (stop < 100) this.onPaid?.(stop, role.bet);
        role.outGate();
        if (index === leaving.length - 1) this.callSortsChange(stop);
      };
      if (index) this.scheduleOnce(leave, index * between);
      else leave();
    });
  }

  private leaveSeat(role: IslandRole) {
    this.chairSortRole.delete(role.seat);
    role.seat = 0;
    role.speedUp(getPublicById(PublicType.chair)?.abilityNum ?? 0);
  }

  /** Lets the first of the queue in, as many as there are places, and the others move up. */
  callSortsChange(stop: number, places = this.placeAt(stop)?.capacity ?? 1) {
    const queue = this.queueAt(stop);
    const waiting = [...queue];
    queue.splice(0, places);
    waiting.forEach((role, index) => {
      if (index < places) role.intoGate(true);
      else role.sortsChange(index - places + 1);
    });
  }

  /** A place's capacity has risen. */
  callSortsChangeByLvlUp({ buildId, capacity }: { buildId: number; capacity: number }) {
    this.callSortsChange(buildId, Math.max(capacity - this.insideOf(buildId).length, 0));
  }

  // --- Layers ---

  /** Moves a visitor in front of or behind buildings: layer 1 is in front of all, 4 behind most. */
  private enterLayer(role: IslandRole, layer: number) {
    const parent = this.ground.nodeMaps.get(`roleLayer${layer}`) ?? this.node;
    if (role.node.parent !== parent) parent.add(role.node);
  }

  private roleLayer(role: IslandRole, layer: number) {
    this.changing.set(role, layer);
  }

  /** Applies changes of layer and of visibility in one batch: each makes the renderer re-sort the whole island. */
  private tidy = () => {
    for (const [role, layer] of this.changing) this.enterLayer(role, layer);
    this.changing.clear();
    // Who stands lower on the screen is drawn over those behind them.
    for (const layer of layers) this.ground.nodeMaps.get(layer)?.sort(({ y }) => -y);
    const from = this.node.toLocal({ x: -border, y: -border });
    const to = this.node.toLocal({ x: stage.width + border, y: stage.height + border });
    for (const role of this.roles) {
      role.node.active = role.x > from.x && role.x < to.x && role.y > from.y && role.y < to.y;
    }
  };

  /** Leaving certain waypoints moves a visitor behind a building, or out again. */
  handleRoleLayer(role: IslandRole, from: number, to: number) {
    const layer = this.ground.routes.layers[`${from}_${to}`];
    if (layer) this.roleLayer(role, layer);
  }

  handOldRoleLayer = (stop: number) => this.ground.routes.near[stop] ?? 1;

  /** A shop's front may lie in another layer than the road before it. */
  changeLayerAtFront(role: IslandRole, step: "enter" | "leave") {
    const layer = this.ground.routes.forecourts?.[role.buildId]?.[step];
    if (layer) this.roleLayer(role, layer);
  }
}

function listAt(lists: Map<number, IslandRole[]>, stop: number): IslandRole[] {
  const list = lists.get(stop) ?? [];
  lists.set(stop, list);
  return list;
}
