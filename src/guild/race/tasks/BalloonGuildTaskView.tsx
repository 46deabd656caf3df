/*
 * Runs the shared task board of a race. A TaskBoard holds the record and the selection, and the
 * slots, the running tasks and the panel are drawn from it. Taps on items, replies and events end
 * in change, which edits the board, passes on the own task and redraws. The panel's buttons work
 * through actions, whose requests bring back updates for the board. Requests may outlive the view,
 * so drawing is skipped once it is no longer valid.
 */
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { lacksDiamonds } from "#core/flows/more/more.ts";
import { send } from "#core/flows/send.ts";
import { Caption, colours, Dialog, Ground, Line } from "#core/kit/index.ts";
import { fetching, Retry } from "#core/net/Retry.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { instantiate, type Label, Node, Sprite, stage, tween } from "#engine";
import { balloon, setRaceDot, showOwnTask } from "../BalloonGuildProxy.ts";
import { isConfirmed, ToastType } from "../BalloonGuildToastView.tsx";
import type { RaceState, RaceTaskBoardRecord, RaceTaskChoice, RaceTaskUpdate } from "../wire.ts";
import { acceptTask, buyTask } from "./accept.ts";
import { BalloonTaskItem } from "./BalloonTaskItem.tsx";
import { BalloonTaskPersonItem, type TaskRow } from "./BalloonTaskPersonItem.tsx";
import { isOwnTask, TaskBoard, type TaskRemoval } from "./TaskBoard.ts";
import { type TaskActions, TaskPanel } from "./TaskPanel.tsx";

declare module "#core/feature.ts" {
  interface Views {
    BalloonGuildTaskView: RaceTaskBoardRecord;
  }
  interface Events {
    /** A slot's id. */
    BalloonCheckTaskItem: number;
    /** A member's uid. */
    BalloonCheckTaskPersonItem: number;
    BalloonGuildAcceptTask: RaceTaskUpdate;
    BalloonGuildRefreshTask: RaceTaskUpdate;
    BalloonGuildFinishTask: TaskRemoval;
    /**
     * val is the amount the task needs and nowVal the amount reached, the two fields that
     * goOrFinish compares.
     */
    BalloonGuildRefreshTaskVal: { val: number; nowVal: number };
    BalloonGuildRefreshTaskDelete: { isGiveup: boolean; id: number };
  }
}

/**
 * Tied to the 1.5 in addSlot, which centres four columns; another number here needs another offset
 * there.
 */
const slotsPerRow = 4;

/** The guild's shared task board: slots, the members' running tasks, and the details of the selected one. */
export class BalloonGuildTaskView extends BaseView<"BalloonGuildTaskView"> {
  private board!: TaskBoard;
  /**
   * Runs parallel to the record's taskBoards. drawBoard adds an item when an index is first needed
   * and feeds it new data from then on.
   */
  private slots: BalloonTaskItem[] = [];
  private slotLayer = <Node name="Slots" />;
  private panel = <Node name="Info" />;
  private empty = <Line name="Empty" text="guildMatch28" fontSize={28} />;
  /**
   * Covers the slots while the member has a task of their own; drawBoard switches it.
   */
  private mask = (
    <Sprite name="Mask" src="image/kit/dark_24" size={[640, 344]} opacity={235}>
      <Caption text="guildMatch73" fontSize={34} outlineColor={colours.pillEdge} />
    </Sprite>
  );
  private rows!: BaseList<TaskRow>;
  private freeCount!: Label;
  private totalCount!: Label;
  /** Its reply is drawn like any newer data of the view. */
  private reread = new Retry(
    fetching(ServerMsg.guild_race_task_show, {}, () => {}),
    this,
  );

  override readonly handlers: Handlers = {
    [EventConst.BalloonCheckTaskItem]: (id) => this.change((board) => board.selectSlot(id)),
    [EventConst.BalloonCheckTaskPersonItem]: (uid) => this.change((board) => board.selectMember(uid)),
    [EventConst.BalloonGuildAcceptTask]: this.apply,
    [EventConst.BalloonGuildRefreshTask]: this.apply,
    [EventConst.BalloonGuildFinishTask]: this.remove,
    // Writes the progress into the task's own object and does not replace it, since rowData tells
    // the selected task by identity. Without an own task nothing is written, though the board is
    // still redrawn.
    [EventConst.BalloonGuildRefreshTaskVal]: (progress) =>
      this.change(({ ownTask }) => ownTask && Object.assign(ownTask, progress)),
    // The dialog of a given-up task asks for confirmation before it dispatches this event, so the
    // request goes out without the question that actions.tearUp puts first.
    [EventConst.BalloonGuildRefreshTaskDelete]: ({ id }) => this.tearUp({ id }),
  };

