import type { Attributes } from "../jsx-runtime.ts";
import { Ended, guard, reportThrown } from "../time/clock.ts";
import type { Node } from "./node.ts";

export type ComponentClass<C extends Component = Component> = abstract new () => C;

interface Schedule {
  run: () => void;
  interval: number;
  left: number;
  times: number;
}

/**
 * Behaviour or appearance attached to a node.
 *
 * Lifecycle: `onLoad` when the node first becomes active in the tree; `onEnable` and `onDisable` whenever the
 * component, its node or an ancestor is switched; `start` once, on the frame after the first enabling, before any
 * update; `update` and `lateUpdate` on every frame while enabled; `onDestroy` at the end, if it ever loaded.
 */
export abstract class Component {
  /** For the compiler only: the props of the component's element. */
  declare readonly attributes: Attributes<this>;
  node!: Node;
  #enabled = true;
  #loaded = false;
  #started = false;
  #running = false;
  #schedules: Schedule[] = [];
  /** End the flows that wait for something while the component lives. */
  #waiting: Set<() => void> | null = null;

  /** The component's node with its tree; without it the component comes with an empty node. */
  render?(): Node;
  onLoad() {}
  onEnable() {}
  start() {}
  update?(seconds: number): void;
  lateUpdate?(seconds: number): void;
  onDisable() {}
  onDestroy() {}
  /** The node's size or anchor has changed. */
  onBoxChanged() {}
  /** A child was added, removed, switched on or off, reordered or resized. */
  onChildrenChanged?(): void;

  get isValid() {
    return this.node?.isValid ?? false;
  }

  get enabled() {
    return this.#enabled;
  }
  set enabled(value: boolean) {
    this.#enabled = value;
    this.updateActivity();
  }

  /** Whether the component is enabled on a node that is active in the tree. */
  get isRunning() {
    return this.#running;
  }

  getComponent<C extends Component>(type: ComponentClass<C>): C | null {
    return this.node.getComponent(type);
  }

  /** Calls back every `interval` seconds (0: every frame) while the component runs; it pauses with the node. */
  schedule(run: () => void, interval = 0, times = Number.POSITIVE_INFINITY, delay = interval) {
    this.unschedule(run);
    this.#schedules.push({ run, interval, left: delay, times });
    if (this.#running) timed.add(this);
  }

  scheduleOnce(run: () => void, delay = 0) {
    this.schedule(run, delay, 1);
  }

  unschedule(run: () => void) {
    this.#schedules = this.#schedules.filter((schedule) => schedule.run !== run);
  }

  unscheduleAll() {
    this.#schedules = [];
  }

  /**
   * Waits for something in an async flow, which ends here if the component is destroyed meanwhile:
   *
   *     const release = coverTouches(this);
   *     try {
   *       this.show(await this.until(ask("/mail/show", {})));
   *     } finally {
   *       release();
   *     }
   */
  until<T>(promise: Promise<T>): Promise<T> {
    return new Promise((resolve, reject) => {
      const end = () => reject(new Ended("destroyed"));
      if (this.node && !this.isValid) return end();
      this.#waiting ??= new Set();
      this.#waiting.add(end);
      promise.then(resolve, reject).finally(() => this.#waiting?.delete(end));
    });
  }

  /** Whether an async flow of the component waits for something. */
  get hasFlow() {
    return Boolean(this.#waiting?.size);
  }

  /** Waits for seconds of the component's own time, which stands still while it is hidden. */
  after(seconds: number): Promise<void> {
    return this.until(new Promise((resolve) => this.schedule(() => resolve(), seconds, 1)));
  }

  // --- Called by the engine only ---

  attach(node: Node) {
    this.node = node;
    this.updateActivity();
  }

  updateActivity() {
    if (!this.node) return;
    const running = this.#enabled && this.node.activeInTree;
    if (this.node.activeInTree && !this.#loaded) {
      this.#loaded = true;
      guard(() => this.onLoad(), this.node);
    }
    // The load hook may have switched the component or its node off again.
    if (running === this.#running || running !== (this.#enabled && this.node.activeInTree)) return;
    this.#running = running;
    if (running) {
      if (!this.#started) fresh.add(this);
      if (this.#schedules.length) timed.add(this);
      if (this.update || this.lateUpdate) updating.add(this);
      guard(() => this.onEnable(), this.node);
    } else {
      this.#rest();
      guard(() => this.onDisable(), this.node);
    }
  }

  end() {
    this.#rest();
    if (this.#running) {
      this.#running = false;
      guard(() => this.onDisable(), this.node);
    }
    this.#schedules = [];
    if (this.#loaded) guard(() => this.onDestroy(), this.node);
    for (const end of this.#waiting ?? []) end();
    this.#waiting = null;
  }

  #rest() {
    fresh.delete(this);
    timed.delete(this);
    updating.delete(this);
  }

  runStart() {
    this.#started = true;
    fresh.delete(this);
    guard(() => this.start(), this.node);
  }

  runSchedules(seconds: number) {
    if (this.#schedules.length === 0) timed.delete(this);
    for (const schedule of [...this.#schedules]) {
      if (!this.#schedules.includes(schedule)) continue;
      schedule.left -= seconds;
      if (schedule.left > 1e-6) continue;
      schedule.left = Math.max(schedule.left + schedule.interval, 0);
      if (--schedule.times <= 0) this.unschedule(schedule.run);
      guard(schedule.run, this.node);
      if (!this.#running) return;
    }
  }
}

/** Enabled components that have not started yet, that have timers, and that have updates. */
const fresh = new Set<Component>();
const timed = new Set<Component>();
const updating = new Set<Component>();

/** Runs the components for one frame: starts, then timers, updates and late updates. */
export function runComponents(seconds: number) {
  for (const component of [...fresh]) {
    if (component.isRunning) component.runStart();
  }
  for (const component of [...timed]) if (component.isRunning) component.runSchedules(seconds);
  // What was enabled just now starts on the next frame, and is not updated before.
  const present = fresh.size ? [...updating].filter((component) => !fresh.has(component)) : [...updating];
  runHook(present, "update", seconds);
  runHook(present, "lateUpdate", seconds);
}

function runHook(components: Component[], hook: "update" | "lateUpdate", seconds: number) {
  for (const component of components) {
    if (!component.isRunning) continue;
    try {
      component[hook]?.(seconds);
    } catch (error) {
      reportThrown(error, component.node);
    }
  }
}
