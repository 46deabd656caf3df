import { Button, Component, type Easing, Node, Sprite, stopTweens, tween, use } from "#engine";
import { hold } from "../locks/hold.ts";
import { Bulbs } from "./Bulbs.tsx";
import { DrawSounds } from "./drawSounds.ts";

/** The pointer's moves during a landing. */
export type Swings = [seconds: number, angle: number][];

const rattle = [50, 30, 50, 30, 40, 20, 40, 20, 30, 20, 30, 20, 25, 15, 25, 15, 20, 10, 20, 10, 5, 10, 5, 0];
const tints = [0xfff6dc, 0xffc466, 0xfff6dc, 0xff9d8a, 0xfff6dc, 0x8fd8fb, 0xfff6dc, 0xa9e583];
/** How many degrees a wheel that overshoots goes too far. */
const overshoot = 30;

const onCircle = (radius: number, degrees: number) => ({
  x: radius * Math.sin((degrees * Math.PI) / 180),
  y: radius * Math.cos((degrees * Math.PI) / 180),
});

/** The places of the lamps on "image/kit/wheel_rim". */
export const rimBulbs = Array.from({ length: 20 }, (_, index) => onCircle(288, index * 18 + 9));

/**
 * A prize wheel of 640 by 760: `<PrizeWheel slots={prizes.map(PrizeSlot)} />`, then `stopAt(index, done)`. Slots run
 * clockwise from the pointer; children are placed on the hub. A wheel that leaves the screen stops without calling
 * back, so take the reply's totals before it spins.
 */
export class PrizeWheel extends Component {
  /** The landing spin: its duration, whole turns and easing. */
  seconds = 2.6;
  turns = 10;
  easing: Easing = "quintOut";
  swings: Swings = rattle.map((angle) => [2.2 / rattle.length, -angle]);
  /** The share of a slot, around its middle, in which the wheel may stop. */
  jitter = 0;
  /** The chance that it goes too far and rolls back. */
  overshootChance = 0.1;
  sounds = new DrawSounds();
  /** A tap on the hub, which looks like a button: does what the view's spin button does. */
  onHub: () => void = () => {};
  /** True while the wheel spins. */
  isTurning = false;
  disc!: Node;
  private pointer!: Node;
  private sectors!: Node;
  private holders!: Node;
  private light!: Sprite;
  private bulbs!: Bulbs;
  private passed = 0;

  override render() {
    return (
      <Node name="PrizeWheel" size={[640, 760]} anchor={[0.5, 0.54]}>
        <Sprite src="image/kit/wheel_stand" y={-325} />
        <Node name="wheel" ref={(node) => (this.disc = node)}>
          <Node ref={(node) => (this.sectors = node)} />
          <Sprite
            ref={(light) => (this.light = light)}
            src="image/kit/wheel_light"
            size={[540, 540]}
            fillType="radial"
            active={false}
          />
          <Node ref={(node) => (this.holders = node)} />
        </Node>
        <Sprite src="image/kit/wheel_rim" />
        <Bulbs ref={(bulbs) => (this.bulbs = bulbs)} places={rimBulbs} />
        <Sprite
          name="Hub"
          src="image/kit/wheel_hub"
          components={[use(Button, { onClick: () => this.onHub(), sound: null })]}
        />
        <Node name="point" ref={(node) => (this.pointer = node)} y={306}>
          <Sprite src="image/kit/wheel_pointer" y={-18} />
        </Node>
      </Node>
    );
  }

