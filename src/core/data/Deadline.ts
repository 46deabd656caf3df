import { type Component, clock } from "#engine";
import { arrivalOf } from "../net/arrival.ts";
import { type Attempt, Retry } from "../net/Retry.ts";
import { unasked } from "../net/unasked.ts";
import { later } from "../utils/later.ts";

export interface DeadlineOptions {
  /** The callbacks wait while this component is hidden, and end with it. A model's deadline has no owner. */
  owner?: Component;
  /** Called once when the time has run out. */
  onEnd?: () => void;
  /** Asks the server for the new state when the time has run out, until it succeeds; see `fetching`. */
  reread?: Attempt;
}

/** The seconds left now, given that `seconds` were left when `reply` (or an object in it) arrived. */
export const secondsLeft = (seconds: number, reply: object) => new Deadline().set(seconds, reply).left;

/**
 * A count-down. It keeps the moment of its end, so it is right however late it is read:
 *
 *     private restock = new Deadline({ owner: this, reread: fetching(ServerMsg.x_show, {}, (reply) => this.show(reply)) });
 *     this.restock.set(reply.remain, reply);
 *     <TimeLabel deadline={this.restock} />
 */
export class Deadline {
  private endsAt = 0;
  private cancelEnd?: () => void;
  private readonly retry?: Retry;

  constructor(private readonly options: DeadlineOptions = {}) {
    if (options.reread) this.retry = new Retry(options.reread, options.owner);
  }

  /** Whole seconds, rounded up. */
  get left() {
    return Math.max(0, Math.ceil((this.endsAt - clock.now) / 1000));
  }

  get isOver() {
    return this.left === 0;
  }

  /**
   * Starts anew, counted from the arrival of `reply` (or of any object in a reply), otherwise from now. With 0 seconds
   * nothing runs and nothing is called, so a re-read that returns 0 cannot loop.
   */
  set(seconds: number, reply?: object): this {
    this.stop();
    if (!(seconds > 0)) return this;
    this.endsAt = (arrivalOf(reply)?.at ?? clock.now) + seconds * 1000;
    const { owner, onEnd } = this.options;
    const end = () =>
      unasked(() => {
        this.retry?.start();
        onEnd?.();
      });
    if (onEnd || this.retry) this.cancelEnd = later(this.endsAt - clock.now, end, owner);
    return this;
  }

  /** Ends it without a callback or a further re-read. */
  stop() {
    this.endsAt = 0;
    this.cancelEnd?.();
    this.retry?.stop();
  }
}
