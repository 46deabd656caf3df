/*
 * Builds the dice board and runs its moves. A roll or a witch's move arrives as an event, and its
 * promise goes to diceRoll.waitUntil, so that the roll's later stages can wait for the animation.
 * The move throws the dice if there are any, walks the figure and then checks it against the
 * server's cell in QipanInfoData. Payouts run apart from the move: flights counts the pieces still
 * in the air, and the purse is updated when they land or, with none in flight, when the event
 * ends.
 */
import { Served, show } from "#core/data/served.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { DiceRoleItem } from "#core/kit/figure/DiceRoleItem.tsx";
import { SmokeNode } from "#core/kit/figure/SmokeNode.tsx";
import { HudButton, NotchGap } from "#core/kit/index.ts";
import type { Reply } from "#core/net/wire.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { endFinger } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { PrefabMannager } from "#core/view/PrefabMannager.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { type Button, fill, guard, Node, preloadPictures, use } from "#engine";
import { DiceBuffItem } from "./DiceBuffItem.tsx";
import { AirportSite } from "./fruit/AirportSite.tsx";
import { setDailyEnergyDot, setSuperJackDot } from "./gates/dots.ts";
import { GateColumn } from "./gates/GateColumn.tsx";
import { feedPiggyBank, offerPiggyBank } from "./gates/piggyBank.ts";
import { leadToJigsaw } from "./leadToJigsaw.ts";
import { DiceMapNode, mapPictures } from "./map/DiceMapNode.tsx";
import { sitePlaces } from "./map/places.ts";
import { DiceProxy, QipanInfoData, scaleMapCnt } from "./model/DiceProxy.ts";
import { diceRoll } from "./model/DiceRoll.ts";
import { whenBoardIsFree } from "./model/whenBoardIsFree.ts";
import { Purse } from "./Purse.tsx";
import { takeRace } from "./race/Day3Proxy.ts";
import { RaceEffects } from "./race/RaceEffects.tsx";
import { RaceRankButton } from "./race/RaceRankButton.tsx";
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
    /** Throws the dice and walks the figure, when the server has decided the move. */
    DiceRollClick: { data: DiceRollReply };
    /** The steps to walk without dice, when the witch sends the figure on. */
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

/** What closes with the board: the splashes of the event cells, and the race's trophies in flight. */
const companions = [
  ViewType.EventsAttack,
  ViewType.EventsAd,
  ViewType.EventsRedbag,
  ViewType.EventsSteal,
  ViewType.Day3FlyAction,
];

/** The gushes of the witch's gold card, and the coins of each. */
const gushes = 3;
const gushPieces = 25;

/** The dice board: the player rolls, and the figure walks to the next cell and its event. */
export class NewDiceView extends BaseView {
  MapScale!: BoardScale;
  DiceMap!: DiceMapNode;
  RoleItem!: DiceRoleItem;
  /**
   * Filled by the refs in the order of rendering, left column first.
   */
  private columns: GateColumn[] = [];
  private airport!: AirportSite;
  private double!: DiceRoleDouble;
  private dice!: ThrownDice;
  private purse!: Purse;
  private rollBtn!: DiceRollBtn;
  private walk!: Walk;
  private home!: Button;
  /** Winnings that are still on their way to their counters. */
  private flights = 0;

  get eRollBtn() {
    return this.rollBtn.eRollBtn;
  }

  get eDiceBetBtn() {
    return this.rollBtn.eDiceBetBtn;
  }