  get slots() {
    return this.holders.children.map((holder) => holder.children[0]!);
  }
  /** What the slots show, each about 100 by 110; their number divides the wheel. */
  set slots(slots: Node[]) {
    const { sectors, holders } = this;
    const share = 1 / slots.length;
    sectors.removeChildren();
    holders.removeChildren();
    for (const [index, slot] of slots.entries()) {
      const fill = { fillType: "radial", fillStart: 1 - (index + 1) * share, fillRange: share } as const;
      sectors.add(
        <Sprite src="image/kit/wheel_disc" size={[540, 540]} color={tints[index % tints.length]} {...fill} />,
      );
      sectors.add(<Sprite src="image/kit/wheel_spoke" anchor={[0.5, 0]} angle={-360 * share * index} order={1} />);
      const middle = 360 * share * (index + 0.5);
      holders.add(
        <Node name={`Slot${index}`} {...onCircle(188, middle)} angle={-middle} scale={Math.min(1, share * 10)}>
          {slot}
        </Node>,
      );
    }
  }

  /** Turns without a goal while the request is under way, until `stopAt` or `stop`. */
  spin() {
    this.begin();
    const { disc, pointer } = this;
    const turn = tween(disc).by(0.3, { angle: 360 }).repeat();
    tween(disc).by(0.45, { angle: 360 }, "quartIn").together(turn).start();
    const swing = tween(pointer).to(0.24, { angle: -20 }).to(0.06, { angle: 0 }).repeat();
    tween(pointer).to(0.39, { angle: -20 }, "quartIn").to(0.06, { angle: 0 }).together(swing).start();
  }

  /** Lands on a slot, lights it and calls back. Without such a slot it stops and calls back at once. */
  stopAt(index: number, done: () => void) {
    const count = this.holders.children.length;
    if (!this.holders.children[index]) {
      this.stop();
      return done();
    }
    this.begin();
    const angle = this.turns * 360 + ((index + 0.5 + (Math.random() - 0.5) * this.jitter) * 360) / count;
    const isOver = Math.random() < this.overshootChance;
    const landing = tween(this.disc).to(this.seconds, { angle: angle + (isOver ? overshoot : 0) }, this.easing);
    if (isOver) {
      landing.call(() => this.swing([10, 5, 10, 5, 0].map((to) => [0.2, to]))).to(1.2, { angle }, "quadInOut");
    }
    landing.call(() => this.land(index, done)).start();
    this.swing(this.swings);
  }

  /** Lands on a slot. Resolves when the wheel stands, and at once when it leaves the screen: the prize is won anyway. */
  async landOn(index: number) {
    if (this.node.activeInTree) await new Promise<void>((stands) => this.stopAt(index, hold(this, stands)));
  }

  /** Stops where it is, with no slot lit: for a request that has failed. */
  stop() {
    for (const node of [this.disc, this.pointer, this.light.node]) stopTweens(node);
    this.pointer.angle = 0;
    this.light.node.active = false;
    this.isTurning = false;
    this.bulbs.hurry(false);
  }

  override onDisable() {
    this.stop();
  }

  override update() {
    if (!this.isTurning) return;
    const passed = Math.floor((this.disc.angle / 360) * this.holders.children.length);
    if (passed !== this.passed) this.sounds.tick();
    this.passed = passed;
  }

  private begin() {
    this.stop();
    this.disc.angle %= 360;
    this.isTurning = true;
    this.bulbs.hurry(true);
  }

  private swing(swings: Swings) {
    stopTweens(this.pointer);
    const moves = tween(this.pointer);
    for (const [seconds, angle] of swings) moves.to(seconds, { angle });
    moves.start();
  }

  private land(index: number, done: () => void) {
    this.stop();
    const { light } = this;
    const share = 1 / this.holders.children.length;
    Object.assign(light, { fillStart: 1 - (index + 1) * share, fillRange: share });
    Object.assign(light.node, { active: true, opacity: 0 });
    const blink = tween(light.node).to(0.3, { opacity: 255 }).to(0.3, { opacity: 100 }).repeat(3);
    tween(light.node).together(blink).to(0.3, { opacity: 255 }).start();
    tween(this.slots[index]!).to(0.15, { scale: 1.3 }, "quadOut").to(0.35, { scale: 1 }, "backOut").start();
    this.sounds.end();
    done();
  }
}
