/*
 * Lists the daily and the season's tasks under two tabs, claims finished ones and sends their
 * points flying. The view keeps its own pass record, which may run ahead of the shared season
 * data: a claim's reply replaces it at once, while the main bar gets that reply when the points
 * land. The list and the footer both read this record, and reading the tasks swaps in the shared
 * one when that arrived later.
 */
import { submit } from "#core/flows/claim.ts";
import { TaskRow } from "#core/kit/claims/rows.tsx";
import { Caption, Dialog, Ground, Line, pointsOut, Tabs, TextButton, Tile } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { arrivalOf } from "#core/net/arrival.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { type Label, Node, Sprite, type ToggleGroup } from "#engine";
import { passRecord, refreshData, smash } from "../model/PetSmashProxy.ts";
import { flyPoints } from "./points.ts";
import { StripLift } from "./StripLift.ts";
import { describeTask, taskStates } from "./tasks.ts";
import type { PassRecord, SeasonPass, SeasonTask } from "./wire.ts";

const pointIcon = "image/kit/star";
const rowSize: [number, number] = [620, 150];
const banners = ["ui_pets336", "ui_pets338"] as const;
const sources = ["ui_pets334", "ui_pets335", "ui_pets337"] as const;

/**
 * A record without an arrival mark counts as 0.
 */
const orderOf = (pass: SeasonPass) => arrivalOf(pass)?.order ?? 0;

function PetSmashTaskItem(task: SeasonTask) {
  const points = (
    <Tile src={pointIcon} size={[110, 110]} colour="blue" share={0.66}>
      <Caption name="ScoreCnt" string={String(task.score)} y={-32} />
    </Tile>
  );
  const onClaim = () => {
    // The position is taken before the request, because the reply redraws the list and the tile
    // may no longer be in place by then.
    const from = points.toWorld();
    submit(ServerMsg.pet_fight_got_battle_pass_task, { id: task.id }, { onReply: (reply) => flyPoints(reply, from) });
  };
  return (
    <TaskRow
      size={rowSize}
      tile={points}
      string={describeTask(task)}
      value={task.nowVal}
      max={task.taskVal}
      state={taskStates[task.status]}
      texts={{ ready: "ui_shop214" }}
      onClaim={onClaim}
    />
  );
}

/** The daily and the season's tasks, which give pass points. */
export class PetSmashTaskView extends BaseView {
  private tab = 0;
  /** A claim shows here at once, while the season record takes it only when its points have landed. */
  private pass = smash.Data.battlePassNew;
  private tabs!: ToggleGroup;
  private banner!: Label;
  private list!: BaseList<SeasonTask>;
  private strip!: StripLift;
  private footer = <Node size={[650, 110]} />;

  override readonly record = passRecord;
  override readonly handlers = { [EventConst.PetSmashRefreshBPScore]: this.takeReply };

  override render() {
    const dialog = (
      <Dialog title="ui_pets328" width={700} spacing={12} onClose={() => this.hide()}>
        <Tabs
          ref={(tabs) => (this.tabs = tabs)}
          names={["ui_pets332", "ui_pets333"]}
          dots={["petSmashDailyTask", "petSmashSeasonTask"]}
          width={650}
          onSelect={(tab) => this.showTab(tab)}
        />
        <Line name="Banner" ref={(label) => (this.banner = label)} text={banners[0]} />
        <ListField
          width={650}
          ref={(list) => (this.list = list)}
          item={listRow(rowSize, PetSmashTaskItem)}
          size={[620, 680]}
          spacing={8}
          listName="BaseList"
        />
        {this.footer}
      </Dialog>
    );
    dialog.add(<StripLift name="TopEffectNode" ref={(strip) => (this.strip = strip)} />);
    return dialog;
  }

  override onOpen() {
    refreshData(passRecord.value);
    // Each opening starts from the shared record, whatever an earlier one left here.
    this.pass = smash.Data.battlePassNew;
    // The first tab with a lit dot is chosen: [0, 1] opens the season's tasks. With none lit the
    // index is -1 and the last tab stays.
    const lit = smash.Data.battlePassTaskDot.findIndex(Boolean);
    this.tabs.selected = lit < 0 ? this.tab : lit;
    // Called directly, so that the banner and the list are filled even if the selected tab has not
    // changed.
    this.showTab(this.tabs.selected);
  }

  override draw() {
    refreshData(passRecord.value);
    // The list goes before the footer: reading the tasks may replace the pass record, from which
    // the footer then takes its points and ticket state.
    this.list.replaceAll(this.tasks);
    this.showFooter();
  }

  override onCloseBefore() {
    // Closing during a flight must give the strip back, since it then hangs on a node inside this
    // dialog.
    this.strip.lower();
  }

  private get tasks() {
    // Reading the tasks can change the view's record. The shared one wins only if it arrived
    // strictly later, so a claim shown here is not undone by older data while its points fly.
    if (orderOf(smash.Data.battlePassNew) > orderOf(this.pass)) this.pass = smash.Data.battlePassNew;
    return this.tab === 0 ? this.pass.dailyTask : this.pass.seasonTask;
  }

  private showTab(tab: number) {
    this.tab = tab;
    this.banner.text = banners[tab]!;
    this.list.setDataProvider(this.tasks);
  }

  private takeReply({ battlePassNew }: Partial<PassRecord>) {
    // Comes before the test, so that the strip is lifted even for a reply without a pass.
    // flyPoints sends this event before it looks up the bar's position, so the strip has moved by
    // then.
    this.strip.hold();
    if (!battlePassNew) return;
    this.pass = battlePassNew;
    this.list.replaceAll(this.tasks);
    this.showFooter();
  }

  private showFooter() {
    // The three scores stand in the same order as the source texts: a win, a loss and the unlocked
    // ticket. Their columns are 152 apart, at x = -246, -94 and 58.
    const { configScores, hasBuy } = this.pass;
    const buy = () => openView(ViewType.PetSmashBattlePassUnlockView);
    this.footer.removeChildren();
    this.footer.add(
      <Node size={[650, 110]} components={hasBuy ? [] : [pointsOut()]}>
        <Ground src="image/kit/row_orange" />
        {sources.map((text, index) => (
          <Node x={-246 + 152 * index}>
            <Line text={text} fontSize={24} y={26} />
            <Sprite src={pointIcon} fit={[42, 42]} x={-38} y={-16} />
            <Caption string={`x${configScores[index]}`} anchor={[0, 0.5]} x={-14} y={-16} />
          </Node>
        ))}
        {hasBuy ? (
          <Sprite name="BtnUnlockGot" src="image/kit/check" x={232} />
        ) : (
          <TextButton
            name="BtnUnlock"
            text="ui_main11"
            isSmall
            colour="orange"
            size={[148, 72]}
            x={232}
            onClick={buy}
          />
        )}
      </Node>,
    );
  }
}
