/**
 * The one clock of the client. In the browser the screen's frames drive it, tests step it by hand; nothing else in the
 * client asks the machine for the time or starts a timer of its own.
 */

type Phase = (seconds: number) => void;

interface Timer {
  due: number;
  every: number | null;
  run: () => void;
}

/** The longest frame time, so that a stall does not skip animations to their end. */
const longestFrame = 0.1;

export class Clock {
  /** Milliseconds since 1970. */
  now = Date.now();
  /** Brings `now` up to date before the next frame. */
  catchUp = () => {};
  /** Scales the speed of animations, but not of timers. */
  timeScale = 1;
  private timers = new Map<number, Timer>();
  private lastId = 0;
  private phases: Phase[] = [];

  /** Adds a step to every frame; steps run in the order in which they were added. */
  onFrame(phase: Phase) {
    this.phases.push(phase);
  }

  /** Calls back after `ms`. The timer is not tied to any node; the caller must cancel it. */
  after(ms: number, run: () => void): number {
    this.timers.set(++this.lastId, { due: this.now + ms, every: null, run });
    return this.lastId;
  }

  /** Waits in an async flow that belongs to no component. */
  wait(ms: number): Promise<void> {
    return new Promise((resolve) => this.after(ms, resolve));
  }

  every(ms: number, run: () => void): number {
    this.timers.set(++this.lastId, { due: this.now + ms, every: Math.max(ms, 1), run });
    return this.lastId;
  }

  /** Accepts a stale or missing handle. */
  cancel(handle: number | null | undefined) {
    if (handle != null) this.timers.delete(handle);
  }

  /** Runs the due timers in time order. Timers set by their callbacks wait for the next frame. */
  runTimers() {
    const { lastId } = this;
    for (;;) {
      let next: [number, Timer] | null = null;
      for (const entry of this.timers)
        if (entry[0] <= lastId && entry[1].due <= this.now && (!next || entry[1].due < next[1].due)) next = entry;
      if (!next) return;
      const [handle, timer] = next;
      // A repeating timer does not catch up on the time that a sleeping tab has missed.
      if (timer.every === null) this.timers.delete(handle);
      else timer.due = timer.due + timer.every > this.now ? timer.due + timer.every : this.now + timer.every;
      guard(timer.run);
    }
  }

  /** One frame: `ms` have passed since the last one. */
  step(ms: number) {
    this.now += ms;
    this.runTimers();
    const seconds = Math.min(ms / 1000, longestFrame) * this.timeScale;
    for (const phase of this.phases) {
      try {
        phase(seconds);
      } catch (error) {
        reportThrown(error);
      }
    }
  }
}

export const clock = new Clock();

/**
 * Ends an async flow without a fault, because what it waited for will not come: its view has closed, its request has
 * failed. Only `finally` blocks need to care.
 */
export class Ended extends Error {
  /** Tells the listeners to unhandled rejections that this is none to report. */
  readonly isExpected = true;
}

/** A node, as far as faults concern it. */
interface Place {
  hasFailed: boolean;
}

/** Errors thrown by callbacks are reported here; the calling frame, queue or event continues. */
export const faults = {
  report: (error: unknown): void => console.error(error),
};

export function reportThrown(error: unknown, where?: Place | null) {
  if (error instanceof Ended) return;
  if (where) where.hasFailed = true;
  faults.report(error);
}

/** Runs a callback, which may be async, and reports what it throws; `where` is the node that it belongs to. */
export function guard(run: () => unknown, where?: Place | null) {
  try {
    const result = run();
    if (result instanceof Promise) result.catch((error) => reportThrown(error, where));
  } catch (error) {
    reportThrown(error, where);
  }
}
