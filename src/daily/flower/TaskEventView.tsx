/*
 * Shows a task event as a dialog with two tabs, a track of coin rewards and tasks grouped by day,
 * and lets the player collect from both. The view's `data` is the shared state: `draw` fills the
 * visible tab from it. A claim sends a request, its reply is dispatched as `RedFlowerRefresh`, and
 * `merge` copies that into `data`, redraws and passes the dot on to the login records. Subclasses
 * supply the header and the words for a day that has not begun. The references set in `render`
 * must exist before `onOpen` runs, since that fills the header and selects the first tab.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import { claimState } from "#core/kit/claims/claimState.ts";
import { TaskRow } from "#core/kit/claims/rows.tsx";
import { Track } from "#core/kit/claims/Track.tsx";
import {
  Bar,
  Caption,
  ComIconBubbleClick,
  Counter,
  Dialog,
  Dot,
  ItemRow,
  RewardRow,
  Tabs,
  Tile,
} from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { popRows } from "#core/kit/tabs/popRows.ts";
import { TabPages } from "#core/kit/tabs/TabPages.ts";
import { TimePill } from "#core/kit/values/TimePill.tsx";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { formatTimeLeft } from "#core/utils/times.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node, Sprite, tween, use } from "#engine";
import { DayToggle } from "./DayToggle.tsx";
import type { RedFlowerData, RedFlowerStep, RedFlowerTask } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    RedFlowerView: RedFlowerData;
    ComTaskView: RedFlowerData;
  }
  interface Events {
    /**
     * Partial, because `merge` overwrites just the fields that a sender supplies.
     */
    RedFlowerRefresh: Partial<RedFlowerData>;
  }
}

/**
 * These are also the positions in `tabDots` and `redFlowerDot`, so the order must stay the same in
 * all of them.
 */
const [trackTab, tasksTab] = [0, 1];
const stepHeight = 166;
/**
 * A missing record counts as zero seconds, which `closeIfOver` treats as an event that has ended.
 */
const remain = () => LoginData.exploreActivity.redFlower?.endRemain ?? 0;
/**
 * Replies go out as an event instead of straight to a view, so a claim answered after the dialog
 * has gone needs no reference to it.
 */
const renew = (reply: RedFlowerData) => EventCenter.dispatchEvent(EventConst.RedFlowerRefresh, reply);

/** An event of several days: tasks by the day earn coins, which climb a track of rewards. */
export abstract class TaskEventView extends BaseView<"RedFlowerView" | "ComTaskView"> {
  /**
   * Set by the reference in `render`, so it can be used from `fillHeader` but not in a constructor
   * or field initialiser.
   */
  protected title!: Label;
  /** Subclasses fill it with the event's picture and words. */
  protected header!: Node;
  /** The reward key of what the tasks pay. */
  protected coin = "redFlowerCoin";
  private coinInfo = use(ComIconBubbleClick);
  private pages = use(TabPages, { pause: 0.1, onShown: (index) => this.showPage(index) });
  /**
   * Filled by the references in `render`, in the order the dots are written there: the reward
   * track first, then the tasks.
   */
  private tabDots: Dot[] = [];
  private coins!: Label;
  /**
   * The coin icon beside the counter. Its source is set in `onOpen`, and its position is where
   * collected coins fly to.
   */
  private RedFlowerEffectNode!: Sprite;
  private steps!: BaseList;
  private tasks!: BaseList;
  private days!: Node;
  /**
   * A position in `taskList` after sorting, not the `day` number held by the entry: with days 3, 4
   * and 5, the value 0 means day 3.
   */
  private day = 0;

  override readonly handlers = {
    [EventConst.RedFlowerRefresh]: this.merge,
    [EventConst.RefreshRedPoint]: this.showDots,
  };

  protected abstract fillHeader(): void;
  /** Says that a day has not begun. */
  protected abstract refuseDay(): void;

