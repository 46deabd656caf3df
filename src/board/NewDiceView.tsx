import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { HudButton } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { fill, Node, preloadPictures } from "#engine";
import { DiceRoleItem } from "../core/kit/figure/DiceRoleItem.tsx";
import { SmokeNode } from "../core/kit/figure/SmokeNode.tsx";
import { diceRoll } from "./diceRoll.ts";
import { setDailyEnergyDot, setSuperJackDot } from "./gates/dots.ts";
import { GateColumn } from "./gates/GateColumn.tsx";
import { feedPiggyBank, offerPiggyBank } from "./gates/piggyBank.ts";
import { DiceBuffItem } from "./items/DiceBuffItem.tsx";
import { Purse } from "./items/Purse.tsx";
import { AirportSite } from "./links/AirportSite.tsx";
import { leadToJigsaw } from "./links/leadToJigsaw.ts";
import { RaceEffects } from "./links/RaceEffects.tsx";
import { RaceRankButton } from "./links/RaceRankButton.tsx";
import { DiceMapNode, mapPictures } from "./map/DiceMapNode.tsx";
import { sitePlaces } from "./map/places.ts";
import { QipanInfoData, scaleMapCnt } from "./model/DiceProxy.ts";
import { isRankRewardWaiting } from "./race/Day3Proxy.ts";
import { DiceRollBtn } from "./roll/DiceRollBtn.tsx";
import { BoardScale } from "./walk/BoardScale.ts";
import { DiceRoleDouble } from "./walk/DiceRoleDouble.tsx";
import { type Currency, flyHome, gushOut, showAmount } from "./walk/payOut.tsx";
import { TargetGuide } from "./walk/TargetGuide.tsx";
import { ThrownDice } from "./walk/ThrownDice.tsx";
import { Walk } from "./walk/Walk.ts";
import type { DiceRollReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    DiceRollClick: { data: DiceRollReply };
    /** The steps to walk. */
    Role_go: number;
    /** The count of the dot. */
    RefreshSuperJackDot: number;
    RefreshDailyEnergyDot: number;
  }
}

declare module "#core/view/ComponentManager.ts" {
  interface LiveComponents {
    NewDiceView: NewDiceView;
  }
}

/** The splashes of the event cells, which close with the board. */
const splashes = [ViewType.EventsAttack, ViewType.EventsAd, ViewType.EventsRedbag, ViewType.EventsSteal];

/** In seconds; the longest throw and walk take less than half of it. */
const longestMove = 15;

/** The coins of each of the witch's three gushes. */
const witchPieces = 25;

/** The dice board: the player rolls, and the figure walks to the next cell and its event. */
export class NewDiceView extends BaseView {
  MapScale!: BoardScale;
  DiceMap!: DiceMapNode;
  RoleItem!: DiceRoleItem;
  private columns: GateColumn[] = [];
  private airport!: AirportSite;
  private double!: DiceRoleDouble;
  private dice!: ThrownDice;
  private purse!: Purse;
  private rollBtn!: DiceRollBtn;
  private walk!: Walk;
  /** Winnings that are still on their way to their counters. */
  private flights = 0;
  private isMoving = false;

  get eRollBtn() {
    return this.rollBtn.eRollBtn;
  }

  get eDiceBetBtn() {
    return this.rollBtn.eDiceBetBtn;
  }

  get eRightLayout() {
    return this.columns[1]!.node;
  }

  /** A gate of either column, if it is shown. */
  gate(name: string): Node | undefined {
    return this.columns.map((column) => column.gate(name)).find(Boolean);
  }

  lookAtFigure(seconds = 0) {
    this.MapScale.lookAt(this.RoleItem.node, seconds);
  }

