import type { Component } from "#engine";

const pause = 1 / 60;

/** Handles the first push of a burst at once, and the last of the others after a pause. */
export class PushGate<Push> {
  private isOpen = true;
  private waiting: Push | null = null;

  constructor(
    private owner: Component,
    private handle: (push: Push) => unknown,
  ) {}

  take(push: Push) {
    if (!this.isOpen) {
      this.waiting = push;
      return;
    }
    this.isOpen = false;
    this.owner.scheduleOnce(() => this.reopen(), pause);
    this.handle(push);
  }

  private reopen() {
    const { waiting } = this;
    this.isOpen = true;
    this.waiting = null;
    if (waiting !== null) this.take(waiting);
  }
}