  override render() {
    return (
      <Dialog titleRef={(title) => (this.title = title)} width={680} spacing={10} onClose={() => this.close()}>
        <Node size={[620, 214]}>
          <Node ref={(header) => (this.header = header)} />
          <TimePill
            size={[250, 46]}
            x={-150}
            y={-54}
            isPlain
            hasClock
            time={{ name: "TimerLabel", format: formatTimeLeft, remain, fontSize: 22 }}
          />
          <Counter
            iconRef={(icon) => (this.RedFlowerEffectNode = icon)}
            labelName="Coins"
            labelRef={(coins) => (this.coins = coins)}
            width={130}
            x={56}
            y={-54}
            components={[this.coinInfo]}
          />
        </Node>
        <Node size={[620, 84]}>
          <Tabs names={["ui_pets237", "ui_pets328"]} width={620} ref={(group) => (this.pages.tabs = group)} />
          {[-20, 286].map((x) => (
            <Dot ref={(dot) => this.tabDots.push(dot)} x={x} y={28} />
          ))}
        </Node>
        <Node size={[620, 600]} components={[this.pages]}>
          <ListField
            fixed
            name="RewardNode"
            ref={(list) => (this.steps = list)}
            item={listRow([580, stepHeight], (step: RedFlowerStep, index) => this.renderStep(step, index))}
            spacing={0}
            size={[580, 560]}
          />
          <Node name="TaskNode">
            <Node name="DaysNode" ref={(days) => (this.days = days)} y={258} />
            <ListField
              fixed
              y={-46}
              ref={(list) => (this.tasks = list)}
              item={listRow([580, 150], (task: RedFlowerTask) => this.renderTask(task))}
              size={[580, 470]}
            />
          </Node>
        </Node>
      </Dialog>
    );
  }

  /**
   * The header and coin icon are set before a tab is selected. The track opens first if at least
   * one step can be collected: with 60 coins, an uncollected step needing 50 selects it, while one
   * needing 80 leaves the tasks in front. The time is checked here as well as on the schedule, so
   * an event that is already over closes at once.
   */
  override onOpen() {
    const { flowerRewardsList, redFlowerCoin } = this.data;
    this.fillHeader();
    this.RedFlowerEffectNode.src = this.coinIcon;
    this.coinInfo.data = this.coin;
    this.schedule(() => this.closeIfOver(), 1);
    this.pages.select(flowerRewardsList.some(({ got, need }) => !got && need <= redFlowerCoin) ? trackTab : tasksTab);
    this.closeIfOver();
  }

  /**
   * Worked out at each use from `coin`, so a subclass that sets another reward key changes the
   * counter, the track, the task tiles and the flying pieces together.
   */
  private get coinIcon() {
    return getRewardObj(this.coin).icon;
  }

  private closeIfOver() {
    if (remain() <= 0) this.close();
  }

  /**
   * A flag missing from `redFlowerDot` counts as no dot.
   */
  private showDots() {
    for (const [index, dot] of this.tabDots.entries()) dot.count = Boolean(this.data.redFlowerDot[index]);
  }

  /**
   * Draws first because `draw` fills just the current tab; the list handed to `popRows` then holds
   * the rows of the newest data.
   */
  private showPage(tab: number) {
    this.draw();
    popRows(tab === trackTab ? this.steps : this.tasks);
  }

  /**
   * Brings the counter, the dots and the visible tab up to date. The hidden tab is left as it was,
   * which is harmless because `showPage` draws again when it is shown.
   */
  override draw() {
    const { flowerRewardsList, taskList, redFlowerCoin } = this.data;
    this.coins.string = String(redFlowerCoin);
    this.showDots();
    if (this.pages.current === trackTab) return this.steps.replaceAll(flowerRewardsList);
    // Sorts the list inside `data` itself, so that `day`, the toggles and the task list all use
    // the same positions.
    taskList.sort((a, b) => a.day - b.day);
    // The next event may have begun meanwhile.
    if (!taskList[this.day]?.unlock) this.day = 0;
    // With an empty `taskList` the selected entry is undefined, and the list is cleared instead of
    // failing.
    this.tasks.replaceAll(taskList[this.day]?.list ?? []);
    this.days.removeChildren();
    // At most seven toggles, centred on the fourth: positions 0, 3 and 6 land at x = -267, 0 and
    // 267. With fewer days the row still starts at the left.
    for (const [index, day] of taskList.slice(0, 7).entries()) {
      // A locked day keeps its toggle tappable, but a tap gives the subclass's message and leaves
      // the selection alone.
      const onClick = () => (day.unlock ? this.selectDay(index) : this.refuseDay());
      this.days.add(<DayToggle {...day} x={(index - 3) * 89} isChosen={index === this.day} onClick={onClick} />);
    }
  }

  /**
   * Fades the task list out, swaps its rows while it can't be seen, and fades it in again. Touches
   * stay covered throughout, so a second tap can't start an overlapping fade.
   */
  private async selectDay(index: number) {
    const uncover = coverTouches(this);
    const list = this.tasks.node;
    this.day = index;
    try {
      await tween(list).to(0.2, { opacity: 0 }).played();
      this.draw();
      await tween(list).to(0.2, { opacity: 255 }).played();
    } finally {
      // Runs after a failed or broken-off fade too; without it the list could stay transparent and
      // the view covered.
      list.opacity = 255;
      uncover();
    }
  }

