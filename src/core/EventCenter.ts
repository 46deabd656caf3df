import { guard } from "#engine";
import type { EventConst } from "./tables/EventConst.ts";

/** What somebody does on events, by their names: `{ [EventConst.RefreshCoins]: this.showCoins }`. */
export type Handlers = { [name in EventConst]?: (argument: never) => void };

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

  static onEvents(handlers: Handlers, target: object) {
    for (const [name, handler] of Object.entries(handlers)) EventCenter.onEvent(name as EventConst, handler, target);
  }

  static offEvents(handlers: Handlers, target: object) {
    for (const [name, handler] of Object.entries(handlers)) EventCenter.offEvent(name as EventConst, handler, target);
  }

  static dispatchEvent(name: EventConst, argument?: unknown) {
    const listeners = EventCenter.events.get(name);
    if (!listeners) {
      console.warn(`未注册事件:${name}`);
      return;
    }
    const tell = ({ callback, target }: Listener) => guard(() => callback.call(target, argument as never));
    const told = [...listeners];
    for (const listener of told) if (listeners.includes(listener)) tell(listener);
    // Who left and is back, as a view that opens anew, would otherwise be told for ever.
    const isNew = ({ callback, target }: Listener) =>
      !told.some((other) => other.callback === callback && other.target === target);
    for (let next: Listener | undefined; (next = listeners.find(isNew)); ) {
      told.push(next);
      tell(next);
    }
  }
}
