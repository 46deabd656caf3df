import { Component, guard } from "#engine";
import type { EventName, Payload, PlainEvent } from "./declared.ts";

/** Callbacks by event: `{ [EventConst.RefreshCoins]: this.showCoins }`. */
export type Handlers = { [Name in EventName]?: (payload: Payload<Name>) => void };

type Callback = (payload: never) => void;

interface Listener {
  callback: Callback;
  target: object;
}

/**
 * The client's event bus; payloads are declared in `Events`. A listener is identified by its callback and its target.
 * One that is added during a dispatch is called too, one that is removed is not.
 */
export class EventCenter {
  static readonly events = new Map<string, Listener[]>();

  static onEvent<Name extends EventName>(name: Name, callback: NoInfer<Handlers[Name] & {}>, target: object) {
    add(name, callback, target);
  }

  /** Removes one registration, or without a callback all of the name. */
  static offEvent(name: EventName, callback?: Callback, target?: object) {
    const listeners = EventCenter.events.get(name);
    if (!listeners) return;
    if (!callback) EventCenter.events.delete(name);
    const index = listeners.findIndex((listener) => listener.callback === callback && listener.target === target);
    if (index >= 0) listeners.splice(index, 1);
  }

  static onEvents(handlers: Handlers, target: object) {
    for (const [name, handler] of Object.entries(handlers)) add(name, handler, target);
  }

  static offEvents(handlers: Handlers, target: object) {
    for (const [name, handler] of Object.entries(handlers)) EventCenter.offEvent(name as EventName, handler, target);
  }

  static dispatchEvent(name: PlainEvent): void;
  static dispatchEvent<Name extends EventName>(name: Name, payload: Payload<Name>): void;
  static dispatchEvent(name: EventName, payload?: unknown) {
    const listeners = EventCenter.events.get(name);
    if (!listeners) {
      console.warn(`未注册事件:${name}`);
      return;
    }
    const call = ({ callback, target }: Listener) =>
      guard(() => callback.call(target, payload as never), target instanceof Component ? target.node : null);
    const called = [...listeners];
    for (const listener of called) if (listeners.includes(listener)) call(listener);
    // A listener that removes and adds itself again, as a reopening view does, must not be called in an endless loop.
    const isNew = ({ callback, target }: Listener) =>
      !called.some((other) => other.callback === callback && other.target === target);
    for (let next: Listener | undefined; (next = listeners.find(isNew)); ) {
      called.push(next);
      call(next);
    }
  }
}

function add(name: string, callback: Callback, target: object) {
  const listeners = EventCenter.events.get(name);
  if (listeners) listeners.push({ callback, target });
  else EventCenter.events.set(name, [{ callback, target }]);
}
