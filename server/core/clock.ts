/** In milliseconds, like all moments and durations on the server. */
export const minute = 60_000;
export const hour = 60 * minute;
export const dayLength = 24 * hour;

/**
 * The game's time: the machine's, until a test or a developer moves it. It never goes back, since the world would stand
 * still until it has caught up with itself.
 */
export class Clock {
  /** How far a test or a developer has moved the game ahead of the machine, in milliseconds. */
  offset = 0;
  /** How far the game is ahead because the machine's date was put back. */
  private lead = 0;
  private read = { machine: Number.NEGATIVE_INFINITY, now: 0 };

  constructor(
    private machine: () => number,
    private onMove: () => void,
  ) {}

  /** Milliseconds since 1970. */
  get now() {
    const machine = this.machine();
    const passed = machine - this.read.machine;
    // The date was changed, or nobody has looked for a while. A lead is lost again as soon as time allows it.
    if (passed < 0 || passed > minute) this.lead = Math.max(0, this.read.now - Math.floor(machine + this.offset));
    this.read = { machine, now: Math.floor(machine + this.offset + this.lead) };
    return this.read.now;
  }

  /** Goes on from a moment that the game has reached before. */
  resume(offset: number, reached: number) {
    this.offset = offset;
    this.read = { machine: Number.NEGATIVE_INFINITY, now: reached };
  }

  set(time: number) {
    this.step(time - this.now);
  }

  /** Everything that falls due in between has run when this returns. */
  step(ms: number) {
    if (ms < 0)
      throw new RangeError(`It is ${new Date(this.now).toLocaleString()} in the game, which never goes back.`);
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
