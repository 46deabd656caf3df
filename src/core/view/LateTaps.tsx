import { clock, covers, distance, fill, lastTouch, Node, type Vec2 } from "#engine";

/** How far from the first tap, in design units. */
const range = 40;
/** In milliseconds after a view's effect. The second one of a double tap would come by then. */
const second = 300;
/** Quick taps, with no more than `pause` between them, go on until the player has seen what has changed. */
const [quick, pause] = [1000, 400];

/** Takes the taps that follow too soon on the one that has opened or closed a view: they were meant for what lay there. */
export class LateTaps {
  readonly node = <Node name="lateTapBlock" margins={fill} touch={{ hit: (place, at) => this.isLate(place, at) }} />;
  private tap = lastTouch;
  private changedAt = Number.NEGATIVE_INFINITY;

  /**
   * Call this when a view has entered or left, with the tap that led to it. Only what lay under that tap has changed for
   * the finger: notices, which come and go during quick taps, cover nothing.
   */
  expect(view: Node, tap: typeof lastTouch) {
    if (!covers(view, tap)) return;
    this.tap = tap;
    this.changedAt = clock.now;
  }

  private isLate(place: Vec2, at: number) {
    const isQuick = at - lastTouch.at < pause;
    return at - this.changedAt < (isQuick ? quick : second) && distance(place, this.tap) < range;
  }
}
