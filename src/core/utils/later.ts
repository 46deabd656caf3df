import { type Component, clock } from "#engine";

const pollSeconds = 0.1;

/**
 * Calls back once after `ms` of real time, background time included; returns a function that cancels it. With an owner
 * it waits while the owner is hidden, and ends when the owner is destroyed.
 */
export function later(ms: number, callback: () => void, owner?: Component): () => void {
  if (!owner) {
    const timer = clock.after(ms, callback);
    return () => clock.cancel(timer);
  }
  const due = clock.now + ms;
  const poll = () => {
    if (clock.now < due) return;
    owner.unschedule(poll);
    callback();
  };
  owner.schedule(poll, pollSeconds);
  return () => owner.unschedule(poll);
}
