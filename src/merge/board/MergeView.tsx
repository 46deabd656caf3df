/*
 * Builds the merge screen to fit the stage and connects the order strip, the board, the selection
 * panel and the resource bar through the shared mergeData. Events and button callbacks change the
 * data through mergeAction and then redraw the parts concerned. A tick each second runs the
 * timers, refreshes clocks and numbers, and offers a hint when the player has been idle. Claimed
 * orders pass through a longer sequence, in which the strip is held still until the customer has
 * gone and the queued moves are sent. Opening the view also resumes the guide where it stands, and
 * closing it sends what is still queued.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Ground, HudButton, IconButton } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { lift } from "#core/kit/locks/lift.tsx";
import { Retry } from "#core/net/Retry.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { IslandCover } from "#core/view/IslandCover.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { fill, guard, isTouched, Node, Sprite, stage, use, type Vec2 } from "#engine";
import { mergeGuideStep } from "../model/announcements.ts";
import { MergeProxy, upgradeOf } from "../model/MergeProxy.ts";
import { countDownTimers, mergeData } from "../model/mergeData.ts";
import { mergeAction, mergeActionUpdate, readBoard, syncBoard } from "../model/moveQueue.ts";
import { AutoMerge } from "./AutoMerge.tsx";
import { endStep, MergeStep, showStep } from "./boardGuide.ts";
import { MergeBoard } from "./MergeBoard.tsx";
import type { ItemRequest } from "./MergeIcon.tsx";
import type { OrderClaim } from "./MergeOrderItem.tsx";
import { OrderStrip } from "./OrderStrip.tsx";
import { ResourceBar } from "./ResourceBar.tsx";
import { SelectionPanel } from "./SelectionPanel.tsx";

/** How long a customer takes to accept their goods. */
const claimSeconds = 1.3;
/** Where the counter ends and the customers stand. */
const counterEdge = 474;
/** On a shorter screen everything is a little smaller, so that the customers stay clear of the resource bar. */
const roomyHeight = 1410;

/** With the resource bar above them. Where there is less room, the town lies in the distance. */
const housesHeight = 365;

/**
 * True while a producer's running upgrade has counted down to 0. It stays true until the board
 * data changes, so passSecond asks for a new reading on every tick and relies on readAgain to drop
 * the repeats.
 */
const hasStepEnded = () =>
  Object.values(mergeData.board).some(({ produce }) => {
    const upgrade = produce && upgradeOf(produce);
    return upgrade?.isRunning && upgrade.secondsLeft === 0;
  });

/** The merge game's screen: it puts the board, the orders and the panel together, and keeps them up to date. */
export class MergeView extends BaseView {
  orders!: OrderStrip;
  auto!: AutoMerge;
  private board!: MergeBoard;
  private panel!: SelectionPanel;
  private resources!: ResourceBar;
  private noClickTime = 0;
  /**
   * Stays true after a failed reading as well, so that new requests are ignored until an attempt
   * succeeds.
   */
  private isRereading = false;
  private readonly reread = new Retry(
    (ended) =>
      readBoard((isRead) => {
        ended(isRead);
        this.isRereading = !isRead;
        if (isRead) EventCenter.dispatchEvent(EventConst.RefreshMergeUpProduceView);
      }),
    this,
  );

  override readonly handlers = {
    // This object is made before render has set the board and the other parts, so the arrows look
    // them up when the event arrives.
    [EventConst.NewMergeIcon]: (request: ItemRequest) => this.board.generate(request),
    [EventConst.NewMergeIconForReward]: (request: ItemRequest) => this.board.generateByRewardList(request),
    [EventConst.MergeOrderComplete]: this.orderComplete,
    [EventConst.MergeRegreshData]: this.draw,
    [EventConst.MergeRefreshAuto]: () => this.auto.initTry(),
    // Bag, atlas and orders may have changed together with the rest of the player's state.
    [EventConst.initDayAndNight]: this.readAgain,
    [EventConst.RefreshCoins]: this.showNumbers,
    [EventConst.RefreshHeart]: this.showNumbers,
    // The bar lies above all views, and would cover the title and the way out of a full-screen panel.
    [EventConst.menuTopTitle]: (mode: number) => {
      // The bar is shown in mode 2 and hidden in all other modes.
      this.eResource.active = mode === 2;
    },
  };

