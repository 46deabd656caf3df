import { clamp, clock } from "#engine";
import { TimerClock } from "./TimerClock.ts";

/** In milliseconds. After a longer sleep the player's state is read anew, and running through it would take seconds. */
const longestCatchUp = 3_600_000;

/** Named clocks, driven by the town's scene once a frame. For a count-down use a `Deadline`, which needs no clean-up. */
export class TimerManager {
  static readonly clockMap = new Map<string, TimerClock>();
  static running = false;
  private static lastTime: number | null = null;

  /** Starts the clock of that name, or restarts it; its listeners stay registered. */
  static addClock(id: string, seconds = 0, stepMs = 1000, repeatCount = 1, total = -1, speedFactor = 1): TimerClock {
    const timer =
      TimerManager.getClock(id) ?? TimerManager.create(id, seconds > 0 ? Math.min(1000 * seconds, stepMs) : stepMs);
    if (seconds < 0) console.warn("[TimerManager]addClock seconds不允许小于0.");
    else {
      TimerManager.start();
      timer.start(seconds, repeatCount, total, speedFactor);
    }
    return timer;
  }

  static getClock(id: string): TimerClock | null;
  static getClock(id: string, create: true): TimerClock;
  static getClock(id: string, create = false): TimerClock | null {
    return TimerManager.clockMap.get(id) ?? (create ? TimerManager.create(id) : null);
  }

  private static create(id: string, stepMs?: number) {
    const timer = new TimerClock(id, TimerManager.checkActive, stepMs);
    TimerManager.clockMap.set(id, timer);
    return timer;
  }

  /** Calls no listener. */
  static removeClock(id: string) {
    TimerManager.getClock(id)?.stop();
    TimerManager.clockMap.delete(id);
  }

  static start() {
    TimerManager.running = true;
  }

  /** Pauses one clock, or all without an id. */
  static pause(id?: string) {
    if (id === undefined) TimerManager.running = false;
    else TimerManager.getClock(id)?.pause();
  }

  /** Like `pause`, but rewinds the clock. */
  static stop(id?: string) {
    if (id === undefined) TimerManager.running = false;
    else TimerManager.getClock(id)?.stop();
  }

  static resume(id?: string) {
    if (id !== undefined) TimerManager.getClock(id)?.resume();
    else if (!TimerManager.running) {
      TimerManager.running = true;
      TimerManager.lastTime = clock.now;
    }
  }

  static update() {
    const elapsed = clamp(clock.now - (TimerManager.lastTime ?? clock.now), 0, longestCatchUp);
    TimerManager.lastTime = clock.now;
    if (!TimerManager.running) return;
    for (const timer of [...TimerManager.clockMap.values()]) timer.update(elapsed);
  }

  /** Pauses the manager when no clock runs. */
  private static checkActive() {
    if ([...TimerManager.clockMap.values()].some(({ running }) => running)) TimerManager.resume();
    else TimerManager.pause();
  }
}
