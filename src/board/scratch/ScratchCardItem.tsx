/*
 * Draws one row of the card and plays its win. `init` has to come first, as it fills in the
 * numbers and the reward; the scratching is left to ScratchField, which gets the cover made here.
 * Once the row is uncovered, `actionScratchEnd` compares the numbers with the lucky one, marks the
 * matches and reports back through `done`.
 */
import { Caption, colours, Fit } from "#core/kit/index.ts";
import { ScratchBase } from "#core/kit/scratch/ScratchBase.tsx";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { type Label, Node, Skeleton, Sprite, tween, use } from "#engine";
import { ScratchField, twoDigits } from "./ScratchField.ts";
import type { Lottery } from "./wire.ts";

/**
 * A row goes from None to Action when its reveal is booked and to End when that is finished, never
 * back.
 */
enum ActionStatus {
  None = 0,
  Action = 1,
  End = 2,
}

const fullRow = 6;
const numberWidth = 80;
/** The middles of the numbers and of the reward. */
export const columns = { numbers: -62, reward: 246 };

/** One row of the card: numbers under a cover, and the diamonds that it pays when one of them is the lucky number. */
export class ScratchCardItem extends ScratchField {
  /**
   * Public, since the card view points its swipe hint at it.
   */
  numberList!: Node;
  protected readonly enough = 0.6;
  private status = ActionStatus.None;
  private nums: number[] = [];
  private reward!: Node;
  private rewardLabel!: Label;
  private light!: Node;
  private frame!: Node;
  private sparkle!: Skeleton;

  override render() {
    // The width of a full row, 480, whatever the card holds, so the cover keeps its size when a
    // row has fewer numbers.
    const width = fullRow * numberWidth;
    return (
      <Sprite src="image/dice/scratch/well" size={[620, 96]}>
        <Sprite
          name="BroadNode"
          ref={({ node }) => (this.frame = node)}
          src="image/dice/scratch/frame"
          size={[628, 104]}
          opacity={0}
        />
        <Node name="NumberListNode" ref={(node) => (this.numberList = node)} x={columns.numbers} size={[width, 80]} />
        <Sprite
          name="RewardNodeLight"
          ref={({ node }) => (this.light = node)}
          src="image/dice/roll_light"
          size={[130, 90]}
          x={columns.reward}
          opacity={0}
        />
        <Node name="RewardNode" ref={(node) => (this.reward = node)} x={columns.reward}>
          <Sprite src="image/comIcon/comIcon_diamond" fit={[46, 46]} x={-28} />
          <Caption
            name="RewardLabel"
            ref={(label) => (this.rewardLabel = label)}
            x={24}
            fontSize={38}
            color={0xe3d1ff}
            outlineColor={0x37007f}
            components={[use(Fit, { width: 60 })]}
          />
        </Node>
        {/* Enlarged, so that each number is one cell of the progress grid, and a single stroke uncovers the row. */}
        <ScratchBase
          ref={(cover) => (this.cover = cover)}
          x={columns.numbers}
          scale={2}
          size={[width / 2, 40]}
          cover="image/dice/scratch/cover_row"
        />
        <Skeleton
          name="EffectSpine"
          ref={(made) => (this.sparkle = made)}
          src="spine/dice/scratchRow"
          x={columns.numbers}
          active={false}
        />
      </Sprite>
    );
  }

  init({ nums, rewards }: Lottery["list"][number]) {
    this.nums = nums;
    this.rewardLabel.string = String(rewards.diamond ?? 0);
    for (const [index, number] of nums.entries()) {
      // Centres the numbers around 0: three stand at -80, 0 and 80, six run from -200 to 200.
      const x = (index - (nums.length - 1) / 2) * numberWidth;
      this.numberList.add(
        <Caption name="NumberNode" string={twoDigits(number)} x={x} fontSize={42} color={0xe3d1ff} outlineWidth={0} />,
      );
    }
  }

  get isActionEnd() {
    return this.status === ActionStatus.End;
  }

  /** Reveals after `delay` seconds whether the row has won. Does nothing for a covered row, or a second time. */
  actionScratchEnd(luckNum: number, delay: number, done: () => void) {
    if (!this.isScratchEnd || this.status !== ActionStatus.None) return;
    // Set before the delay, so that a further call while the reveal is pending is refused.
    this.status = ActionStatus.Action;
    const end = () => {
      this.status = ActionStatus.End;
      done();
    };
    this.scheduleOnce(() => {
      // Relies on the children standing in the order of `nums`, as `init` adds them. The matches
      // are collected before `markNumber` appends its skeletons to the same node.
      const winners = this.numberList.children.filter((_, index) => this.nums[index] === luckNum);
      for (const label of winners) this.markNumber(label, luckNum);
      // Both ways reach `end`: a row without a match at once, a winning one after its blinking.
      if (winners.length) this.highlight(end);
      else end();
    }, delay);
  }

  /**
   * Lays a skeleton over the label's place with the number on its "images/zi1" point, and makes
   * the plain label transparent so that the number is not seen twice.
   */
  private markNumber(label: Node, number: number) {
    let mark!: Skeleton;
    this.numberList.add(
      <Skeleton name="SpineNode" ref={(made) => (mark = made)} src="spine/dice/scratchNumber" x={label.x} />,
    );
    mark
      .point("images/zi1")
      .add(<Caption string={twoDigits(number)} fontSize={42} outlineColor={colours.orangeEdge} />);
    label.opacity = 0;
    mark.play("animation2", { next: "animation3" });
  }

  /**
   * Three tweens run side by side, and only the one of the frame calls `done`, after 1.4 seconds:
   * 0.2 of delay, two blinks of 0.5 and a last 0.2.
   */
  private highlight(done: () => void) {
    SoundManager._ins.playEffect(SoundType.scratch_win);
    tween(this.reward)
      .to(0.2, { scale: 1.1 }, "backInOut")
      .call(() => Object.assign(this.rewardLabel, { color: 0xf0ff00, outlineColor: 0x771a85 }))
      .start();
    tween(this.light).delay(0.1).to(0.3, { opacity: 255 }).start();
    const blink = tween(this.frame)
      .delay(0.2)
      .call(() => {
        this.sparkle.node.active = true;
        // The clip depends on the length of the row: six numbers give "animation1", five give
        // "animation2".
        this.sparkle.animation = `animation${fullRow + 1 - this.nums.length}`;
      });
    for (let time = 0; time < 2; time++) blink.to(0.2, { opacity: 255 }).delay(0.1).to(0.2, { opacity: 60 });
    blink.to(0.2, { opacity: 255 }).call(done).start();
  }
}