  private actions: TaskActions = {
    accept: async (choice) => this.apply(await acceptTask(choice)),
    // buyTask can end without an update, and then the board stays as it is.
    buy: async (choice, price) => {
      const update = await buyTask(choice, price);
      if (update) this.apply(update);
    },
    refresh: (id, price) => this.refreshSlot(id, price),
    tearUp: async (choice) => (await isConfirmed(ToastType.Delete)) && this.tearUp(choice),
    giveUp: () => this.giveUp(),
    goOrFinish: () => this.goOrFinish(),
  };

  override render() {
    const count = { fontSize: 24, color: colours.text, y: 420 };
    return (
      <Dialog title="guildMatch14" width={700} height={1060} onClose={() => this.hide()}>
        <Line
          name="Free"
          ref={(label) => (this.freeCount = label)}
          text="guildMatch22"
          anchor={[0, 0.5]}
          x={-312}
          {...count}
        />
        <Line
          name="Total"
          ref={(label) => (this.totalCount = label)}
          text="guildMatch109"
          anchor={[1, 0.5]}
          x={312}
          {...count}
        />
        <Node size={[640, 344]} y={218}>
          <Ground src="image/kit/dialog_field" />
          {[this.slotLayer, this.mask]}
        </Node>
        <Line text="guildMatch_running" {...count} anchor={[0, 0.5]} x={-312} y={18} />
        <Node size={[640, 180]} y={-98}>
          <Ground src="image/kit/dialog_field" />
          <BaseList<TaskRow>
            name="Members"
            ref={(list) => (this.rows = list)}
            item={BalloonTaskPersonItem}
            layoutType="horizontal"
            size={[612, 172]}
            spacing={10}
          />
          {this.empty}
        </Node>
        <Node size={[640, 296]} y={-350}>
          <Ground src="image/kit/row" />
          {this.panel}
        </Node>
      </Dialog>
    );
  }

  override onOpen() {
    // Made anew on each opening, so no selection is carried over from an earlier one. change and
    // rowData work on it, so it has to be set before either of them runs.
    this.board = new TaskBoard(this.data);
    // Only these first rows carry actTime, which grows from row to row: 0, 0.05, 0.1. The rows
    // that drawBoard passes later have none.
    const rows = this.rowData().map((row, index) => ({ ...row, actTime: 0.05 * index }));
    this.rows.setDataProvider(rows);
    const own = rows.findIndex(({ isCheck }) => isCheck);
    // Without a selected task the index is -1, and row 0 needs no scrolling, so only a later row
    // is scrolled to.
    if (own > 0) this.rows.scrollToIndex(own);
    tween(this.rows.node).set({ x: stage.width }).to(0.3, { x: 0 }, "backOut").start();
    tween(this.empty).set({ opacity: 0 }).to(0.3, { opacity: 255 }).start();
  }

  /** Reads the whole board again. */
  refreshTask() {
    this.reread.start();
  }

  /** Changes the board and redraws it, unless the view has gone since the request was sent. */
  private change(edit: (board: TaskBoard) => unknown) {
    // The edit and the report of the own task run even when the view has gone, so a late reply
    // still counts; only the drawing depends on isValid.
    edit(this.board);
    showOwnTask(this.board.ownTask);
    if (this.isValid) this.drawBoard();
  }

  override draw() {
    // Newer data go into the existing board by way of change, so a reread also passes on the own
    // task and redraws.
    this.change((board) => (board.record = this.data));
  }

  private rowData(): TaskRow[] {
    const { record, selectedTask } = this.board;
    // Compares objects and not ids, so selectedTask has to be the very object that stands in
    // runningTask.
    return record.runningTask.map((task) => ({ task, isCheck: task === selectedTask }));
  }

  /**
   * Brings the whole view in line with the record. The slots are refreshed before the panel is
   * built, because the panel takes its arrival from the selected slot's item.
   */
  private drawBoard() {
    const { board } = this;
    const { remainAccept, remainBuy, totalRemainCnt, tearUpRemain, taskBoards, runningTask } = board.record;
    balloon.TaskRemainAccept = remainAccept;
    balloon.TaskRemainBuy = remainBuy;
    balloon.ImpossibleTasks = board.record.impossible;
    balloon.TaskTearUpRemain = tearUpRemain;
    // The mask and the flag are set together, so the slots are covered here exactly when the
    // dialog of a given-up task refuses another take.
    balloon.PlayerIsHasTask = this.mask.active = Boolean(board.ownTask);
    this.freeCount.values = { 1: remainAccept };
    this.totalCount.values = { 1: totalRemainCnt };

    for (const [index, slot] of taskBoards.entries()) {
      (this.slots[index] ??= this.addSlot(index)).refreshData(slot, slot === board.selectedSlot);
    }
    // When the board shrinks from 8 slots to 6, the last two items are hidden and not destroyed,
    // and they show again when it grows.
    for (const [index, { node }] of this.slots.entries()) node.active = index < taskBoards.length;
    this.rows.replaceAll(this.rowData());
    this.empty.active = runningTask.length === 0;

    const { selectedSlot } = board;
    // Finds the item through the slot's index in taskBoards. Without a selected slot there is no
    // item, and the panel gets no arrival.
    const selected = selectedSlot && this.slots[taskBoards.indexOf(selectedSlot)];
    // A slot's next task may arrive just before a tap.
    this.panel.subject = selectedSlot && `${selectedSlot.id} ${selectedSlot.remain > 0}`;
    this.panel.removeChildren();
    this.panel.add(<TaskPanel board={board} actions={this.actions} arrival={selected?.arrival} />);
    this.closeTakenTask();
  }