  /**
   * Index 1 is the right column only as long as render puts the left one before it.
   */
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
    return (
      <Node margins={fill} touch={{}}>
        <Node name="View" margins={fill}>
          <BoardScale name="MapScale" ref={(scale) => (this.MapScale = scale)} margins={fill}>
            {this.renderMap()}
          </BoardScale>
          <ThrownDice ref={(dice) => (this.dice = dice)} margins={{ centerX: 0, centerY: 0 }} />
          <Node name="UI" margins={fill} components={[use(NotchGap)]}>
            <Purse ref={(purse) => (this.purse = purse)} margins={{ top: 10, centerX: 0 }} />
            <GateColumn
              name="eLeftLayout"
              side="left"
              ref={(column) => this.columns.push(column)}
              margins={{ top: 150, left: 10 }}
            >
              <HudButton
                name="BtnFreeDice"
                icon="image/dice/free_dice"
                text="ui_unlock30"
                dot="eDailyEnergyRed"
                onClick={() => {
                  endFinger();
                  openView(ViewType.FreeDiceView);
                }}
              />
            </GateColumn>
            <GateColumn
              name="eRightLayout"
              side="right"
              ref={(column) => this.columns.push(column)}
              margins={{ top: 150, right: 10 }}
            >
              <RaceRankButton name="CenterRankBtn2" scale={0.85} />
            </GateColumn>
            <Node name="buttonNode" margins={fill}>
              <Node name="bottom" size={[750, 340]} margins={{ bottom: 0, centerX: 0 }}>
                <HudButton
                  name="eCloseBtn"
                  icon="image/dice/home"
                  text="ui_dice145"
                  x={-296}
                  y={-70}
                  ref={(button) => {
                    // The button's own sound is off because closeBtnClick plays the closing sound
                    // itself.
                    button.sound = null;
                    this.home = button;
                  }}
                  onClick={() => this.closeBtnClick()}
                />
                <Node name="eDiceBuffGroup" x={-176} y={-20}>
                  <DiceBuffItem />
                </Node>
                <DiceRollBtn ref={(button) => (this.rollBtn = button)} />
              </Node>
            </Node>
          </Node>
          {this.DiceMap.notes}
          <RaceEffects margins={{ centerX: 0, centerY: 0 }} />
        </Node>
      </Node>
    );
  }

  /**
   * Has to run before render reads this.DiceMap.notes, because the ref in here sets DiceMap. That
   * holds since the map comes earlier in the tree.
   */
  private renderMap() {
    const map = <DiceMapNode name="DiceMap" ref={(made) => (this.DiceMap = made)} scale={scaleMapCnt} />;
    const { standing, gridNode, effectNode } = this.DiceMap;
    let smoke!: SmokeNode;
    let goal!: Node;
    // Inserted at the index of standing, so the smoke comes just before it among the siblings and
    // lies beneath the figure.
    gridNode.parent!.add(<SmokeNode name="RoleSmokeItem" ref={(made) => (smoke = made)} />, standing.index);
    effectNode.add(<TargetGuide ref={(made) => (goal = made)} />);
    standing.add(
      <DiceRoleItem ref={(made) => (this.RoleItem = made)}>
        <DiceRoleDouble ref={(made) => (this.double = made)} y={230} />
      </DiceRoleItem>,
    );
    standing.add(<RaceRankButton name="CenterRankBtn" isOnMap {...sitePlaces.podium} scale={1.2} />);
    standing.add(<AirportSite ref={(made) => (this.airport = made)} {...sitePlaces.airport} />);
    // Made last, because the refs above must have filled the figure, the smoke and the goal.
    this.walk = new Walk(this.DiceMap, this.RoleItem, smoke, goal);
    return map;
  }

  // --- Opening and closing ---

  override readonly handlers = {
    // The two numbers are the two dice: idx 3 and idx2 4 make a walk of 7 steps.
    [EventConst.DiceRollClick]: ({ data: { qipanInfo } }: { data: DiceRollReply }) =>
      diceRoll.waitUntil(this.move([qipanInfo.idx, qipanInfo.idx2])),
    // The 0 as second number makes move skip the dice.
    [EventConst.Role_go]: (steps: number) => diceRoll.waitUntil(this.move([steps, 0])),
    [EventConst.witch_goldGush]: () => diceRoll.waitUntil(this.witchGoldGush()),
    [EventConst.EndRoleEventFunc]: this.endRoleEventFunc,
    [EventConst.RefreshCoins]: this.refreshCoins,
    [EventConst.EndRollEffectEventFunc]: this.showWinnings,
    [EventConst.RefreshSuperJackDot]: setSuperJackDot,
    [EventConst.RefreshDailyEnergyDot]: setDailyEnergyDot,
  };

  override onOpen() {
    EventCenter.dispatchEvent(EventConst.MenuTopActive, false);
    EventCenter.dispatchEvent(EventConst.IslandActive, false);
    diceRoll.enterBoard(this);
    // The figure is placed from the known step at once, without waiting for the reply to
    // /dice/show.
    this.putFigure();
    this.airport.refresh();
    // The cloud that covers the transition stays until the map has loaded.
    preloadPictures(mapPictures).then(() => ViewManager._ins.hideCloud());
    // Not awaited, so the opening does not depend on this preload.
    void PrefabMannager.preload([ViewType.TipDrupItemView]);
    show(this, new Served<Reply<"/dice/show">>("/dice/show", {}), (reply) => {
      takeRace(reply.day3);
      DataProxy.refreshEnergy(reply, true);
      EventCenter.dispatchEvent(EventConst.RefreshSuperJackDot, reply.superJackDot);
      setDailyEnergyDot(reply.dailyEnergyDot);
    });
  }

  /** What has been read anew may bring a move whose reply was lost. */
  override draw() {
    // Only at rest: during a roll the figure is still on its way and differs from the server's
    // step, and putting it there would cut the walk short.
    if (diceRoll.stage === "rest") {
      if (this.walk.cell !== QipanInfoData.step) this.putFigure();
      this.DiceMap.updateGrid();
    }
    // An event that the player has paid for but not seen.
    if (DiceProxy.pendingEvent()) guard(() => whenBoardIsFree(this).then(() => diceRoll.resume()), this.node);
  }

  override onClose() {
    // QipanInfoData outlives the view, so lists left over from an event would still be there at
    // the next opening.
    Object.assign(QipanInfoData, { attackList: [], adList: [], redBagList: [] });
    for (const view of companions) UIView._ins.destroyView(view);
    // Undoes the two switches that onOpen made.
    EventCenter.dispatchEvent(EventConst.IslandActive, true);
    EventCenter.dispatchEvent(EventConst.MenuTopActive, true);
    leadToJigsaw();
  }

  override update() {
    // The button should be enabled exactly when the dice are not running, so equal values mean it
    // is out of date. It is written only on such a change and not in every frame.
    if (this.home.interactable === Global.diceRuning) this.home.interactable = !Global.diceRuning;
  }

  private closeBtnClick() {
    // The button follows diceRuning once a frame, so a tap may still arrive just after a roll has
    // begun.
    if (Global.diceRuning) return;
    SoundManager._ins.playEffect(SoundType.normal_close_btn);
    // With SelectWayView shown, closing the board is enough to return to it; otherwise the way
    // leads to the town.
    if (UIView._ins.isShow(ViewType.SelectWayView)) this.close();
    else ViewManager._ins.viewToTown();
  }

  private putFigure() {
    this.walk.put(QipanInfoData.step);
    this.lookAtFigure();
  }

  // --- A move ---

  /** Throws the dice and walks. A witch's move has only one number, and no dice. */
  private async move([first, second]: [number, number]) {
    const steps = first + second;
    try {
      if (second) {
        this.lookAtFigure(0.5);
        // The dice start from the roll button's position in the world.
        await this.dice.throw([first, second], this.eRollBtn.toWorld());
        this.walk.aim(steps);
        await this.dice.showSum();
      }
      // The camera begins to follow before the first step, since walk.go ends only with the walk.
      this.MapScale.glideAfter(this.RoleItem.node);
      await this.walk.go(steps);
    } finally {
      // In finally, so that a failed throw or walk still clears the dice and corrects the
      // position. If the view was destroyed in the meantime, there is nothing left to settle.
      if (this.isValid) this.arrive();
    }
  }

  private arrive() {
    const { step } = QipanInfoData;
    this.dice.clear();
    // If the figure ended on cell 12 while the server says 15, it is put on 15 and a toast tells
    // the player.
    if (this.walk.cell !== step) {
      // The server's position wins.
      this.walk.put(step);
      TipDefeat.show(i18n.t("tips13"));
    }
    this.lookAtFigure(0.2);
    this.purse.keep();
  }

  /** Plays a cell's payout. The counters update when the pieces land. */
  pay(currency: Currency, pieces?: number) {
    // Without roll data the amount shown is 0 and the doubling is not played.
    const { rewards, isDoubleGold } = Global.lastRollData ?? {};
    const from = this.walk.topOf();
    gushOut(currency, from, this.DiceMap.mapEffectNode, pieces);
    // Counted up before the flight starts, so that showWinnings leaves the purse alone until the
    // landing. Each landing counts one down and dispatches RefreshCoins with true, which shows the
    // purse even if another flight is still under way.
    this.flights++;
    flyHome(currency, from, () => {
      this.flights--;
      EventCenter.dispatchEvent(EventConst.RefreshCoins, true);
    });
    showAmount(rewards?.[currency] ?? 0, this.RoleItem.node);
    if (isDoubleGold) this.double.animationDoubleGold();
  }

  /** The witch's gold card. */
  private async witchGoldGush() {
    for (let left = gushes; left > 0; left--) {
      SoundManager._ins.playEffect(SoundType.gold);
      // The first two gushes are only for show, each followed by a pause of 0.3 seconds. The last
      // goes through pay, so the amount appears once and a single flight updates the purse.
      if (left === 1) return this.pay("gold", gushPieces);
      gushOut("gold", this.walk.topOf(), this.DiceMap.mapEffectNode, gushPieces);
      await this.after(0.3);
    }
  }

  /** With true, the counters show the move's winnings. */
  private refreshCoins(isSeen?: boolean) {
    // Without true the event changes nothing here, so a new balance does not give away winnings
    // that are still in flight.
    if (isSeen) this.purse.show();
  }

  private showWinnings() {
    // With pieces in the air the purse waits, and the landing in pay shows it instead.
    if (!this.flights) this.purse.show();
  }

  private endRoleEventFunc() {
    // The event may have changed the cells, so the grid is redrawn before the winnings and the
    // follow-ups.
    this.DiceMap.updateGrid();
    this.showWinnings();
    this.airport.afterLanding();
    offerPiggyBank();
    // The gate is undefined when neither column shows it, and is handed on as such.
    feedPiggyBank(this.RoleItem.node, this.gate("ePiggyBankGate"));
    EventCenter.dispatchEvent(EventConst.RefreshStealInfo, false);
  }
}
