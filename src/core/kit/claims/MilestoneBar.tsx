import { Button, Component, clamp, type Label, Node, ProgressBar, Sprite, stopTweens, tween, use } from "#engine";
import type { Rewards } from "../../data/wire.ts";
import { colours } from "../../utils/colours.ts";
import { formatNum } from "../../utils/numbers.ts";
import { Glow, Twinkle } from "../effects/Glow.tsx";
import { showContents } from "../info/explain.ts";
import { Fit } from "../panels/Fit.ts";
import { Caption } from "../values/labels.tsx";
import { type ClaimState, claimState } from "./claimState.ts";

export interface Milestone {
  need: number;
  rewards: Rewards;
  isGot?: boolean | number;
  /** True keeps it locked although its need is met. */
  isLocked?: boolean;
}

/** The fraction of a bar that a value fills when the ascending `needs` are spaced evenly, the last at the bar's end. */
export function evenShare(value: number, needs: number[], start = 0) {
  const next = needs.findIndex((need) => value < need);
  if (next < 0) return 1;
  const from = needs[next - 1] ?? start;
  return (next + (value > from ? (value - from) / (needs[next]! - from) : 0)) / needs.length;
}

/** The room left of the bar for the score, and right of it for half the last box. */
const [left, right] = [84, 50];
const barY = -22;

/**
 * A bar with reward boxes along it: `<MilestoneBar width={580} onClaim={…} />`, then `show(score, milestones)`. A box
 * that is ready rocks and is claimed by a tap; any other shows its contents. The boxes are named `Box0`, `Box1` …
 */
export class MilestoneBar extends Component {
  onClaim: (index: number, box: Node) => void = () => {};
  /** Replaces the bubble that a tap on a locked or claimed box opens. */
  onPeek: ((index: number, state: ClaimState, box: Node) => void) | null = null;
  /** Draws something else than a chest, in a square of about 90. */
  drawBox: ((index: number, state: ClaimState) => Node) | null = null;
  /** True puts the boxes at equal distances, false where their needs lie. */
  isEven = false;
  private bar!: ProgressBar;
  private score!: Label;
  private badge!: Sprite;
  private boxes!: Node;
  private states: ClaimState[] = [];
  private shown = { milestones: [] as Milestone[], start: 0, end: 0 };

  override render() {
    return (
      <Node name="MilestoneBar" size={[580, 170]}>
        <ProgressBar
          ref={(bar) => (this.bar = bar)}
          track="image/kit/progress_track"
          bar="image/kit/progress_orange"
          size={[100, 36]}
          y={barY}
        />
        <Sprite name="Score" ref={(badge) => (this.badge = badge)} src="image/kit/milestone_score" y={barY}>
          <Caption
            ref={(label) => (this.score = label)}
            y={4}
            outlineColor={colours.orangeEdge}
            components={[use(Fit, { width: 76 })]}
          />
        </Sprite>
        <Node ref={(node) => (this.boxes = node)} />
      </Node>
    );
  }

  /** The bar runs from `start` to `end`, which is the last need unless given. */
  show(value: number, milestones: Milestone[], { start = 0, end = milestones.at(-1)?.need ?? 0 } = {}) {
    const { bar, node, states: before } = this;
    this.shown = { milestones, start, end };
    const [from, length] = [left - node.width / 2, node.width - left - right];
    Object.assign(bar.node, { x: from + length / 2, width: length + 8 });
    this.badge.node.x = from - 36;
    this.score.string = formatNum(value);
    stopTweens(bar.node);
    tween(bar)
      .to(0.3, { progress: this.share(value) }, "expoOut")
      .start();

    this.states = this.statesAt(value);
    this.boxes.removeChildren();
    for (const [index, milestone] of milestones.entries()) {
      const box = this.boxes.add(this.box(index, milestone));
      box.x = from + this.share(milestone.need) * length;
      if (before[index] && before[index] !== this.states[index]) {
        tween(box).set({ scale: 1.3 }).to(0.35, { scale: 1 }, "backOut").start();
      }
    }
  }

  /** One frame of a count: moves the score and the bar at once, and redraws the boxes only when one changes. */
  step(value: number) {
    const { milestones, ...range } = this.shown;
    if (this.statesAt(value).some((state, index) => state !== this.states[index])) this.show(value, milestones, range);
    stopTweens(this.bar.node);
    this.bar.progress = this.share(value);
    this.score.string = formatNum(value);
  }

  private statesAt(value: number) {
    return this.shown.milestones.map(({ need, isGot, isLocked }) => claimState(value >= need && !isLocked, isGot));
  }

  private share(amount: number) {
    const { milestones, start, end } = this.shown;
    const needs = milestones.map(({ need }) => need);
    if (this.isEven) return evenShare(amount, needs, start);
    return end > start ? clamp((amount - start) / (end - start), 0, 1) : 1;
  }

  private box(index: number, { need, rewards }: Milestone) {
    const state = this.states[index]!;
    const isReady = state === "ready";
    const chest = this.drawBox?.(index, state) ?? <Chest index={index} state={state} count={this.states.length} />;
    chest.y = 38;
    if (isReady) rock(chest);
    const onClick = () => {
      if (isReady) this.onClaim(index, box);
      else if (this.onPeek) this.onPeek(index, state, box);
      else showContents(box, rewards);
    };
    const box = (
      <Node name={`Box${index}`} size={[88, 160]} components={[use(Button, { onClick })]}>
        {isReady && <Glow side={150} y={38} />}
        <Sprite src={`image/kit/milestone_pin_${state === "locked" ? "off" : "on"}`} y={barY} />
        {chest}
        {isReady && [<Twinkle x={34} y={70} />, <Twinkle x={-36} y={30} delay={0.5} />]}
        {state === "claimed" && <Sprite src="image/kit/check" scale={0.8} x={22} y={18} />}
        <Caption
          string={formatNum(need)}
          y={-62}
          fontSize={26}
          color={state === "locked" ? colours.soft : colours.text}
          outlineColor={colours.white}
          outlineWidth={3}
        />
      </Node>
    );
    return box;
  }
}

/** Chests grow richer along the bar, and the last is the golden one. */
function Chest({ index, count, state }: { index: number; count: number; state: ClaimState }) {
  const grade = index === count - 1 ? 4 : 1 + Math.floor((index * 3) / (count - 1));
  return <Sprite src={`image/kit/chest_${state === "claimed" ? "open" : "shut"}${grade}`} />;
}

const rock = (chest: Node) =>
  tween(chest)
    .to(0.12, { angle: 12 }, "sineOut")
    .to(0.23, { angle: -12 }, "sineInOut")
    .to(0.2, { angle: 8 }, "sineInOut")
    .to(0.15, { angle: 0 }, "sineOut")
    .delay(0.5)
    .repeat()
    .start();
