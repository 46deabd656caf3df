/*
 * Plays a short tip for each advanced task on its own node, one at a time. The head of the queue
 * is the tip on screen; it leaves when its animation ends, and the next one follows until the
 * queue is empty. The hide event clears both queue and tip, and so does enabling the component.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Bar, colours, Ground } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, clamp, Node, RichText, tween } from "#engine";
import { describeTask } from "./tasks.ts";
import type { TaskStep } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    PetSmashShowTaskTip: TaskStep;
  }
}

/** Pops up the tasks that have advanced, one after another. */
export class PetSmashTaskNode extends Component {
  /** The first one is showing. */
  private queue: TaskStep[] = [];
  private readonly handlers = {
    [EventConst.PetSmashShowTaskTip]: this.addTask,
    [EventConst.PetSmashHideTaskTip]: this.stop,
  };

  override onEnable() {
    EventCenter.onEvents(this.handlers, this);
    this.stop();
  }

  override onDisable() {
    EventCenter.offEvents(this.handlers, this);
  }

  addTask(task?: TaskStep) {
    // A new length of 1 means that nothing was showing. Otherwise the running tip's last step gets
    // to the new task.
    if (task && this.queue.push(task) === 1) this.showFirst();
  }

  private stop() {
    this.queue = [];
    this.node.removeChildren();
  }

  private showFirst() {
    this.node.removeChildren();
    const [task] = this.queue;
    if (!task) return;
    const { oldVal, nowVal, taskVal } = task;
    let bar!: Bar;
    const tip = this.node.add(
      <Node name="TaskTipNode" size={[400, 120]} scale={0}>
        <Ground src="image/kit/row" />
        <RichText name="TaskDes" string={describeTask(task)} isOnLight fontSize={26} color={colours.text} y={26} />
        <Bar
          name="Progress"
          ref={(made) => (bar = made)}
          size={[340, 34]}
          max={taskVal}
          seconds={0.3}
          value={clamp(oldVal, 0, taskVal)}
          y={-20}
        />
      </Node>,
    );
    // A tip lasts 0.3 + 1 + 0.3 = 1.6 seconds. The bar moves once the tip has grown, within the
    // goal: from 3 to 12 of 10 it runs from 3 to 10.
    tween(tip)
      .to(0.3, { scale: 1 }, "backOut")
      .call(() => (bar.value = clamp(nowVal, 0, taskVal)))
      .delay(1)
      .to(0.3, { scale: 0 }, "sineIn")
      .call(() => {
        this.queue.shift();
        this.showFirst();
      })
      .start();
  }
}
