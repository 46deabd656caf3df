import { guard } from "#engine";

type Call = (clock: TimerClock, finished: boolean) => void;

interface Owner {
  onComplete?: Call | null;
  onUpdate?: ((clock: TimerClock) => void) | null;
}

/**
 * A named count-down. Listeners register under an owner object, and stay until the clock is removed. The end is noticed
 * at the next step, and time beyond the end of a cycle is dropped.
 */
export class TimerClock {
  running = false;
  /** One cycle, in milliseconds. */
  totalTime = 0;
  /** 0 or less repeats the cycle for ever. */
  repeatCount = 1;
  currentCount = 1;
  speedFactor = 1;
  private passed = 0;
  private updateDelay: number;
  private currentUpdateDelay = 0;
  private passedUpdateTime = 0;
  private owners = new Map<object, Owner>();

  constructor(
    readonly id: string,
    /** Called when the last cycle has ended. */
    private finished: () => void,
    updateDelay = 1000,
  ) {
    this.updateDelay = updateDelay > 0 ? updateDelay : 1000;
  }

  get passedTime() {
    return this.passed;
  }
  set passedTime(ms: number) {
    this.passed = Math.min(ms, this.totalTime);
  }

  get leftTime() {
    return this.totalTime - this.passed;
  }

  get progress() {
    return this.passed ? this.passed / this.totalTime : 0;
  }

  /** Both get the clock: `onUpdate` at once and at every step, `onComplete` at the end of every cycle. */
  registCallBack(owner: object, onComplete?: Call | null, onUpdate?: Owner["onUpdate"]) {
    this.owners.set(owner, { onComplete, onUpdate });
    if (onUpdate) guard(() => onUpdate.call(owner, this));
    if (onComplete && this.progress === 1) guard(() => onComplete.call(owner, this, true));
  }

  /** Runs from `seconds` before the end of a cycle that is `total` long; without a total that is the whole cycle. */
  start(seconds: number, repeatCount = 1, total = -1, speedFactor = 1) {
    if (this.running) this.stop();
    const length = total > 0 ? total : seconds;
    this.totalTime = 1000 * length;
    this.passedTime = 1000 * (length - seconds);
    this.speedFactor = speedFactor;
    this.repeatCount = repeatCount;
    this.currentCount = 1;
    this.currentUpdateDelay = Math.min(this.updateDelay, this.totalTime);
    this.running = this.totalTime > 0;
    if (!this.running) this.complete(true);
  }

  pause() {
    this.running = false;
  }

  resume() {
    this.running = this.leftTime > 0;
  }

  /** Stops and rewinds. */
  stop() {
    this.running = false;
    this.passedUpdateTime = 0;
    this.passedTime = 0;
    this.currentCount = 1;
  }

  update(ms: number) {
    if (!this.running) return;
    this.passedTime += ms * this.speedFactor;
    this.passedUpdateTime += ms * this.speedFactor;
    while (this.running && this.passedUpdateTime > this.currentUpdateDelay) {
      this.passedUpdateTime -= this.currentUpdateDelay;
      this.tell(({ onUpdate }, owner) => onUpdate?.call(owner, this));
      // An owner may have stopped the clock, or started it anew.
      if (this.running && this.passed >= this.totalTime) this.endCycle();
    }
  }

  private endCycle() {
    this.currentCount++;
    const isOver = this.repeatCount > 0 && this.currentCount > this.repeatCount;
    this.running = !isOver;
    this.passedTime = isOver ? this.totalTime : 0;
    this.complete(isOver);
    if (isOver) this.finished();
  }

  private complete(isOver: boolean) {
    this.tell(({ onComplete }, owner) => onComplete?.call(owner, this, isOver));
  }

  private tell(call: (entry: Owner, owner: object) => void) {
    for (const [owner, entry] of [...this.owners]) {
      if (this.owners.get(owner) === entry) guard(() => call(entry, owner));
    }
  }
}
