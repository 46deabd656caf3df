import { EventCenter } from "#core/EventCenter.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { getRandomRange } from "#core/utils/random.ts";
import { isTap, type Node, type Touch, type Vec2 } from "#engine";
import { PublicType } from "../model/IslandProxy.ts";
import { findRoute } from "./findRoute.ts";
import type { IslandRoleManager } from "./IslandRoleManager.ts";
import { roleStatus } from "./roleStatus.ts";
import { usualPace, Walker } from "./Walker.tsx";

export interface RoleStart {
  /** The stops to visit, one after the other. */
  path: number[];
  /** The look; those above 10 are special visitors. */
  color: number;
  /** Its spending multiplier. */
  bet?: number;
  /** The stop that it comes from; 0 is the entrance. */
  start?: number;
  /** Its starting position; by default the pier. */
  at?: Vec2;
  /** It stays there until it is sent to the first stop. */
  waits?: boolean;
}

/** No visitor joins a queue of this length. */
const sortLimit = 2;
const middle: Vec2 = { x: 0, y: 0 };
/** The status of a facility that is not built yet. */
const notBuilt = 999;
const landing = ["roleCome1", "roleCome2", "roleCome3", "roleCome4", "p0"];
const asked: Partial<Record<roleStatus, PublicType>> = {
  [roleStatus.wc]: PublicType.wc,
  [roleStatus.chair]: PublicType.chair,
};

/**
 * One visitor: comes from the pier, queues and rests at each stop or is turned away, and goes home. It is purely
 * visual.
 */
export class IslandRole extends Walker {
  manager!: IslandRoleManager;
  bet = 1;
  /** The stop that it goes to or is at; 0 on the way home. */
  buildId = 0;
  /** Its place on the bench. */
  seat = 0;
  /** Called when it comes out of a stop. */
  onOut: (() => void) | null = null;
  private path: number[] = [];
  private nowPos = 0;
  /** The waypoint that it has walked to last: at a stop, the one before its door. */
  private lastPoint = -1;
  /** Its offset from the middle of the road, so that visitors don't overlap. */
  private lane: Vec2 = { x: 0, y: 0 };

  override render(): Node {
    const node = super.render();
    node.name = "IslandRole";
    node.onTouch({
      start: (touch) => this.wish && touch.claim(node),
      end: (touch) => this.onRoleClick(touch),
      hit: (place) => this.isAt(node.toLocal(place)),
      swallow: false,
    });
    return node;
  }

  initRole({ path, color, bet = 1, start = 0, at, waits }: RoleStart) {
    this.path = path;
    this.bet = bet;
    this.nowPos = 0;
    this.lastPoint = -1;
    this.seat = 0;
    this.onOut = null;
    this.lane = { x: getRandomRange(-9, 9), y: getRandomRange(-7, 7) };
    const [first = 0] = path;
    this.dress(color);
    if (at) this.standAt(at);
    if (waits) this.waitFor(first);
    else if (at) this.roleRun(start, first);
    else this.comeIn(() => this.roleRun(start, first));
  }

  private comeIn(arrived: () => void) {
    const [first = "", ...others] = landing;
    const walk = (index: number) => {
      const name = others[index];
      if (name) this.goTo(name, () => walk(index + 1));
      else arrived();
    };
    const place = this.manager.pointOf(first);
    if (place) this.standAt(place);
    walk(0);
  }

  /** Waits as if it had just arrived at the stop. */
  private waitFor(stop: number) {
    this.buildId = stop;
    this.lastPoint = findRoute(this.manager.ground.routes, 0, stop)?.at(-1) ?? -1;
    this.stand();
  }

  // --- On the roads ---

  /** Goes to a named point. The visitor is recycled if the point is missing. */
  private goTo(name: string, arrived: () => void, { x, y } = middle) {
    const place = this.manager.pointOf(name);
    if (place) this.walkTo({ x: place.x + x, y: place.y + y }, arrived);
    else this.manager.recoveIslandRole(this);
  }

  private roleRun(from: number, to: number) {
    this.buildId = to;
    const route = findRoute(this.manager.ground.routes, from, to);
    if (route) this.moveToShop(route, 0);
    else this.manager.recoveIslandRole(this);
  }

