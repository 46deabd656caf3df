/*
 * Shows one step of an achievement with its emblem, progress bar and tasks. `onOpen` first draws
 * the step the player saw last, then `passSteps` moves through the later ones in order while
 * touches are covered. Steps count from 1, so step n is read from `stepConfig[n - 1]`. The opening
 * also sends the current state to the index through `RefreshPetAchievement`.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Bar, Caption, colours, Dialog, Field, ItemRow, Line, Name, Rays } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { escapeMarkup, type Label, markup, Node, RichText, Sprite, tween } from "#engine";
import { Path, pet } from "../model/PetsProxy.ts";
import { Emblem, faceOf, valuesOf } from "./pieces.tsx";
import type { PetAchievementTask, PetAchievementTasks } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /**
     * The reply has neither `group` nor `isHidden`; `openTasks` adds both.
     */
    PetsDexTaskView: PetAchievementTasks & { group: number; isHidden: boolean };
  }
}

/** Those of the grades' badges. */
const gradeColours: Partial<Record<string, string>> = {
  UR: "#ff5c8d",
  SSR: "#ffc53d",
  SR: "#a97bf0",
  S: "#ff9550",
  R: "#5fcf6a",
  N: "#8fbfd6",
};

function PetsDexTaskItem({ desc, values, score, finish }: PetAchievementTask) {
  // The last value that names a grade colours all values of the task: "3" and "SR" both turn
  // #a97bf0. Without a grade, as with "3" alone, the SSR colour is used.
  const colour = values.map((value) => gradeColours[value]).findLast(Boolean) ?? gradeColours.SSR;
  // Escaped so that a value can't be read as markup inside the colour tag.
  const coloured = values.map((value) => markup(`<color=${colour}>${escapeMarkup(value)}</c>`));
  // `isTouchHidden` is set just before this view opens. It masks the unfinished tasks of a hidden
  // achievement, while finished ones are spelled out.
  const words =
    !finish && pet.isTouchHidden ? { string: "......? ? ? ......? ? ?" } : { text: desc, values: valuesOf(coloured) };
  const points = (
    <Sprite src={`${Path}achievement/medal`} size={[84, 84]}>
      <Caption string={String(score)} outlineColor={colours.orangeEdge} />
    </Sprite>
  );
  const mark = (
    <Node size={[84, 60]}>{finish ? <Sprite src="image/kit/check" /> : <Line text="ui_pets159" fontSize={24} />}</Node>
  );
  return (
    <ItemRow name="PetsDexTaskItem" size={[540, 108]} tile={points} action={mark} colour={finish ? "green" : undefined}>
      <RichText {...words} isOnLight color={colours.text} fontSize={26} align="left" />
    </ItemRow>
  );
}

/** An achievement's current step. Steps that the player has finished since the last look pass in turn. */
export class PetsDexTaskView extends BaseView<"PetsDexTaskView"> {
  private stand = <Node />;
  private title!: Label;
  private bar!: Bar;
  private tasks!: Node;

  override render() {
    return (
      <Dialog title="ui_pets109" spacing={14} onClose={() => this.close()}>
        <Node size={[540, 190]}>
          <Rays side={330} />
          {this.stand}
        </Node>
        <Name name="StepName" ref={(label) => (this.title = label)} fontSize={38} />
        <Bar
          name="Progress"
          ref={(bar) => (this.bar = bar)}
          size={[400, 36]}
          seconds={0.4}
          format={(done, needed) => `${done} / ${needed}`}
        />
        <Field ref={(tasks) => (this.tasks = tasks)} spacing={10} />
      </Dialog>
    );
  }

  override onOpen() {
    const { oldStep, step, stepConfig, group, progress, time } = this.data;
    this.showFace(oldStep);
    this.showTasks(oldStep);
    this.showProgress(oldStep);
    // Not awaited, so the event below goes out while the steps are still passing. `name` and
    // `icon` are undefined when `step` lies beyond the configured steps, and the index then keeps
    // its old ones.
    if (oldStep < step) this.passSteps();
    const { name, icon } = stepConfig[step - 1] ?? {};
    EventCenter.dispatchEvent(EventConst.RefreshPetAchievement, { group, name, icon, progress, step, time });
  }

  /**
   * Adds the new emblem without removing the old one, because `changeFace` needs both on the stand
   * for the crossing. Returns the emblem so that it can be animated.
   */
  private showFace(step: number) {
    const { stepConfig, isHidden, progress } = this.data;
    const { name, icon } = faceOf(stepConfig[step - 1], isHidden, step, progress[0]);
    this.title.text = name;
    return this.stand.add(<Emblem icon={icon} />);
  }

  private showTasks(step: number) {
    this.tasks.removeChildren();
    for (const task of this.data.stepConfig[step - 1]?.tasks ?? []) this.tasks.add(PetsDexTaskItem(task));
  }

  /** A step before the current one is full. */
  private showProgress(step: number, isAnimated = false) {
    // At least 1, so a step without tasks still gets a bar with a maximum above zero. With 3
    // tasks, step 2 reads 3 / 3 once the current step is 3; the current step shows the server's
    // progress instead.
    const count = this.data.stepConfig[step - 1]?.tasks?.length || 1;
    const [done, needed] = step < this.data.step ? [count, count] : this.data.progress;
    this.bar.max = needed;
    // An animated bar starts from zero, and setting `value` afterwards lets it run up to `done`.
    this.bar.jumpTo(isAnimated ? 0 : done);
    if (isAnimated) this.bar.value = done;
  }

  private async passSteps() {
    const { oldStep, step, stepConfig } = this.data;
    // The current step can exceed the configured ones: from old step 1 to step 4 with three
    // configured, steps 2 and 3 are passed.
    const last = Math.min(step, stepConfig.length);
    const uncover = coverTouches(this);
    try {
      for (let next = oldStep + 1; next <= last; next++) await this.until(this.passTo(next));
    } finally {
      // In `finally`, so the cover comes off even when a step fails.
      uncover();
    }
  }

  private async passTo(step: number) {
    const title = tween(this.title.node).to(0.3, { opacity: 0 }).to(0.3, { opacity: 255 });
    await Promise.all([title.played(), this.changeFace(step)]);
    // The rows are exchanged while they are fully transparent, and the bar fills after the new
    // ones have appeared.
    await tween(this.tasks).to(0.3, { opacity: 0 }).played();
    this.showTasks(step);
    await tween(this.tasks).to(0.3, { opacity: 255 }).played();
    this.showProgress(step, true);
    // As long as the bar's own 0.4 seconds, so it is full before the next step begins.
    await this.after(0.4);
  }

  private async changeFace(step: number) {
    // Must be read before `showFace`, after which the last child would be the new emblem. `onOpen`
    // has put the first one there.
    const old = this.stand.children.at(-1)!;
    tween(old)
      .to(0.3, { scale: 0, opacity: 0 }, "backIn")
      .call(() => old.destroy())
      .start();
    // Starts invisible and waits 0.25 seconds, so it grows just as the old emblem finishes its 0.3
    // seconds of shrinking.
    const emblem = Object.assign(this.showFace(step), { scale: 0, opacity: 0 });
    await tween(emblem).delay(0.25).to(0.3, { scale: 1, opacity: 255 }, "backOut").played();
  }
}
