import { claim, submit } from "#core/flows/claim.ts";
import { colours, Ground, HudButton, Line } from "#core/kit/index.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { fill, Node, Sprite, stage, tween, use } from "#engine";
import { GuildBaseView } from "../GuildBaseView.ts";
import { guild, readAsMember, takeGuildTotals } from "../guild.ts";
import { KeepFresh } from "../KeepFresh.ts";
import { TaskBox } from "./TaskBox.tsx";
import { TaskCard } from "./TaskCard.tsx";
import type { GuildTaskBox, GuildTaskRecord } from "./wire.ts";

const deskHeight = 470;

function taskRulesClick() {
  openView(ViewType.ComHelp, [
    { title: i18n.t("guild64"), desc: i18n.t("guild65") },
    { title: i18n.t("guild66"), desc: i18n.t("guild67") },
  ]);
}

const contributeBtnClick = () =>
  readAsMember(ServerMsg.guild_task_contribute, {}, (reply) => openView(ViewType.GuildTaskContributeView, reply));

const RoleBubble = () => (
  <Node name="RoleBubble">
    <Sprite src="image/guild/task_role" x={-240} />
    <Sprite src="image/kit/row" size={[460, 200]} x={110}>
      <Line text="guild124" maxWidth={400} fontSize={28} lineHeight={40} color={colours.text} />
    </Sprite>
  </Node>
);

/** The guild's task tab: the player's task of the day, and the box that all members' stars fill. */
export class GuildBaseViewTask extends GuildBaseView {
  private box!: TaskBox;
  private desk!: Node;

  override render() {
    this.desk = <Node size={[750, deskHeight]} margins={{ centerX: 0, bottom: 0 }} />;
    const keepFresh = use(KeepFresh, { fetch: this.fetch, redraw: () => this.initTask() });
    return (
      <Node name="Tasks" margins={fill} components={[keepFresh]}>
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

  override fetch(done: () => void, failed: () => void) {
    const take = (record: GuildTaskRecord) => {
      guild.guildTaskData = record;
      done();
    };
    readAsMember(ServerMsg.guild_task_show, {}, take, failed);
  }

  override onEnable() {
    this.initTask();
  }

  private initTask(slides = false) {
    if (!this.isValid) return;
    const { task, taskList } = guild.guildTaskData;
    const shown = task ?? taskList[0];
    this.box.show(guild.guildTaskData);
    this.desk.removeChildren();
    if (task?.got) this.desk.add(<RoleBubble />);
    if (!shown || task?.got) return;
    const card = this.desk.add(
      <TaskCard
        task={shown}
        isTaken={Boolean(task)}
        onAct={() => (task ? this.finish() : this.accept(shown.id))}
        onRefresh={() => this.fetchOffer(ServerMsg.guild_task_refresh)}
        onGiveUp={() => this.fetchOffer(ServerMsg.guild_task_giveup)}
      />,
    );
    if (slides) tween(card).set({ x: stage.width }).to(0.3, { x: 0 }, "backOut").start();
  }

  private takeChange(change: Partial<GuildTaskRecord>, slides: boolean) {
    Object.assign(guild.guildTaskData, change);
    this.initTask(slides);
  }

  private accept(id: number) {
    submit(ServerMsg.guild_task_get, { id }, { onReply: ({ task }) => this.takeChange({ task }, false) });
  }

  private fetchOffer(path: "/guild/task-refresh" | "/guild/task-giveup") {
    submit(path, {}, { onReply: ({ taskList }) => this.takeChange({ taskList, task: null }, true) });
  }

  private finish() {
    const { task } = guild.guildTaskData;
    if (!task || task.got) return TipDefeat.show(i18n.t("guild196"));
    claim(
      ServerMsg.guild_task_finish,
      {},
      {
        onReply: (reply) => {
          task.got = 1;
          takeGuildTotals(reply);
        },
        onShown: (reply) => this.addStars(reply),
      },
    );
  }

  private addStars({ taskBoxsLvl, taskBoxsExp, taskBoxsNeedExp }: GuildTaskBox) {
    const isWon = taskBoxsLvl > guild.guildTaskData.taskBoxsLvl;
    const record = Object.assign(guild.guildTaskData, { taskBoxsLvl, taskBoxsExp, taskBoxsNeedExp });
    if (!this.isRunning) return;
    const redraw = () => this.initTask();
    if (isWon) this.box.win(record, this.node, redraw);
    else this.box.rise(record, redraw);
  }
}