  private moveToShop(route: number[], index: number) {
    const point = route[index];
    if (point === undefined) return this.intoShop();
    this.manager.handleRoleLayer(this, this.lastPoint, point);
    this.lastPoint = point;
    this.goTo(`p${point}`, () => this.moveToShop(route, index + 1), this.lane);
  }

  private shopToRoad() {
    const onRoad = () => {
      this.manager.changeLayerAtFront(this, "leave");
      this.nowPos++;
      this.roleRun(this.buildId, this.path[this.nowPos] ?? 0);
    };
    this.goTo(`p${this.lastPoint}`, onRoad, this.lane);
  }

  // --- At a stop ---

  private intoShop() {
    const { buildId, manager } = this;
    if (!buildId) return manager.recoveIslandRole(this);
    manager.changeLayerAtFront(this, "enter");
    this.goTo(`shop${buildId}`, () => this.choose());
  }

  private choose() {
    const { buildId, manager } = this;
    const place = manager.placeAt(buildId);
    const queue = manager.queueAt(buildId);
    if (!place || place.status) this.turnAway(place?.status !== notBuilt);
    else if (!queue.length && manager.hasRoom(buildId)) this.intoGate();
    else if (queue.length < sortLimit) this.intoSorts();
    else this.turnAway();
  }

  /** Shows the reason as an emoji and goes on; from the toilet, home. */
  private turnAway(isBuilt = true) {
    if (this.buildId === PublicType.wc) this.hurryHome(isBuilt ? roleStatus.wc_break : roleStatus.wc);
    else this.showStatus(isBuilt || this.buildId !== PublicType.chair ? roleStatus.angry2 : roleStatus.chair);
    this.shopToRoad();
  }

  private hurryHome(status: roleStatus) {
    this.nowPos = this.path.length - 1;
    this.showStatus(status, true);
  }

  /** Goes in, if there still is room by then. */
  intoGate(isFromQueue = false) {
    const { buildId, manager } = this;
    this.goTo(`gate${buildId}`, () => {
      const queue = manager.queueAt(buildId);
      if (manager.hasRoom(buildId) && (isFromQueue || !queue.length)) manager.enter(this);
      else if (queue.length < sortLimit) this.intoSorts();
      else {
        if (buildId === PublicType.wc) this.hurryHome(roleStatus.wc_break);
        this.shopToRoad();
      }
    });
  }

  private intoSorts() {
    const queue = this.manager.queueAt(this.buildId);
    queue.push(this);
    this.sortsChange(queue.length);
  }

  /** Goes to a place in the queue, counted from 1. */
  sortsChange(position: number) {
    this.goTo(`sort${this.buildId}_${position}`, () => {
      const gate = this.manager.pointOf(`gate${this.buildId}`);
      if (gate) this.roleDir(gate);
      this.stand();
    });
  }

  /** Waits inside. */
  stayInside() {
    this.vanish(true);
    this.stand();
  }

  /** Sits down on the bench. */
  takeSeat(point: string, seated: () => void) {
    this.goTo(point, () => {
      this.sit();
      seated();
    });
  }

  /** Comes out and goes on to the next stop. */
  outGate() {
    this.vanish(false);
    this.showStatus(roleStatus.happy);
    this.onOut?.();
    this.goTo(`shop${this.buildId}`, () => this.shopToRoad());
  }

  /** Raises its speed by a fraction. */
  speedUp(share: number) {
    this.pace *= 1 + share;
    this.showHurry(3.5);
  }

  /** Sends it home: the stop where it waited is under attack. */
  destroySelf() {
    this.pace = usualPace * 2;
    this.showStatus(roleStatus.angry2, true);
    this.goTo(`shop${this.buildId}`, () => this.shopToRoad());
  }

  // --- Taps ---

  /** The facility that it asks for right now. */
  private get wish(): PublicType | undefined {
    return this.isTelling && this.status ? asked[this.status] : undefined;
  }

  /** The hit box includes the emoji bubble while that shows. */
  private isAt({ x, y }: Vec2) {
    return Math.abs(x) < 46 && y > 0 && y < (this.isTelling ? 208 : 108);
  }

  private onRoleClick(touch: Touch) {
    if (!isTap(touch)) return;
    SoundManager._ins.playEffect(SoundType.normal_btn);
    const id = this.wish;
    if (id) EventCenter.dispatchEvent(EventConst.IslandOpenBuilds, { id, type: "public", publicStr: `public_${id}` });
  }
}
