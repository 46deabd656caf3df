import { guard } from "./clock.ts";

/** A list of listeners. A listener may add and remove listeners while it is called. */
export class Signal<Arguments extends unknown[] = []> {
  private listeners = new Set<(...args: Arguments) => void>();

  on(listener: (...args: Arguments) => void) {
    this.listeners.add(listener);
  }

  off(listener: (...args: Arguments) => void) {
    this.listeners.delete(listener);
  }

  emit(...args: Arguments) {
    for (const listener of [...this.listeners]) if (this.listeners.has(listener)) guard(() => listener(...args));
  }
}
