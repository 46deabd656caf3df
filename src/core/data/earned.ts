import { HttpServer } from "../net/HttpServer.ts";
import { mayHaveActed } from "./intake.ts";

/** How a reward was earned. */
export enum VideoRewardType {
  NONE = 0,
  VIDEO = 1,
  SHARE = 2,
}

/**
 * A reward that a video or a share has earned, until it is paid. `VideoButton` takes one: if the claim fails, the next
 * tap repeats it without another video, unless the server has paid and only its reply was lost.
 */
export class EarnedReward {
  private earnedBy?: VideoRewardType;
  private countBefore = 0;
  private hasLostReply = false;

  /**
   * `count` tells how many the server has paid, as far as the client knows. Only its growth matters, so it may also be
   * a flag, or what is left, negated; and it may begin anew each day.
   */
  constructor(private readonly count: () => number) {}

  /** To be called before each claim; `VideoButton` does. */
  earn(by: VideoRewardType) {
    this.earnedBy = by;
    this.countBefore = this.count();
    this.hasLostReply = false;
    HttpServer._ins.replied.on(this.compare);
  }

  /** To be called when the claim's reply has come. */
  done() {
    this.earnedBy = undefined;
    this.hasLostReply = false;
    HttpServer._ins.replied.off(this.compare);
  }

  /** To be called when a claim has failed: a share that the server refuses would keep being refused. */
  failed(code: number) {
    if (this.earnedBy === VideoRewardType.SHARE && !mayHaveActed(code)) this.done();
  }

  /** How it was earned, while it is still to be paid. */
  get by() {
    this.compare();
    return this.earnedBy;
  }

  /** Whether the server has paid, though the claim's reply never came. */
  get isReplyLost() {
    this.compare();
    return this.hasLostReply;
  }

  /** Also after each read, since midnight may take the count back before the next tap. */
  private compare = () => {
    if (!this.earnedBy || this.count() <= this.countBefore) return;
    this.done();
    this.hasLostReply = true;
  };
}
