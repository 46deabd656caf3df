/*
 * Lists the day's tasks with the track of boxes that their points open. Replies, whether fetched
 * or from a claim, go through `take`, which keeps the record, replaces `tasks` and refreshes the
 * red points. The rows aren't redrawn right after a task is collected: an event sends an icon
 * flying to the score, and the redraw follows when it lands. Until then `tasks` is ahead of what
 * the rows show, and `collect` allows for that.
 */
import { served, show } from "#core/data/served.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import { isOnBoard } from "#core/flows/navigation/ways.ts";
import { claimState, readyFirst } from "#core/kit/claims/claimState.ts";
import { MilestoneBar } from "#core/kit/claims/MilestoneBar.tsx";
import { TaskRow } from "#core/kit/claims/rows.tsx";
import { Caption, Empty, Line, Tile } from "#core/kit/index.ts";
import { explain } from "#core/kit/info/explain.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { TabPage } from "#core/kit/tabs/TabPages.ts";
import type { Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { firstReward, getRewardObj } from "#core/utils/rewards.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { nodeIn } from "#core/view/hands.ts";
import { Node, Sprite, tween, type Vec2 } from "#engine";
import type { DailyTask, DailyTasks } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** A task's points were collected at this place on the stage. */
    RefreshTaskItem: Vec2;
  }
}

const scoreIcon = "image/dailyWelfare/score";
/**
 * The one rule for a task's state, shared by sorting, drawing and collecting so that they can't
 * disagree.
 */
const stateOf = ({ cnt, num, got }: DailyTask) => claimState(cnt >= num, got);

const dailyTasks = served("/daily-task/show", {});

/** The day's tasks, and the boxes that their points open. */
export class TaskPage extends TabPage {
  override readonly record = dailyTasks;
  /** Called with the navigation code of a task that the player wants to do. */
  onGo: (code: string) => void = () => {};
  /**
   * Empty to begin with, so `draw` can run before the first reply; it then shows the empty text
   * and a score of 0.
   */
  private tasks: DailyTasks = { score: 0, list: [], rewardList: [] };
  private list!: BaseList;
  private track!: MilestoneBar;
  private empty!: Node;

  override render() {
    const row = listRow([580, 136], (task: DailyTask) => this.renderRow(task));
    this.empty = <Empty text="ui_daily_task35" y={-80} active={false} />;
    return (
      <Node name="TaskPage">
        <MilestoneBar
          ref={(track) => (this.track = track)}
          width={620}
          y={292}
          drawBox={(index) => this.renderBox(index)}
          onClaim={(index) => this.claimBox(index)}
          onPeek={(index, _, box) => this.peek(index, box)}
        />
        <ListField fixed y={-76} ref={(list) => (this.list = list)} item={row} size={[580, 510]} />
        {this.empty}
        <Line text="ui_daily_task7" y={-372} fontSize={22} />
      </Node>
    );
  }

  override onLoad() {
    show(this, dailyTasks, (reply) => {
      this.take(reply);
      this.draw();
    });
  }

  override onEnable() {
    // Listens only while the page is enabled, with the same `handlers` object for adding and
    // removing. The handler is a bare method, so `this` is passed along.
    EventCenter.onEvents(this.handlers, this);
    // Catches up with changes taken while the page was hidden and got no events.
    this.draw();
  }

  override draw() {
    // Tasks that can be claimed come first, so a collected row may move at this redraw.
    this.list.replaceAll(readyFirst(this.tasks.list, stateOf));
    this.empty.active = this.tasks.list.length === 0;
    this.drawTrack();
  }

  override onDisable() {
    EventCenter.offEvents(this.handlers, this);
  }

  private readonly handlers = { [EventConst.RefreshTaskItem]: this.flyScore };

  override fetch(done: () => void, failed: () => void) {
    super.fetch(done, failed);
    services.nextGuide?.(GuideEventType.GuideDayTask, 3);
  }

  private take(reply: Reply<"/daily-task/show">) {
    const { dailyTask, dailyTaskDot } = reply;
    // The stored record is replaced too, so that it doesn't fall behind after a claim.
    dailyTasks.keep(reply);
    this.tasks = dailyTask;
    LoginData.dailyTaskDot = dailyTaskDot;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  }