  /**
   * Takes a reply into the open view, then carries the dot state outwards. The login records are
   * changed before the events are sent, so that listeners read the new values.
   */
  private merge(reply: Partial<RedFlowerData>) {
    // Keeps the same `data` object and skips keys it does not have. The reply to a step's claim
    // also carries `rewards`, for example, which is no part of the view's state.
    for (const [key, value] of Object.entries(reply)) if (key in this.data) Object.assign(this.data, { [key]: value });
    this.draw();
    // One flag set on either tab is enough: [0, 1] gives 1 and [0, 0] gives 0. Either login record
    // may be absent, so each is tested before it is written.
    const dot = this.data.redFlowerDot.some(Boolean) ? 1 : 0;
    for (const gate of [LoginData.exploreActivity.redFlower, LoginData.activity.redFlower]) if (gate) gate.dot = dot;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    EventCenter.dispatchEvent(EventConst.RefreshSelectWayItemRedPoint);
  }

  private renderCoins(count: number, isLit: boolean) {
    return (
      <Tile src={this.coinIcon} colour={isLit ? "green" : "grey"} size={[110, 110]} share={0.7}>
        <Caption string={String(count)} y={-36} fontSize={28} />
      </Tile>
    );
  }

  private renderStep({ id, need, got, rewardsList }: RedFlowerStep, index: number) {
    // The first step has no `before` and the last no `after`. The index falls outside the list and
    // gives undefined, which makes `Track` leave out that half of the line. With needs of 100, 200
    // and 300, the middle row gets 100 and 300.
    const [before, after] = [index - 1, index + 1].map((other) => this.data.flowerRewardsList[other]?.need);
    const coins = this.data.redFlowerCoin;
    // The state picks the action: a progress bar while locked, otherwise a claim button. With 150
    // coins a step needing 200 shows 150 of 200, and at exactly 200 it is no longer locked.
    const state = claimState(coins >= need, got);
    const action =
      state === "locked" ? (
        <Bar size={[148, 36]} max={need} value={coins} />
      ) : (
        <ClaimButton
          state={state}
          texts={{ ready: "ui_pets35" }}
          onClaim={() => claim(ServerMsg.red_flower_got_rewards, { id }, { onReply: renew })}
        />
      );
    // The knot lights by coins alone and stays lit after collecting, while the row's colour
    // follows the claim state. The first row is never grey, even when locked.
    return (
      <Node size={[580, stepHeight]}>
        <Track value={coins} before={before} need={need} after={after} height={stepHeight} x={-236} />
        <Sprite src={`image/activity/flower/knot${coins >= need ? "_lit" : ""}`} x={-236}>
          <Sprite src={this.coinIcon} fit={[62, 62]} y={6} />
          <Caption string={String(need)} y={-28} fontSize={28} />
        </Sprite>
        <ItemRow
          size={[468, 150]}
          x={56}
          action={action}
          colour={state === "ready" ? "orange" : state === "locked" && index > 0 ? "grey" : undefined}
        >
          <RewardRow
            rewards={Object.fromEntries(rewardsList.map(({ type, val }) => [type, val]))}
            isGot={Boolean(got)}
            maxWidth={244}
          />
        </ItemRow>
      </Node>
    );
  }

  private renderTask({ uuid, title, need, now, got, coin, goto }: RedFlowerTask) {
    const tile = this.renderCoins(coin, !got);
    // Both positions are read at the tap, before the request, because the reply's redraw replaces
    // the rows and this tile with them.
    const collect = () => {
      const [from, to] = [tile.toWorld(), this.RedFlowerEffectNode.node.toWorld()];
      const piece = () => <Sprite src={this.coinIcon} fit={[64, 64]} />;
      const onReply = (reply: RedFlowerData) => {
        // The coins fly only if the view still exists, but `renew` runs either way so that the
        // reply is still announced.
        if (this.isValid) ViewManager._ins.showFlyEffectNode(piece, `RedFlower${this.coinIcon}`, 20, from, to);
        renew(reply);
      };
      submit(ServerMsg.red_flower_got_task, { uuid }, { onReply });
    };
    const go = () => {
      DataProxy.gotoAimNew(goto);
      this.close();
    };
    return (
      <TaskRow
        width={580}
        tile={tile}
        text={title}
        values={{ 1: need }}
        value={now}
        max={need}
        state={claimState(now >= need, got)}
        texts={{ ready: "ui_shop214", go: "ui_pets34" }}
        onClaim={collect}
        onGo={go}
      />
    );
  }
}