  override render() {
    const isPaid = Boolean(LoginData.paid?.switch);
    const [top, bottom] = Global.isNotchMobile ? [90, 20] : [0, 0];
    const scale = Math.min(1, stage.height / roomyHeight);
    // Puts the origin of the play area 667 scaled units above the bottom inset. On a stage 1600
    // high without a notch the scale is 1, so middle is -800 + 667 = -133 and the counter's edge
    // is at 341.
    const middle = bottom - stage.height / 2 + 667 * scale;
    const edge = middle + counterEdge * scale;
    // Measures what is left between the counter and the top inset. A height of 1600 without a
    // notch leaves 800 - 341 = 459, enough for the houses; a height of 1410 leaves 269, so the low
    // picture is used.
    const isLow = stage.height / 2 - edge - top < housesHeight;
    const redraw = () => this.draw();
    // Any touch on the screen starts the idle count again, see passSecond.
    const touch = { watch: true, start: () => (this.noClickTime = 0) };
    return (
      <Node margins={fill} touch={touch} components={[use(MenuCover, { isWhole: true }), use(IslandCover, {})]}>
        <Ground src="image/miniGames/merge/sky" touch={{}} />
        <Sprite src={`image/miniGames/merge/outlook${isLow ? "_low" : ""}`} anchor={[0.5, 0]} y={edge} />
        <Sprite src="image/miniGames/merge/counter" anchor={[0.5, 1]} size={[750, 1200]} y={edge} />
        <Node name="View" y={middle} scale={scale}>
          <OrderStrip
            ref={(strip) => (this.orders = strip)}
            y={492}
            shownWidth={750 / scale}
            onBox={(from) => this.onClickRewardBox(from)}
          />
          <SelectionPanel ref={(panel) => (this.panel = panel)} y={-484} onChange={redraw} />
          <Node name="eBottom" y={-604} scale={0.94}>
            <IconButton name="BtnClose" kind="back" x={-318} onClick={() => this.close()} />
            <HudButton
              name="btnBag"
              icon="image/miniGames/merge/bag"
              text="mergeDes181"
              x={-212}
              onClick={() => openView(ViewType.MergeBags)}
            />
            <HudButton
              name="btnAtlas"
              icon="image/miniGames/merge/atlas"
              text="mergeDes165"
              x={-106}
              onClick={() => openView(ViewType.MergeAtlas)}
            />
            <AutoMerge ref={(auto) => (this.auto = auto)} x={52} />
            <HudButton
              name="btnEnergy"
              icon="image/comIcon/comIcon_mergeEnergy"
              text="mergeDes212"
              dot="mergeEnergy"
              x={208}
              active={isPaid}
              onClick={() => MergeProxy.OpenMergeEnergy()}
            />
            <HudButton
              name="btnLittlePet"
              icon="image/miniGames/merge/littlePet"
              text="mergeDes213"
              x={314}
              active={isPaid}
              onClick={() => DataProxy.gotoAimNew("littlePetShop")}
            />
            <HudButton
              name="btnWelf"
              icon="image/miniGames/merge/icon/1206"
              text="mergeDes209"
              dot="mergeGift"
              active={false}
              onClick={() => DataProxy.gotoAimNew("mergeWelfare")}
            />
          </Node>
          <MergeBoard ref={(board) => (this.board = board)} y={-12} onChange={redraw} />
          <Node name="info">
            {/* The board shows no goal card. The finger for it lands on the first thing to claim in the order strip. */}
            <Node name="eNewGoalMainItem" x={-335} y={515} />
          </Node>
        </Node>
        <Sprite src="image/miniGames/merge/awning" margins={{ top: 0 }} />
        <ResourceBar ref={(bar) => (this.resources = bar)} margins={{ top }} />
      </Node>
    );
  }

  get eResource() {
    return this.resources.node;
  }

