import type { Component } from "#engine";
import { later } from "../utils/later.ts";
import { HttpServer } from "./HttpServer.ts";
import { unasked } from "./unasked.ts";
import type { Params, Path, Reply } from "./wire.ts";

/** Sends a request and calls `ended` once: with false if it should be tried again. */
export type Attempt = (ended: (isDone: boolean) => void) => void;

const firstPause = 5000;
const longestPause = 5 * 60_000;

/** The usual attempt: a GET whose reply goes to `onReply`. */
export function fetching<P extends Path>(path: P, params: Params<P>, onReply: (reply: Reply<P>) => void): Attempt {
  return (ended) => {
    const success = (reply: Reply<P>) => {
      ended(true);
      onReply(reply);
    };
    HttpServer._ins.getReq(path, params, success, () => ended(false));
  };
}

/** Repeats an attempt until it succeeds, with a growing pause and one request in flight. Ends with its owner, if any. */
export class Retry {
  private isInFlight = false;
  private isWanted = false;
  private pause = firstPause;
  private cancelPause?: () => void;

  constructor(
    private readonly attempt: Attempt,
    private readonly owner?: Component,
  ) {}

  /** Tries now, unless a request is in flight already. */
  start() {
    this.cancelPause?.();
    this.isWanted = true;
    if (this.isInFlight) return;
    this.isInFlight = true;
    this.attempt((isDone) => {
      this.isInFlight = false;
      if (isDone) this.stop();
      else if (this.isWanted) this.tryLater();
    });
  }

  /** No further attempt follows; a request in flight still gets its reply. */
  stop() {
    this.cancelPause?.();
    this.isWanted = false;
    this.pause = firstPause;
  }

  private tryLater() {
    this.cancelPause = later(this.pause, () => unasked(() => this.start()), this.owner);
    this.pause = Math.min(this.pause * 2, longestPause);
  }
}