  override render() {
    const top = Global.isNotchMobile ? 90 : 10;
    return (
      <Node margins={fill} touch={{}}>
        <Node name="View" margins={fill}>
          <BoardScale name="MapScale" ref={(scale) => (this.MapScale = scale)} margins={fill}>
            {this.renderMap()}
          </BoardScale>
          <ThrownDice ref={(dice) => (this.dice = dice)} margins={{ centerX: 0, centerY: 0 }} />
          <Node name="UI" margins={fill}>
            <Purse ref={(purse) => (this.purse = purse)} margins={{ top, centerX: 0 }} />
            <GateColumn
              name="eLeftLayout"
              side="left"
              ref={(column) => this.columns.push(column)}
              margins={{ top: top + 140, left: 10 }}
            >
              <HudButton
                name="BtnFreeDice"
                icon="image/dice/free_dice"
                text="ui_unlock30"
                dot="eDailyEnergyRed"
                onClick={() => openView(ViewType.FreeDiceView)}
              />
            </GateColumn>
            <GateColumn
              name="eRightLayout"
              side="right"
              ref={(column) => this.columns.push(column)}
              margins={{ top: top + 140, right: 10 }}
            >
              <RaceRankButton name="CenterRankBtn2" />
            </GateColumn>
            <Node name="buttonNode" margins={fill}>
              <Node name="bottom" size={[750, 340]} margins={{ bottom: 0, centerX: 0 }}>
                <HudButton
                  name="eCloseBtn"
                  icon="image/dice/home"
                  text="ui_dice145"
                  x={-296}
                  y={-70}
                  ref={(button) => (button.sound = null)}
                  onClick={() => this.closeBtnClick()}
                />
                <Node name="eDiceBuffGroup" x={-176} y={-20}>
                  <DiceBuffItem />
                </Node>
                <DiceRollBtn ref={(button) => (this.rollBtn = button)} />
              </Node>
            </Node>
          </Node>
          <RaceEffects margins={{ centerX: 0, centerY: 0 }} />
        </Node>
      </Node>
    );
  }

  private renderMap() {
    const map = <DiceMapNode name="DiceMap" ref={(made) => (this.DiceMap = made)} scale={scaleMapCnt} />;
    const { standing, gridNode, effectNode } = this.DiceMap;
    let smoke!: SmokeNode;
    let goal!: Node;
    gridNode.parent!.add(<SmokeNode name="RoleSmokeItem" ref={(made) => (smoke = made)} />, standing.index);
    effectNode.add(<TargetGuide ref={(made) => (goal = made)} />);
    standing.add(
      <DiceRoleItem ref={(made) => (this.RoleItem = made)}>
        <DiceRoleDouble ref={(made) => (this.double = made)} y={230} />
      </DiceRoleItem>,
    );
    standing.add(<RaceRankButton name="CenterRankBtn" isOnMap {...sitePlaces.podium} scale={1.2} />);
    standing.add(<AirportSite ref={(made) => (this.airport = made)} {...sitePlaces.airport} />);
    this.walk = new Walk(this.DiceMap, this.RoleItem, smoke, goal);
    return map;
  }

  // --- Opening and closing ---

  override readonly handlers = {
    [EventConst.DiceRollClick]: this.diceRollClick,
    [EventConst.Role_go]: this.roleGo,
    [EventConst.witch_goldGush]: this.witchGoldGush,
    [EventConst.EndRoleEventFunc]: this.endRoleEventFunc,
    [EventConst.RefreshCoins]: this.refreshCoins,
    [EventConst.EndRollEffectEventFunc]: this.settle,
    [EventConst.RefreshSuperJackDot]: setSuperJackDot,
    [EventConst.RefreshDailyEnergyDot]: setDailyEnergyDot,
    [EventConst.initDayAndNight]: this.followServer,
  };

  override onOpen() {
    EventCenter.dispatchEvent(EventConst.MenuTopActive, false);
    EventCenter.dispatchEvent(EventConst.IslandActive, false);
    diceRoll.enterBoard();
    this.putFigure();
    this.airport.refresh();
    // The cloud that covers the transition stays until the map has loaded.
    preloadPictures(mapPictures).then(() => ViewManager._ins.hideCloud());
    HttpServer._ins.getReq(ServerMsg.dice_show, {}, (reply) => {
      QipanInfoData.day3 = reply.day3;
      EventCenter.dispatchEvent(EventConst.ActivityDay3Refresh);
      if (isRankRewardWaiting() && this.node.isValid) openView(ViewType.Day3RewardView);
      DataProxy.refreshEnergy(reply, true);
      EventCenter.dispatchEvent(EventConst.RefreshSuperJackDot, reply.superJackDot);
      setDailyEnergyDot(reply.dailyEnergyDot);
    });
  }

  override onClose() {
    diceRoll.leaveBoard();
    for (const splash of splashes) UIView._ins.destroyView(splash);
    EventCenter.dispatchEvent(EventConst.IslandActive, true);
    EventCenter.dispatchEvent(EventConst.MenuTopActive, true);
    leadToJigsaw();
  }

