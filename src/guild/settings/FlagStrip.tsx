/*
 * Lets the player pick a guild flag from an endless strip. Seven sprites stand for a window of the
 * ring; a step moves the end sprite to the other end of the list, sets the icon again so that
 * every slot has its picture, and slides the rest into place. Swipes, taps and arrows all go
 * through step, which ignores calls while a turn is running.
 */
import { Ground } from "#core/kit/index.ts";
import { Component, isTap, Mask, Node, Sprite, type Touch, tween, use } from "#engine";
import { GuildProxy } from "../guild.ts";
import { flagCount } from "../wireRules.ts";
import { StepArrow } from "./OptionRow.tsx";

/**
 * The mask reaches 302 to each side, so the centres of the outermost places lie well outside it.
 */
const slotPlaces = [-494, -332, -172, 0, 172, 332, 494];
const centre = 3;
const swipeDistance = 30;
/** How far the chosen flag's place reaches to each side. */
const chosenHalf = 92;
/**
 * Longer than the 0.3 seconds of the slide, so a turn has ended before the next may start.
 */
const stepSeconds = 0.4;
const scales = { side: 0.55, afterLeftStep: 0.67, afterRightStep: 0.75 };

/**
 * Adding flagCount first keeps small negative numbers in the ring: -1 becomes the last flag.
 */
const wrap = (icon: number) => (icon + flagCount) % flagCount;

/** A ring of the flags that is turned by swiping, or by a tap on the next one. The one in the middle is chosen. */
export class FlagStrip extends Component {
  private chosen = 0;
  /** By slot, from the left. */
  private flags: Sprite[] = [];
  private isMoving = false;

  override render() {
    // Moving from x 200 to 160 gives 40, which is over the limit, and steps by 1.
    const swipe = ({ x, start }: Touch) => {
      if (Math.abs(start.x - x) > swipeDistance) this.step(Math.sign(start.x - x));
    };
    return (
      <Node
        name="Flags"
        size={[620, 200]}
        touch={{ move: swipe, end: (touch) => (isTap(touch) ? this.turnTo(touch) : swipe(touch)) }}
      >
        <Ground src="image/kit/dialog_field" />
        <Sprite src="image/kit/row_orange" size={[184, 192]} />
        <Node size={[604, 200]} components={[use(Mask)]}>
          {slotPlaces.map((x, slot) => (
            <Sprite
              ref={(flag) => (this.flags[slot] = flag)}
              name={`icon${slot}`}
              x={x}
              scale={slot === centre ? scales.afterLeftStep : scales.side}
            />
          ))}
        </Node>
        <StepArrow side={-1} x={-276} onClick={() => this.step(-1)} />
        <StepArrow side={1} x={276} onClick={() => this.step(1)} />
      </Node>
    );
  }

  get icon() {
    return this.chosen;
  }
  set icon(icon: number) {
    this.chosen = wrap(icon);
    // With icon 0, slot 3 shows flag 0 and slot 4 flag 1.
    for (const [slot, flag] of this.flags.entries()) flag.src = GuildProxy.getGuildIcon(wrap(icon + slot - centre));
  }

  private turnTo(touch: Touch) {
    const { x } = this.node.toLocal(touch);
    // A tap turns by one flag however far out it lands.
    if (Math.abs(x) > chosenHalf) this.step(Math.sign(x));
  }

  /** 1 moves the flags to the left, so that the next one is chosen. */
  private step(by: number) {
    if (this.isMoving) return;
    this.isMoving = true;
    this.scheduleOnce(() => (this.isMoving = false), stepSeconds);
    const { flags } = this;
    const wrapped = (by > 0 ? flags.shift() : flags.pop())!;
    flags.splice(by > 0 ? flags.length : 0, 0, wrapped);
    // Must follow the reordering: each sliding sprite then gets the picture it already had, and
    // only the wrapped one changes.
    this.icon += by;
    const chosenScale = by > 0 ? scales.afterLeftStep : scales.afterRightStep;
    for (const [slot, { node }] of flags.entries()) {
      const x = slotPlaces[slot]!;
      // Jumps to its new end without a tween, or it would cross the whole strip.
      if (node === wrapped.node) node.x = x;
      else
        tween(node)
          .to(0.3, { x, scale: slot === centre ? chosenScale : scales.side }, "circOut")
          .start();
    }
  }
}
