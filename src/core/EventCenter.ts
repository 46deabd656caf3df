import { guard } from "#engine";
import type { EventConst } from "./tables/EventConst.ts";

interface Listener {
  callback: (argument: never) => void;
  target: object;
}

/**
 * Tells the parts of the client that something has changed. A listener is known by its callback and its target; one
 * that joins while an event is being told hears it too, one that leaves does not.
 */
export class EventCenter {
  static readonly events = new Map<string, Listener[]>();

  static onEvent(name: EventConst, callback: (argument: never) => void, target: object) {
    const listeners = EventCenter.events.get(name);
    if (listeners) listeners.push({ callback, target });
    else EventCenter.events.set(name, [{ callback, target }]);
  }

  /** Removes one registration, or without a callback all of the name. */
  static offEvent(name: EventConst, callback?: (argument: never) => void, target?: object) {
    const listeners = EventCenter.events.get(name);
    if (!listeners) return;
    if (!callback) EventCenter.events.delete(name);
    const index = listeners.findIndex((listener) => listener.callback === callback && listener.target === target);
    if (index >= 0) listeners.splice(index, 1);
  }

  static dispatchEvent(name: EventConst, argument?: unknown) {
    const listeners = EventCenter.events.get(name);
    if (!listeners) {
      console.warn(`未注册事件:${name}`);
      return;
    }
    const told = new Set<Listener>();
    for (let next: Listener | undefined; (next = listeners.find((listener) => !told.has(listener))); ) {
      const { callback, target } = next;
      told.add(next);
      guard(() => callback.call(target, argument as never));
    }
  }
}