  private closeBtnClick() {
    if (Global.diceRuning) return;
    SoundManager._ins.playEffect(SoundType.normal_close_btn);
    if (UIView._ins.isShow(ViewType.SelectWayView)) return this.close();
    const views = ViewManager._ins;
    views.showCloud(2, () => {
      views.viewToTown();
      views.hideCloud();
    });
  }

  // --- A move ---

  private diceRollClick({ data }: { data: DiceRollReply }) {
    const over = diceRoll.hold();
    const { idx, idx2 } = data.qipanInfo;
    const steps = idx + idx2;
    this.startMove();
    // A witch's move has no dice; it arrives here when its reply was lost and is repeated for this roll.
    if (!idx2) return this.go(steps, over);
    this.lookAtFigure(0.5);
    this.dice.throw({
      faces: [idx, idx2],
      from: this.eRollBtn.toWorld(),
      still: () => this.walk.aim(steps),
      done: () => this.go(steps, over),
    });
  }

  /** The witch sends the figure on, without dice. */
  private roleGo(steps: number) {
    this.startMove();
    this.go(steps, diceRoll.hold());
  }

  /** An animation that never ends, such as one that failed to load, must not lock the board. */
  private startMove() {
    this.isMoving = true;
    this.scheduleOnce(this.abortMove, longestMove);
  }

  private abortMove = () => {
    if (this.isMoving) diceRoll.abort();
  };

  /** After a roll that was cut short, clears away what it left and puts the figure where the server has it. */
  private settle() {
    if (!this.flights) this.purse.show();
    if (!this.isMoving) return;
    this.isMoving = false;
    this.dice.clear();
    // The roll's winnings were taken without a landing that would show them.
    EventCenter.dispatchEvent(EventConst.RefreshCoins, true);
    this.putFigure();
    this.DiceMap.updateGrid();
  }

  /** A re-entry may bring a move whose reply was lost. */
  private followServer() {
    if (diceRoll.stage !== "rest" || this.walk.cell === QipanInfoData.step) return;
    this.putFigure();
    this.DiceMap.updateGrid();
  }

  private putFigure() {
    this.walk.put(QipanInfoData.step);
    this.lookAtFigure();
  }

  private go(steps: number, over: () => void) {
    this.MapScale.glideAfter(this.RoleItem.node);
    this.walk.go(steps, () => {
      this.arrive();
      over();
    });
  }

  private arrive() {
    const { step } = QipanInfoData;
    if (this.walk.cell !== step) {
      // The server's position wins.
      this.walk.put(step);
      TipDefeat.show(i18n.t("tips13"));
    }
    this.lookAtFigure(0.2);
    this.purse.keep();
    this.isMoving = false;
  }

  /** Plays a cell's payout. The counters update when the pieces land. */
  pay(currency: Currency, pieces?: number) {
    const { rewards, isDoubleGold } = Global.lastRollData ?? {};
    const from = this.walk.topOf();
    gushOut(currency, from, this.DiceMap.mapEffectNode, pieces);
    this.flights++;
    flyHome(currency, from, () => {
      this.flights--;
      EventCenter.dispatchEvent(EventConst.RefreshCoins, true);
    });
    showAmount(rewards?.[currency] ?? 0, this.RoleItem.node);
    if (isDoubleGold) this.double.animationDoubleGold();
  }

  /** The witch's gold card: the coins gush three times. */
  private witchGoldGush() {
    const over = diceRoll.hold();
    let left = 3;
    const next = () => {
      SoundManager._ins.playEffect(SoundType.gold);
      if (--left) return gushOut("gold", this.walk.topOf(), this.DiceMap.mapEffectNode, witchPieces);
      this.pay("gold", witchPieces);
      over();
    };
    this.schedule(next, 0.3, left, 0);
  }

  /** With true, the counters show the move's winnings. */
  private refreshCoins(isSeen?: boolean) {
    if (isSeen) this.purse.show();
  }

  private endRoleEventFunc() {
    this.DiceMap.updateGrid();
    if (!this.flights) this.purse.show();
    this.airport.afterLanding();
    offerPiggyBank();
    feedPiggyBank(this.RoleItem.node, this.gate("ePiggyBankGate"));
    EventCenter.dispatchEvent(EventConst.RefreshStealInfo, false);
  }
}