  private renderRow(task: DailyTask) {
    const tile = (
      <Tile src={scoreIcon} colour={task.got ? "grey" : "orange"} size={[104, 104]} share={0.66}>
        <Caption string={`+${task.score}`} y={-32} fontSize={26} />
      </Tile>
    );
    return (
      <TaskRow
        size={[580, 136]}
        tile={tile}
        text={task.des}
        values={{ 1: formatNum(task.num) }}
        value={task.cnt}
        max={task.num}
        state={stateOf(task)}
        onGo={() => this.onGo(task.goto)}
        onClaim={() => this.collect(task, tile.toWorld())}
      />
    );
  }

  /**
   * Looks its box up by index, so the track must be shown in the order of `rewardList`, as
   * `drawTrack` does.
   */
  private renderBox(index: number) {
    const { type, cnt: count } = firstReward(this.tasks.rewardList[index]!.rewards);
    return (
      <Tile src={getRewardObj(type).icon} size={[80, 80]} colour={this.tasks.rewardList[index]!.got ? "grey" : "blue"}>
        <Caption string={formatNum(count)} y={-26} fontSize={22} outlineWidth={3} />
      </Tile>
    );
  }

  private drawTrack() {
    const { score, rewardList } = this.tasks;
    this.track.show(
      score,
      rewardList.map(({ needScore, rewards, got }) => ({ need: needScore, rewards, isGot: got })),
    );
  }

  private collect({ id }: DailyTask, from: Vec2) {
    const { list } = this.tasks;
    // The row looks ready until its points have landed. Meanwhile its taps collect the next ones.
    const isCollected = list.some((task) => task.id === id && task.got);
    // Tasks 1 and 2 are ready and the row of task 1 is tapped twice. The first tap sends id 1.
    // Once its reply has marked it as got, the second finds it collected and sends id 2 instead.
    // With no other task ready, nothing is sent.
    const task = list.find((one) => (isCollected ? stateOf(one) === "ready" : one.id === id));
    if (!task) return;
    submit(
      ServerMsg.daily_task_finish,
      { id: task.id },
      {
        onReply: (reply) => {
          this.take(reply);
          EventCenter.dispatchEvent(EventConst.RefreshTaskItem, from);
        },
      },
    );
  }

  private flyScore(from: Vec2) {
    // `from` is a place on the stage, and the icon becomes a child of this page, so start and
    // target are both converted to the page's own coordinates.
    const { x, y } = this.node.toLocal(from);
    const target = this.node.toLocal(nodeIn(this.track.node, "Score")!.toWorld());
    const icon = this.node.add(<Sprite src={scoreIcon} x={x} y={y} />);
    // The icon hops up, dips, waits and flies off, 0.2 + 0.2 + 0.3 + 0.4 = 1.1 seconds in all.
    tween(icon)
      .to(0.2, { y: y + 70, scale: 1.4 }, "sineOut")
      .to(0.2, { y: y - 30, scale: 1.2 }, "sineIn")
      .delay(0.3)
      .to(0.4, { ...target, scale: 1 })
      .call(() => {
        icon.destroy();
        // Only now do the rows and the score change. With several icons in flight, the first to
        // land shows all that has been taken so far.
        this.draw();
      })
      .start();
  }

  private peek(index: number, node: Node) {
    // The keys of the rewards are their types; the names are joined into one line without amounts.
    const names = Object.keys(this.tasks.rewardList[index]!.rewards).map((type) => getRewardObj(type).name);
    explain(node, { name: "", desc: names.join("、") });
  }

  private claimBox(index: number) {
    claim(
      ServerMsg.daily_task_got_reward,
      { id: this.tasks.rewardList[index]!.id },
      {
        quiet: isOnBoard(),
        onReply: (reply) => {
          this.take(reply);
          // Draws the track alone, so rows whose points are still in flight keep their look.
          if (this.isValid) this.drawTrack();
        },
      },
    );
  }
}