  override onOpen() {
    // The path follows the node names given in render, so renaming one of them there breaks this
    // lookup.
    this.board.bag = this.node.find("View/eBottom/btnBag")!;
    // AutoMerge gets its board before initTry is called below.
    this.auto.board = this.board;
    lift(this.eResource, this, UIView._ins.layerMap.topLayer);
    // onClose switches this back on, so the two calls must stay a pair.
    EventCenter.dispatchEvent(EventConst.MenuTopActive, false);
    this.auto.initTry();
    this.schedule(() => this.passSecond(), 1);
    guard(() => this.resumeGuide());
  }

  override onClose() {
    EventCenter.dispatchEvent(EventConst.MenuTopActive, true);
    mergeActionUpdate();
  }

  /** Called by the guide. */
  startGuideFinger() {
    this.board.startGuideFinger();
  }

  private async resumeGuide() {
    if (mergeGuideStep() > MergeStep.farewell) return;
    // An earlier step is moved forward to the merge step, the first one this screen shows.
    if (mergeGuideStep() < MergeStep.merge) services.setGuideStep?.(GuideEventType.GuideMerge, MergeStep.merge);
    // Touches are blocked for the short wait before the step appears. The finally lifts the block
    // even if the wait is broken off.
    const unblock = coverTouches(this);
    try {
      await this.after(0.2);
    } finally {
      unblock();
    }
    showStep(mergeGuideStep());
  }

  override draw() {
    this.board.redraw();
    this.orders.redraw();
    this.showNumbers();
  }

  /**
   * The light part of draw: it leaves the board and the orders alone, so it can run each second
   * and whenever coins or hearts change. The panel is redrawn too, as it shows remaining times.
   */
  private showNumbers() {
    this.resources.showEnergy();
    this.panel.initSelectTip(this.board.selected);
  }

  private readAgain() {
    if (this.isRereading) return;
    this.isRereading = true;
    this.reread.start();
  }

  private passSecond() {
    if (countDownTimers()) syncBoard();
    if (hasStepEnded()) this.readAgain();
    this.board.updateClocks();
    this.showNumbers();
    // With a tipSecond of 5 the first five ticks return here and the sixth gives the hint. The
    // count then starts over, so an idle player gets another one six ticks later.
    if (++this.noClickTime <= mergeData.tipSecond) return;
    this.noClickTime = 0;
    this.board.checkTips();
  }

  /** The claim is recorded at once, so that its items cannot be used twice; it is sent when the customer has left. */
  private async orderComplete({ id, posList, posWorld }: OrderClaim) {
    this.auto.stop();
    // A truthy result means the action was not carried out, so nothing flies and the strip is not
    // held.
    if (mergeAction({ type: "finishOrder", id, posList })) return;
    for (const [index, key] of posList.entries()) this.board.iconAt(key).iconFlyTo(posWorld[index]!);
    // This must come before draw. Otherwise the strip would hand the claimed order's row to
    // another order while its customer is still walking off.
    this.orders.leaving++;
    this.draw();
    // The guide step is read before endStep ends it. Touches are covered just for a claim made
    // during that step; other claims leave the board playable.
    const unblock = mergeGuideStep() === MergeStep.order ? coverTouches(this) : undefined;
    endStep(MergeStep.order, () => {});
    try {
      await this.after(claimSeconds);
      // The reward would take an item out of the player's hand.
      while (isTouched()) await this.after(0.1);
    } finally {
      unblock?.();
    }
    // A count rather than a flag, because claims can overlap. If a second one starts while the
    // first is leaving, the first brings the count from 2 to 1 and the rows stay; the second
    // brings it to 0 and they are redrawn.
    this.orders.leaving--;
    this.orders.redraw();
    mergeActionUpdate();
    showStep(MergeStep.farewell);
  }

  private onClickRewardBox(from: Vec2) {
    // The box needs a free cell, and without one it stays in the strip and a message is shown.
    const pos1 = MergeProxy.getEmptyPos();
    if (!pos1) return TipDefeat.show(i18n.t("mergeDes161"));
    if (mergeAction({ type: "gotBox", pos1 })) return;
    // The box's content is already recorded at pos1 here, so this adds the flight from the strip
    // to that cell.
    this.board.flyIn(pos1, from);
    this.orders.redraw();
    this.scheduleOnce(syncBoard, 0.4);
  }
}