  /** The dialog of a given-up task closes when that has left the board. */
  private closeTakenTask() {
    const name = ViewType.BalloonGuildTaskGiveUpView;
    const dialog =
      UIView._ins.isShow(name) && UIView._ins.getViewComponent<BaseView<"BalloonGuildTaskGiveUpView">>(name);
    // Compares uuids and not objects, since a record read again can bring new objects for the same
    // tasks. A dialog whose task is still running stays open.
    if (dialog && !this.board.record.runningTask.some(({ uuid }) => uuid === dialog.data.uuid)) dialog.hide();
  }

  private addSlot(index: number) {
    const item = instantiate(BalloonTaskItem);
    // The next task of a single slot makes the view read the whole board again, not just that
    // slot.
    item.onArrival = () => this.refreshTask();
    // Fills rows from left to right. Index 5 is column 1 of row 1, which puts it at x (1 - 1.5) *
    // 154 = -77 and y 80 - 162 = -82.
    const [column, row] = [index % slotsPerRow, Math.floor(index / slotsPerRow)];
    this.slotLayer.add(item.node).position = { x: (column - 1.5) * 154, y: 80 - row * 162 };
    return item;
  }

  private apply(update: RaceTaskUpdate) {
    this.change((board) => board.apply(update));
    const { runningTask } = update;
    // Only a new task of the member's own is scrolled to, and only while the view is still there,
    // as the update may come from a request sent before it closed.
    if (!runningTask || !isOwnTask(runningTask) || !this.isValid) return;
    // indexOf compares objects, so this relies on board.apply having put this very object into the
    // record.
    this.rows.scrollToIndex(this.board.record.runningTask.indexOf(runningTask), 0.3);
  }

  private remove(removal: TaskRemoval) {
    this.change((board) => board.remove(removal));
  }

  private async refreshSlot(id: number, price: number) {
    // The price is checked first, so the question is put only to a member who does not lack the
    // diamonds.
    if (lacksDiamonds(price) || !(await isConfirmed(ToastType.Refresh))) return;
    this.apply(await send("/guild/race-task/refresh", { id, price }));
  }

  private async tearUp(choice: RaceTaskChoice) {
    const reply = await send("/guild/race-task/tear-up", choice);
    // Besides the board's update, the reply carries configAcceptCnt. It goes to balloon.Data, from
    // where the list of members' scores takes the second number of its task count.
    balloon.Data.configAcceptCnt = reply.configAcceptCnt;
    this.apply(reply);
  }

  private async giveUp() {
    if (!(await isConfirmed(ToastType.Giveup))) return;
    // The reply is spread first and the uid written last, so the removal names this member
    // whatever the reply holds.
    this.remove({ ...(await send("/guild/race-task/giveup", {})), uid: LoginData.uid });
  }

  private async goOrFinish() {
    const task = this.board.ownTask;
    if (!task) return;
    // Reaching the amount exactly is enough: 10 of 10 sends the finish request, while 9 of 10 goes
    // on to the place where the task is done.
    if (task.nowVal >= task.val) return this.onFinished(await send("/guild/race-task/finish", {}));
    this.hide();
    // Both guild views are destroyed before the jump, so neither stays open around the place the
    // task leads to.
    for (const view of [ViewType.BalloonGuildView, ViewType.GuildMainView]) UIView._ins.destroyView(view);
    DataProxy.gotoAimNew(task.goto);
  }

  private onFinished(reply: RaceState) {
    setRaceDot(reply.raceDot);
    // The own task leaves the board before the two events go out, so their listeners meet the new
    // state. The uid alone is enough here, whereas giveUp also passes on the fields of its reply.
    this.remove({ uid: LoginData.uid });
    SoundManager._ins.playEffect(SoundType.balloon_task);
    EventCenter.dispatchEvent(EventConst.BalloonGuildTaskGotRewardAnim);
    EventCenter.dispatchEvent(EventConst.BalloonGuildItemMove, reply);
  }
}
