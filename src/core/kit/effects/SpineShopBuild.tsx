import { Component, clock, guard, lastTouch, Skeleton } from "#engine";

/** A shop's building stage, sweeping up, and hammering. */
export type Work = "shop_building" | "shop_saozhou" | "shop_chuizi";

/** The longest that a piece of work may take, in milliseconds. */
const longest = 5000;

/** How much faster the tools work for a player who taps meanwhile. */
const hurriedSpeed = 3;

/** Dust and tools at a place where something is built or cleaned up. The town waits for the end of each work. */
export class SpineShopBuild extends Component {
  private skeleton!: Skeleton;
  private done: (() => void) | null = null;
  private limit: number | null = null;
  private begun = 0;

  override render() {
    return <Skeleton ref={(skeleton) => (this.skeleton = skeleton)} src="spine/builds/work" />;
  }

  /** `done` is called exactly once, also when another animation replaces this one. */
  effectPlay(work: Work, done?: () => void) {
    this.finish();
    this.done = done ?? null;
    this.limit = clock.after(longest, this.finish);
    this.begun = clock.now;
    this.skeleton.timeScale = 1;
    this.skeleton.play(work, { onEnd: this.finish });
  }

  override update() {
    if (lastTouch.at > this.begun) this.skeleton.timeScale = hurriedSpeed;
  }

  private finish = () => {
    clock.cancel(this.limit);
    const { done } = this;
    this.done = null;
    if (done) guard(done);
  };

  override onDestroy() {
    this.finish();
  }
}
