/** In milliseconds, like all moments and durations on the server. */
export const minute = 60_000;
export const hour = 60 * minute;
export const dayLength = 24 * hour;

/** The game's time: the machine's, until a test or a developer moves it. */
export class Clock {
  /** How far the game is ahead of the machine, in milliseconds. */
  offset = 0;

  constructor(
    private machine: () => number,
    private onMove: () => void,
  ) {}

  /** Milliseconds since 1970. */
  get now() {
    return Math.floor(this.machine() + this.offset);
  }

  set(time: number) {
    this.step(time - this.now);
  }

  /** Everything that falls due in between has run when this returns. */
  step(ms: number) {
    // The offset is saved, so an invalid date would break every later start.
    const year = new Date(this.now + ms).getFullYear();
    if (!(year >= 2000 && year < 3000)) throw new RangeError("The clock knows the years 2000 to 2999 only.");
    this.offset += ms;
    this.onMove();
  }
}

/** The client's count-downs tick on their own beat, so it may offer something up to a second early. */
export const tickTolerance = 1000;
/** The same for seconds that are left. */
export const isOver = (seconds: number) => 1000 * seconds <= tickTolerance;

/** The local calendar day as a number; days of 23 or 25 hours count as one. */
export function dayOf(time: number): number {
  const date = new Date(time);
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / dayLength;
}

/** A timestamp as replies carry it: whole seconds since 1970. */
export const unixTime = (time: number) => Math.floor(time / 1000);

/** What a count-down shows: whole seconds until `end`, never below 0. */
export const secondsTo = (end: number, now: number) => Math.max(0, Math.ceil((end - now) / 1000));
