import { LoginData } from "#core/state/LoginData.ts";
import type { RaceCounters, RaceRunningTask, RaceTaskBoardRecord, RaceTaskUpdate } from "../wire.ts";

export interface TaskRemoval {
  /** A member's uid, or with `isDelete` the uuid of a given-up task. */
  uid: number | undefined;
  /** What a give-up leaves on the board. */
  runningTask?: RaceRunningTask | null;
  isDelete?: boolean;
}

const counters: (keyof RaceCounters)[] = ["remainAccept", "remainBuy", "totalRemainCnt", "tearUpRemain"];

export const isOwnTask = ({ uid, uuid }: RaceRunningTask) => uid === LoginData.uid && !uuid;

/** The state of the task board: the server's record with all changes since, and what the player has selected. */
export class TaskBoard {
  private selection: { slot?: number; member?: number };

  constructor(public record: RaceTaskBoardRecord) {
    this.selection = this.ownTask ? { member: LoginData.uid } : {};
  }

  get ownTask() {
    return this.record.runningTask.find(isOwnTask);
  }

  get selectedSlot() {
    return this.record.taskBoards.find(({ id }) => id === this.selection.slot);
  }

  get selectedTask() {
    return this.taskOf(this.selection.member);
  }

  selectSlot(id: number) {
    this.selection = { slot: id };
  }

  selectMember(uid: number) {
    this.selection = { member: uid };
  }

  /** Applies an accept, a refresh or a tear-up. */
  apply(update: RaceTaskUpdate) {
    const { record } = this;
    const { taskBoard, runningTask, deleteRunningTaskId } = update;
    for (const counter of counters) record[counter] = update[counter] ?? record[counter];
    if (taskBoard) record.taskBoards = record.taskBoards.map((slot) => (slot.id === taskBoard.id ? taskBoard : slot));
    if (deleteRunningTaskId) this.remove({ uid: deleteRunningTaskId, isDelete: true });
    if (!runningTask || update.isDelete) return;
    this.put(runningTask, this.taskOf(runningTask.uid));
    if (isOwnTask(runningTask)) this.selectMember(runningTask.uid);
  }

  /** Applies a finish, a give-up or the tear-up of a given-up task. */
  remove({ uid, runningTask, isDelete }: TaskRemoval) {
    const { record } = this;
    const gone = isDelete ? this.givenUp(uid) : this.taskOf(uid);
    record.runningTask = record.runningTask.filter((task) => task !== gone);
    if (isDelete) return;
    if (this.selection.member === uid) this.selection = {};
    if (runningTask) this.put(runningTask, this.givenUp(runningTask.uuid));
  }

  private taskOf(uid: number | undefined) {
    return this.record.runningTask.find((task) => task.uid === uid && !task.uuid);
  }

  private givenUp(uuid: number | undefined) {
    return this.record.runningTask.find((task) => task.uuid && task.uuid === uuid);
  }

  private put(task: RaceRunningTask, replaced?: RaceRunningTask) {
    const list = this.record.runningTask;
    list[replaced ? list.indexOf(replaced) : list.length] = task;
  }
}
