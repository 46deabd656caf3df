import { guard } from "./time/clock.ts";

/** A list of listeners. A listener may add and remove listeners while it is called. */
export class Signal<Arguments extends unknown[] = []> {
  /** Created for the first listener: every node has signals, and few have listeners. */
  private listeners: Set<(...args: Arguments) => void> | null = null;

  on(listener: (...args: Arguments) => void) {
    this.listeners ??= new Set();
    this.listeners.add(listener);
  }

  off(listener: (...args: Arguments) => void) {
    this.listeners?.delete(listener);
  }

  emit(...args: Arguments) {
    const { listeners } = this;
    if (!listeners?.size) return;
    for (const listener of [...listeners]) if (listeners.has(listener)) guard(() => listener(...args));
  }
}
