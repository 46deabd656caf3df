/*
 * Draws one row of the running tasks. Each time data arrives, onData empties the body and fills it
 * again: a member's head for a running task, or the task's icon with a caption for one that was
 * given up. A tap opens the tear-up choice's view or reports the member's uid, depending on the
 * same uuid test, and makes the row hop.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, ComHead, colours, Ground, Name } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Node, Sprite, stopTweens, tween, use } from "#engine";
import { balloon } from "../BalloonGuildProxy.ts";
import { racePicture, scoreIcon } from "../pictures.ts";
import type { RaceRunningTask } from "../wire.ts";
import { isOwnTask } from "./TaskBoard.ts";

export interface TaskRow {
  task: RaceRunningTask;
  isCheck: boolean;
  /** Seconds until the row hops in; only on the first fill. */
  actTime?: number;
}

/** A member's running task, or one that was given up. */
export class BalloonTaskPersonItem extends BaseItem<TaskRow> {
  private body = <Node size={[116, 140]} />;

  override render() {
    return (
      <Node size={[116, 168]} components={[use(Button, { onClick: () => this.onClick() })]}>
        {this.body}
      </Node>
    );
  }

  override onData() {
    const { task, isCheck, actTime } = this.data;
    const { body } = this;
    // A uuid marks a task that was given up; a running one has none.
    this.node.name = task.uuid ? "GivenUp" : "Running";
    const head = task.uuid ? null : <ComHead data={task} scale={0.74} y={18} />;
    // Only the selected row's head opens the member's card.
    if (head) head.getComponent(Button)!.enabled = isCheck;
    const parts = [
      <Ground src={racePicture(`windows/task/people_bg${isOwnTask(task) ? "_self" : ""}`)} />,
      head ?? this.renderGivenUp(),
      <Sprite src={scoreIcon} fit={[30, 30]} x={-26} y={-44} />,
      <Name string={String(task.score)} fontSize={26} anchor={[0, 0.5]} x={-7} y={-44} />,
      <Sprite name="Arrow" src={racePicture("windows/task/arrow")} y={-72} active={isCheck} />,
    ];
    body.removeChildren();
    for (const part of parts) body.add(part);
    // Compared with undefined because 0 is a valid delay and must hop too.
    if (actTime !== undefined) this.hop(actTime);
    // Cleared on the data object itself, so that drawing the same row data again does not repeat
    // the entrance.
    this.data.actTime = undefined;
  }

  private renderGivenUp() {
    return (
      <Node y={22}>
        <Sprite src={balloon.DataProxy.getTaskIcon(this.data.task.icon)} fit={[72, 72]} />
        <Caption text="guildMatch_givenUp" y={-28} fontSize={24} outlineColor={colours.redEdge} />
      </Node>
    );
  }

  /**
   * Rises 12 in 0.12 seconds and settles in 0.2. Running tweens are stopped first, so quick taps
   * do not pull the body two ways; the last step ends at y 0 wherever the new hop began.
   */
  private hop(delay = 0) {
    stopTweens(this.body);
    tween(this.body).delay(delay).to(0.12, { y: 12 }, "quadOut").to(0.2, { y: 0 }, "backOut").start();
  }

  private onClick() {
    const { task } = this.data;
    if (task.uuid) openView(ViewType.BalloonGuildTaskGiveUpView, task);
    else EventCenter.dispatchEvent(EventConst.BalloonCheckTaskPersonItem, task.uid);
    this.hop();
  }
}
