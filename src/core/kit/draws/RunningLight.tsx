import { Component, type Easing, Node, Sprite, stopTweens, tween, type Vec2 } from "#engine";
import { Glow } from "../effects/Glow.tsx";
import { Bulbs } from "./Bulbs.tsx";
import { DrawSounds } from "./drawSounds.ts";

/** Places around a square with `steps` gaps on each side, clockwise from the upper left corner. */
function aroundSquare(steps: number, half: number): Vec2[] {
  const top = Array.from({ length: steps }, (_, step) => ((2 * step) / steps - 1) * half);
  return [
    ...top.map((x) => ({ x, y: half })),
    ...top.map((y) => ({ x: half, y: -y })),
    ...top.map((x) => ({ x: -x, y: -half })),
    ...top.map((y) => ({ x: -half, y })),
  ];
}

const places = aroundSquare(3, 198);

/**
 * Twelve slots around a square of 620, with a light that runs along them and stops on the prize: `<RunningLight
 * slots={prizes.map(PrizeSlot)} />`, then `stopAt(index, done)`. Children are placed in the middle, on 250 by 250. When
 * it leaves the screen it stops without calling back.
 */
export class RunningLight extends Component {
  /** The run: its length, its whole rounds, its curve, and the seconds on the prize before the callback. */
  seconds = 3;
  rounds = 5;
  easing: Easing = "circInOut";
  pause = 0;
  sounds = new DrawSounds();
  /** The slot that the light is on; the next run starts there. */
  lit = 0;
  /** True from the start of a run until its callback. */
  isTurning = false;
  private cells!: Node;
  private frame!: Node;
  private bulbs!: Bulbs;

  override render() {
    return (
      <Sprite name="RunningLight" src="image/kit/lights_board" size={[620, 628]}>
        <Glow side={300} y={4} opacity={130} />
        <Bulbs ref={(bulbs) => (this.bulbs = bulbs)} places={aroundSquare(9, 287).filter((_, at) => at % 9)} y={4} />
        <Node ref={(node) => (this.cells = node)} y={4}>
          {places.map((place, index) => (
            <Sprite name={`Slot${index}`} src="image/kit/lights_cell" {...place}>
              <Sprite name="Lit" src="image/kit/lights_cell_lit" opacity={0} />
            </Sprite>
          ))}
        </Node>
        <Node y={4}>
          <Sprite ref={({ node }) => (this.frame = node)} src="image/kit/lights_frame" active={false} />
        </Node>
      </Sprite>
    );
  }

  /** What the slots show, each up to 112 by 117. */
  set slots(slots: Node[]) {
    for (const [index, cell] of this.cells.children.entries()) {
      cell.children[1]?.destroy();
      if (slots[index]) cell.add(slots[index]);
    }
  }

  /** Runs to a slot and calls back. Without such a slot it calls back at once. */
  stopAt(index: number, done: () => void) {
    this.stop();
    if (!places[index]) return done();
    this.isTurning = true;
    this.bulbs.hurry(true);
    this.light(this.lit);
    const run = { at: this.lit };
    const step = () => {
      const slot = Math.round(run.at) % places.length;
      if (slot === this.lit) return;
      this.light(slot);
      this.sounds.tick();
    };
    tween(run, this.cells)
      .to(this.seconds, { at: this.rounds * places.length + index }, this.easing, step)
      .call(() => {
        tween(this.frame).to(0.12, { scale: 1.2 }).to(0.2, { scale: 1 }).repeat(3).start();
        this.sounds.end();
      })
      .delay(this.pause)
      .call(() => {
        this.rest();
        done();
      })
      .start();
  }

  /** Stops where it is. */
  stop() {
    stopTweens(this.cells);
    this.rest();
  }

  override onDisable() {
    this.stop();
  }

  private rest() {
    this.isTurning = false;
    this.bulbs.hurry(false);
  }

  /** The slot that the light leaves fades slowly, which draws a tail. */
  private light(slot: number) {
    const [old, now] = [this.lit, slot].map((index) => this.cells.children[index]!.children[0]!) as [Node, Node];
    stopTweens(old);
    tween(old).to(0.25, { opacity: 0 }).start();
    stopTweens(now);
    now.opacity = 255;
    this.lit = slot;
    Object.assign(this.frame, { active: true, position: places[slot] });
  }
}
