/*
 * Shows the player's figure and moves it over a board one cell at a time. The caller drives it:
 * `walk` takes one step and reports through `arrived`, and `wait` returns it to idling. The idle
 * animation also marks the figure as free to answer a tap. Dust is optional and moves along once
 * `setSmokeNode` has provided it.
 */
import { Button, Component, type Label, Node, Skeleton, stopTweens, tween, use, type Vec2 } from "#engine";
import { EventCenter } from "../../EventCenter.ts";
import { SoundManager } from "../../sound/SoundManager.ts";
import { SoundType } from "../../sound/SoundType.ts";
import { LoginData } from "../../state/LoginData.ts";
import { EventConst } from "../../tables/EventConst.ts";
import { Caption, colours } from "../index.ts";
import type { SmokeNode } from "./SmokeNode.tsx";

const figures = ["spine/dice/Quellby_role02", "spine/dice/Quellby_role01"];
/** Steps are played in this fraction of their animation's length. */
const haste = 0.8;

/**
 * The skeleton runs at 1 / 0.8 = 1.25 times its speed, so a run of 0.2 seconds ends after 0.16,
 * together with the movement.
 */
const gaits = {
  run: { seconds: 0.2 * haste, sound: SoundType.role },
  jump: { seconds: 0.7 * haste, sound: SoundType.special_piece },
};

/** The player's figure on a board. */
export class DiceRoleItem extends Component {
  private spine!: Skeleton;
  private nameLabel!: Label;
  private smoke: SmokeNode | null = null;
  private foot: 1 | 2 = 1;

  override render() {
    return (
      <Node name="RoleItem">
        <Skeleton name="Spine" ref={(spine) => (this.spine = spine)} timeScale={1 / haste} />
        <Node
          name="Body"
          size={[90, 150]}
          y={80}
          components={[use(Button, { onClick: () => this.hop(), swallow: false })]}
        />
        <Caption
          ref={(label) => (this.nameLabel = label)}
          y={182}
          fontSize={28}
          outlineColor={colours.pillEdge}
          outlineWidth={4}
        />
      </Node>
    );
  }

  /**
   * The methods are not bound here, so `this` is passed along on registering. Keeping the object
   * in a field lets `offEvents` receive the same one.
   */
  private handlers = { [EventConst.RefreshRoleGender]: this.dress, [EventConst.onChangeName]: this.dress };

  override onEnable() {
    EventCenter.onEvents(this.handlers, this);
    this.dress();
  }

  override onDisable() {
    EventCenter.offEvents(this.handlers, this);
    stopTweens(this.node);
  }

  setSmokeNode(smoke: SmokeNode) {
    this.smoke = smoke;
  }

  /** Moves to a neighbouring cell in one step or leap; the cell dips under the figure. */
  walk(to: Vec2, cell: Node, leaps: boolean, arrived: () => void) {
    const { node, spine, smoke } = this;
    // Picks the animation: 2 for a higher cell, 3 for a lower or level one.
    const way = node.y < to.y ? 2 : 3;
    const side = node.x < to.x ? -1 : 1;
    // The feet alternate only while the figure keeps its direction, so this must run before
    // `scaleX` changes. From a `scaleX` of 1, two steps up to the right play `run2_1`, then
    // `run2_2`.
    if (spine.node.scaleX === side) this.foot = this.foot === 1 ? 2 : 1;
    spine.node.scaleX = side;
    const gait = leaps ? "jump" : "run";
    const { seconds, sound } = gaits[gait];
    // A step sounds where the foot comes down; the leap's sound has its own landing.
    const play = () => SoundManager._ins.playEffect(sound);
    if (leaps) play();
    spine.play(`${gait}${way}_${this.foot}`);
    if (leaps) smoke?.stopSmoke();
    else smoke?.startSmoke();
    // The dust gets the same target and time as the figure, so both nodes must share one
    // coordinate space.
    if (smoke) tween<Node>(smoke.node).to(seconds, to).start();
    // `arrived` comes last, so it can start the next step after this one's press and sound.
    tween<Node>(node)
      .to(seconds, to)
      .call(() => press(cell))
      .call(() => leaps || play())
      .call(arrived)
      .start();
  }

  wait() {
    this.spine.play("idle", { loop: true });
    this.smoke?.stopSmoke();
  }

  /** Answers a tap, unless it is on its way. */
  private hop() {
    if (this.spine.animation === "idle") this.spine.play("jump3_1", { onEnd: () => this.wait() });
  }

  private dress() {
    this.spine.src = figures[LoginData.gender === 0 ? 0 : 1]!;
    this.nameLabel.string = LoginData.name;
    this.wait();
  }
}

function press(cell: Node) {
  // A cell stepped on again drops its unfinished dip; the new one still ends at a `scaleY` of 1.
  stopTweens(cell);
  tween(cell).to(0.1, { scaleY: 0.9 }, "sineIn").to(0.1, { scaleY: 1 }, "sineOut").start();
  const mark = cell.find("step");
  if (mark?.active) tween(mark).to(0.2, { scale: 0 }, "sineIn").start();
}
