import { Component, type Node, ProgressBar, Sprite, stopTweens, tween, use } from "#engine";
import { SoundManager } from "../../sound/SoundManager.ts";
import { SoundType } from "../../sound/SoundType.ts";
import type { TextKey } from "../../tables/TextKey.ts";
import { colours } from "../../utils/colours.ts";
import { BaseList } from "../../view/BaseList.tsx";
import { sparkle } from "../flights/sparkle.tsx";
import { coverTouches } from "../locks/coverTouches.tsx";
import type { Release } from "../locks/hold.ts";
import { Fit } from "../panels/Fit.ts";
import { listRow } from "../panels/listRow.tsx";
import { Caption } from "../values/labels.tsx";
import { type PassLevel, PassRow, passMiddle, passRowHeight, type Track } from "./PassRow.tsx";

const headHeight = 92;

/**
 * The levels of a pass with a paid and a free track: `<PassLadder size={[680, 900]} onClaim={…} />`, then
 * `show(levels, reached)`. Guides find a prize at `Level3/free`.
 */
export class PassLadder extends Component {
  /** Called on a tap at a prize that is ready. A pass that claims everything at once needs none. */
  onClaim: ((index: number, track: Track) => void) | null = null;
  /** Called on a tap at a prize with a lock. */
  onLocked: ((index: number) => void) | null = null;
  /** Draws something more on a row, such as a button that buys the next level. */
  extra: ((index: number) => Node | null) | null = null;
  /** The text keys of the tracks' headings. */
  texts: Record<Track, TextKey> = { paid: "ui_pets294", free: "ui_pets303" };
  /** Stands below the last level, such as a box for further points. */
  foot: Node | null = null;
  /** Seconds in which the line grows to a level during `climb`, and the rest at each level. */
  growTime = 0.3;
  restTime = 0.7;
  /** False lets the player go on tapping during `climb`. */
  blocksTouches = true;
  list!: BaseList<PassLevel>;
  private reached = 0;
  private uncover: Release | null = null;

  /** Shows the levels, the first `reached` of them as reached, and keeps the scroll position. It ends a climb. */
  show(levels: PassLevel[], reached: number) {
    if (!this.list) this.build();
    this.endClimb();
    this.reached = reached;
    this.list.replaceAll(levels);
    if (this.foot) this.foot.y = -levels.length * passRowHeight - this.list.bottom / 2;
  }

  /** Brings a level to the middle. */
  scrollTo(index: number, seconds = 0) {
    const { scrollView, node } = this.list;
    scrollView.scrollToOffset({ y: (index + 0.5) * passRowHeight - node.height / 2 }, seconds);
    this.list.update(0);
  }

  /** Animates level after level up to `reached`, then calls back. */
  climb(reached: number, done: () => void) {
    this.endClimb();
    this.uncover = this.blocksTouches ? coverTouches(this) : null;
    const steps = tween(this.list.content);
    for (let index = this.reached; index < Math.min(reached, this.list.listData.length); index++) {
      steps
        .call(() => this.scrollTo(index, 0.2))
        .to(this.growTime, {}, "linear", (share) => this.growLine(index, share))
        .call(() => this.reach(index))
        .delay(this.restTime);
    }
    steps
      .call(() => this.uncover?.())
      .call(done)
      .start();
  }

  override onDisable() {
    if (this.list) this.endClimb();
  }

  private endClimb() {
    stopTweens(this.list.content);
    this.uncover?.();
  }

  /** The line to a level lies half in the row above and half in its own. */
  private growLine(index: number, share: number) {
    const halves = [this.partOf(index - 1, "Below"), this.partOf(index, "Above")];
    for (const [half, link] of halves.entries()) {
      if (link) link.getComponent(ProgressBar)!.progress = share * 2 - half;
    }
  }

  private reach(index: number) {
    this.reached = index + 1;
    // The line above it has grown already, so no other row changes.
    const level = this.list.listData[index];
    if (level) this.list.refreshItem(index, level);
    SoundManager._ins.playEffect(SoundType.bestMayorLvUp);
    const badge = this.partOf(index, "Badge");
    if (!badge) return;
    tween(badge).set({ scale: 1.6 }).to(0.4, { scale: 1 }, "backOut").start();
    sparkle(badge.toWorld());
  }

  private partOf(index: number, name: string) {
    return this.list.getItemByIndex(index)?.children[0]?.find(name);
  }

  private build() {
    const { node, foot, texts } = this;
    const { width, height } = node;
    const wide = (width - passMiddle) / 2;
    const heading = (track: Track, sign: number, edge: number) => (
      <Sprite
        src={`image/kit/pass_head_${track}`}
        size={[wide, 84]}
        x={(sign * (width - wide)) / 2}
        y={height / 2 - 42}
      >
        <Caption
          text={texts[track]}
          y={4}
          fontSize={34}
          outlineColor={edge}
          components={[use(Fit, { width: wide - 50 })]}
        />
      </Sprite>
    );
    node.add(
      <BaseList<PassLevel>
        name="List"
        ref={(list) => (this.list = list)}
        item={listRow([width, passRowHeight], (level: PassLevel, index) => this.row(level, index))}
        size={[width, height - headHeight]}
        y={-headHeight / 2}
        bottom={foot ? foot.height + 16 : 0}
      />,
    );
    node.add(heading("paid", -1, colours.yellowEdge));
    node.add(heading("free", 1, colours.blueEdge));
    node.add(<Sprite src="image/kit/pass_crown" y={height / 2 - 50} />);
    if (foot) this.list.content.add(foot);
  }

  private row(level: PassLevel, index: number) {
    const { reached, onClaim, onLocked } = this;
    const isLast = index === this.list.listData.length - 1;
    const actionOf = (track: Track, isReady: boolean) => {
      if (isReady && onClaim) return () => onClaim(index, track);
      return level[track].isLocked && onLocked ? () => onLocked(index) : undefined;
    };
    return (
      <PassRow
        level={level}
        width={this.node.width}
        isReached={index < reached}
        links={[index < reached, isLast ? null : index + 1 < reached]}
        actionOf={actionOf}
        extra={this.extra?.(index)}
      />
    );
  }
}
