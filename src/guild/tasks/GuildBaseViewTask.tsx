/*
 * Shows the player's guild task on a card below the shared gift box and sends the player's choices
 * to the server. Replies to accepting, refreshing and giving up are merged into `guildTaskData`,
 * and `initTask` then redraws box and card from that record. Finishing takes a longer way: the
 * claim's reply marks the task as got at once, while the new box figures wait for `onShown`, so
 * that the box can move from its old state to the new one before the redraw.
 */
import { show } from "#core/data/served.ts";
import { claim, submit } from "#core/flows/claim.ts";
import { colours, Ground, HudButton, Line } from "#core/kit/index.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { fill, Node, Sprite, stage, tween } from "#engine";
import { GuildBaseView } from "../GuildBaseView.ts";
import { askAsMember, takeGuildTotals } from "../guild.ts";
import { guildTaskData } from "./record.ts";
import { TaskBox } from "./TaskBox.tsx";
import { TaskCard } from "./TaskCard.tsx";
import type { GuildTaskBox, GuildTaskEntry, GuildTaskRecord } from "./wire.ts";

const deskHeight = 470;

function taskRulesClick() {
  openView(ViewType.ComHelp, [
    { title: i18n.t("guild64"), desc: i18n.t("guild65") },
    { title: i18n.t("guild66"), desc: i18n.t("guild67") },
  ]);
}

const contributeBtnClick = async () =>
  openView(ViewType.GuildTaskContributeView, await askAsMember("/guild/task-contribute", {}));

/** Who has done the task is thanked on the meadow. */
const RoleBubble = () => (
  <Sprite name="RoleBubble" src="image/guild/task_lawn">
    <Sprite src="image/guild/task_role" x={-216} y={-10} scale={1.3} />
    <Sprite src="image/kit/bubble" size={[440, 230]} x={130} y={20}>
      <Line text="guild124" maxWidth={370} fontSize={28} lineHeight={40} color={colours.text} x={0} y={10} />
    </Sprite>
  </Sprite>
);

/** The guild's task tab: the player's task of the day, and the box that all members' stars fill. */
export class GuildBaseViewTask extends GuildBaseView {
  private box!: TaskBox;
  private desk!: Node;

  override render() {
    // Built before the tree that holds it, and kept in a field, because `initTask` swaps its
    // children on each redraw.
    this.desk = <Node size={[750, deskHeight]} margins={{ centerX: 0, bottom: 0 }} />;
    return (
      <Node name="Tasks" margins={fill}>
        <Node margins={{ ...fill, bottom: deskHeight }}>
          <Ground src="image/guild/hall_sky" margins={{ ...fill, top: -20 }} />
          <Sprite src="image/guild/task_meadow" margins={{ centerX: 0, bottom: -2 }} />
          <TaskBox ref={(box) => (this.box = box)} margins={{ centerX: 0, bottom: 20 }} />
          <Node size={[120, 270]} margins={{ right: 14, top: 20 }}>
            <HudButton name="BtnRules" icon="image/guild/btn_info" text="guild64" y={70} onClick={taskRulesClick} />
            <HudButton
              name="BtnContribute"
              icon="image/guild/btn_members"
              text="guild43"
              y={-70}
              onClick={contributeBtnClick}
            />
          </Node>
        </Node>
        {this.desk}
      </Node>
    );
  }

  protected override read() {
    return askAsMember("/guild/task-show", {});
  }

  override onLoad() {
    show(this, guildTaskData, () => this.initTask());
  }

  private initTask(slides = false) {
    const record = guildTaskData.value;
    // Replies also lead here, so the view may be gone by now; the record may not have been loaded
    // either.
    if (!this.isValid || !record) return;
    const { task, taskList } = record;
    // A taken task wins over the offer. With no task and an empty `taskList`, `shown` is undefined
    // and the desk stays empty.
    const shown = task ?? taskList[0];
    this.box.show(record);
    this.desk.subject = shown?.id;
    // Must come before the early return below, or the card of a finished task would stay under the
    // bubble.
    this.desk.removeChildren();
    if (task?.got) this.desk.add(<RoleBubble />);
    if (!shown || task?.got) return;
    const card = this.desk.add(
      <TaskCard
        task={shown}
        isTaken={Boolean(task)}
        onAct={() => (task ? this.finish(task) : this.accept(shown.id))}
        onRefresh={() => this.fetchOffer(ServerMsg.guild_task_refresh)}
        onGiveUp={() => this.fetchOffer(ServerMsg.guild_task_giveup)}
      />,
    );
    // Starts the new card one stage width to the right; this happens just for offers that come
    // from a refresh or from giving up.
    if (slides) tween(card).set({ x: stage.width }).to(0.3, { x: 0 }, "backOut").start();
  }

  private takeChange(change: Partial<GuildTaskRecord>, slides = false) {
    // Changes the record in place, so keys missing from `change`, such as the box figures, keep
    // their values.
    Object.assign(guildTaskData.value!, change);
    this.initTask(slides);
  }

  private accept(id: number) {
    submit(ServerMsg.guild_task_get, { id }, { onReply: ({ task }) => this.takeChange({ task }) });
  }

  private fetchOffer(path: "/guild/task-refresh" | "/guild/task-giveup") {
    // These replies carry only `taskList`. Without `task: null`, a task just given up would still
    // win over the new offer in `initTask`.
    submit(path, {}, { onReply: ({ taskList }) => this.takeChange({ taskList, task: null }, true) });
  }

  private finish(task: GuildTaskEntry) {
    claim(
      ServerMsg.guild_task_finish,
      {},
      {
        onReply: (reply) => {
          // `task` is the record's own object, so the next `initTask` shows the bubble instead of
          // the card.
          task.got = 1;
          takeGuildTotals(reply);
        },
        onShown: (reply) => this.addStars(reply),
      },
    );
  }

  private async addStars({ taskBoxsLvl, taskBoxsExp, taskBoxsNeedExp }: GuildTaskBox) {
    const record = guildTaskData.value!;
    // Compared before the assignment below overwrites the old level: going from 1 to 2 is a win,
    // staying at 1 is a rise.
    const isWon = taskBoxsLvl > record.taskBoxsLvl;
    Object.assign(record, { taskBoxsLvl, taskBoxsExp, taskBoxsNeedExp });
    // The record is already up to date here; a view that is not running skips just the animation
    // and the redraw.
    if (!this.isRunning) return;
    await this.until(isWon ? this.box.win(record, this.node) : this.box.rise(record));
    this.initTask();
  }
}
