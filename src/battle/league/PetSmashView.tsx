/*
 * Shows the league's main screen and runs a fight from the tap to its last animation. The season
 * record lives in smash.Data; draw loads it from the view's data, while snapshot keeps the state
 * last shown. After a fight the two are compared to choose the star sound, the grade view and the
 * flight of pass points. Replies and views are awaited, so the later steps check isOpen before
 * they touch the screen. onOpen has to run before draw, because showPass does nothing until isOpen
 * is true.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Caption, Counter, colours, HudButton, IconButton, Switch, TextButton, TimeCaption } from "#core/kit/index.ts";
import { hold } from "#core/kit/locks/hold.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Const } from "#core/state/Const.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { FileCtl } from "#core/utils/FileCtl.ts";
import { fitLiuhaiping } from "#core/utils/nodes.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { deepClone } from "#core/utils/StaticFunc.ts";
import { timeIn } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, type Label, Node, Sprite, use } from "#engine";
import { PetNewCtl } from "#pets/PetNewCtl.ts";
import { Backdrop } from "../fight/Backdrop.tsx";
import {
  getBattlePassScore,
  isKing,
  mainImage,
  refreshData,
  smash,
  smashImages,
  takeSeason,
} from "../model/PetSmashProxy.ts";
import { PetSmashTaskNode } from "../pass/PetSmashTaskNode.tsx";
import type { TaskStep } from "../pass/wire.ts";
import { startFight } from "./fightStart.ts";
import { GradeDisplay } from "./grades.tsx";
import { LeagueButtons, openHistory, openWithPass } from "./LeagueButtons.tsx";
import { LineupFigures } from "./LineupFigures.tsx";
import { PassProgress } from "./PassProgress.tsx";
import { PetSmashGradeInfoNode } from "./PetSmashGradeInfoNode.tsx";
import type { Season, Settlement } from "./wire.ts";

/**
 * Types the data that openView takes for this view and the payloads of its two events. The pass
 * event carries a partial season, so a reply with only some of the fields can be handed over as it
 * is.
 */
declare module "#core/feature.ts" {
  interface Views {
    PetSmashView: Season;
  }
  interface Events {
    PetSmashViewSetMenu: boolean | undefined;
    PetSmashRefreshBPScoreProgress: Partial<Season>;
  }
}

/**
 * A setting that was never stored counts as off: Number gives NaN for undefined and 0 for null,
 * and neither is above 0.
 */
const isSkipOn = () => Number(FileCtl.getUserValue(Const.petJumpBattle)) > 0;
const addTickets = () => openView(ViewType.PetSmashTipAddView);
const openLineup = () => openView(ViewType.PetLineupView);
const onSky = { outlineColor: colours.blueEdge };

/**
 * The views that onClose destroys together with the league. One that is opened from here but not
 * listed would stay on screen after the league has closed.
 */
const ownViews = [
  ViewType.PetSmashBattleView,
  ViewType.PetLineupView,
  ViewType.PetSmashGradeUpView,
  ViewType.PetSmashRankView,
  ViewType.PetSmashHistoryView,
  ViewType.PetSmashRewardView,
  ViewType.PetSmashTipAddView,
  ViewType.PetSmashBattleEndView,
  ViewType.PetSmashHelpView,
  ViewType.PetSmashOpenView,
  ViewType.PetSmashTaskView,
  ViewType.PetSmashBattlePassView,
];

/** The league's main view: grade, lineup, tickets and pass, and the start of a fight. */
export class PetSmashView extends BaseView<"PetSmashView"> {
  /** Its bar is where pass points fly to. */
  pass!: PassProgress;
  private top!: Node;
  private bottom!: Node;
  private gradeArea!: Node;
  /**
   * Built as a field, so it exists before render places it. showLineup swaps only its children,
   * which leaves the tap handler on this node in place.
   */
  private figures = <Node name="Team" size={[700, 380]} y={10} components={[use(Button, { onClick: openLineup })]} />;
  private battleButton!: Node;
  private info!: PetSmashGradeInfoNode;
  private title!: Label;
  private tickets!: Label;
  /** The record as it was last shown; animations start from it. */
  private snapshot = deepClone(smash.Data);
  /**
   * True from the tap on the battle button until afterFight has ended. It refuses a second fight
   * and keeps the back button from closing the view.
   */
  private isMatching = false;
  /**
   * Set in onOpen and cleared in onClose. Steps that go on after an await read it to learn whether
   * the view may still be changed.
   */
  private isOpen = false;

  override readonly handlers = {
    [EventConst.PetSmashRefreshLineup]: this.showLineup,
    [EventConst.RefreshPetTicket]: this.showTickets,
    // An arrow, because pass is assigned by a ref in renderTop, after this field has been set up;
    // reading this.pass.showTip here directly would fail.
    [EventConst.RefreshRedPoint]: () => this.pass.showTip(),
    [EventConst.PetSmashViewSetMenu]: this.showMenu,
    [EventConst.PetSmashRefreshBPScoreProgress]: this.takePassReply,
    [EventConst.RefreshBattleBassList]: this.showPass,
  };

  override render() {
    return (
      <Backdrop>
        <Node y={-170}>
          <Sprite src={`${smashImages}image/island_own`} y={-30} />
          {this.figures}
        </Node>
        {this.renderTop()}
        {this.renderBottom()}
      </Backdrop>
    );
  }

  private renderTop() {
    const openPass = () => openWithPass(ViewType.PetSmashBattlePassView);
    // Made before the tree below, which embeds it. It stays empty until showGrade fills it, and
    // info is looked up only at the tap, when its ref has been set.
    this.gradeArea = (
      <Node
        name="GradeArea"
        size={[300, 360]}
        y={-420}
        components={[use(Button, { onClick: () => this.info.toggle(), pressedScale: 0.97 })]}
      />
    );
    // The refs in this tree set title, tickets, pass and info, all of which draw writes to, so the
    // view has to be rendered before it is drawn.
    this.top = (
      <Node name="Top" margins={{ top: 0 }}>
        <IconButton kind="back" name="BtnBack" x={-312} y={-62} onClick={() => this.isMatching || this.close()} />
        <Caption {...onSky} name="Title" ref={(label) => (this.title = label)} fontSize={42} x={20} y={-50} />
        <TimeCaption
          {...onSky}
          name="TimeLeft"
          format={timeIn("ui_battle_pass6")}
          remain={() => LoginData.activity.petFight?.endRemain ?? 0}
          fontSize={26}
          y={-100}
        />
        <Node name="TopLayout" y={-166}>
          <Counter
            type="petTicket"
            iconName="petTicketIcon"
            labelName="Tickets"
            labelRef={(label) => (this.tickets = label)}
            onPlus={addTickets}
            width={210}
            x={-230}
          />
          <PassProgress
            name="ScoreNode"
            ref={(pass) => (this.pass = pass)}
            x={170}
            components={[use(Button, { onClick: openPass })]}
          />
        </Node>
        {this.gradeArea}
        <LeagueButtons y={-296} onPeak={() => this.enterPeak()} />
        <PetSmashGradeInfoNode ref={(info) => (this.info = info)} y={-822} />
      </Node>
    );
    fitLiuhaiping(this.top);
    return this.top;
  }

  private renderBottom() {
    // Kept in a field because flyPassPoints starts the flight of the points from its position.
    this.battleButton = (
      <TextButton
        name="BattleBtn"
        string={`${smash.Data.ticketCost} ${i18n.t("ui_pets239")}`}
        icon={getRewardObj("petTicket").icon}
        colour="orange"
        size={[340, 116]}
        y={170}
        onClick={() => this.fight()}
      />
    );
    // The switch stores 1 or 0 under the same key that isSkipOn reads, so a change counts from the
    // next fight on.
    this.bottom = (
      <Node name="Bottom" margins={{ bottom: 0 }}>
        <HudButton name="BtnLineup" icon={mainImage("team")} text="ui_pets238" x={-270} y={170} onClick={openLineup} />
        {this.battleButton}
        <PetSmashTaskNode y={300} />
        <HudButton
          name="BtnHistory"
          icon={mainImage("history")}
          text="ui_pets235"
          x={270}
          y={170}
          onClick={openHistory}
        />
        <Switch
          name="SkipToggle"
          isOn={isSkipOn()}
          x={-200}
          y={60}
          scale={0.8}
          onChange={(isOn) => FileCtl.setUserValue(Const.petJumpBattle, Number(isOn))}
        />
        <Caption {...onSky} text="ui_pets530" fontSize={26} anchor={[0, 0.5]} x={-136} y={60} />
      </Node>
    );
    return this.bottom;
  }

  override onOpen() {
    this.isOpen = true;
    this.unlock();
    hold(this, SoundManager._ins.playBackground(SoundType.petSmash_bgm));
    const { old, fightRewards } = this.data;
    // With a season to settle the guide has to wait; closeSeason asks for it once that season's
    // view has closed.
    if (old.grade === 0) this.askForGuide();
    // Rewards of an earlier win that are still unclaimed bring the end view back, so they can be
    // picked now.
    if (Object.keys(fightRewards).length > 0) openView(ViewType.PetSmashBattleEndView, { win: true });
  }

  override draw() {
    // Comes first, since everything below reads smash.Data. The snapshot is copied right after it,
    // so a freshly drawn view has no difference left to animate.
    refreshData(this.data);
    this.snapshot = deepClone(smash.Data);
    this.title.string = `${i18n.t("ui_pets236")}（${i18n.t("ui_pets273", { 1: smash.Data.month })}）`;
    this.showLineup();
    // Sent as an event instead of a direct call to showTickets, so other listeners to the ticket
    // count are refreshed too.
    EventCenter.dispatchEvent(EventConst.RefreshPetTicket);
    this.showGrade();
    this.showPass();
    if (this.data.old.grade > 0) this.closeSeason(this.data.old);
  }

  /** A season may also end while the league is open. */
  private async closeSeason(old: Settlement) {
    // The menu is hidden while the old season is on show. The request that marks its month as seen
    // is not awaited, so the view opens without waiting for the reply.
    this.showMenu(false);
    HttpServer._ins.getReq(ServerMsg.pet_fight_show, { seen: old.month }, takeSeason);
    await this.until(openView(ViewType.PetSmashOpenView, old).closed);
    this.showMenu();
    this.askForGuide();
  }

  override onClose() {
    // Cleared before the views are destroyed, so that code waiting for one of them to close finds
    // the league shut when it goes on.
    this.isOpen = false;
    for (const view of ownViews) UIView._ins.destroyView(view);
  }

  private askForGuide() {
    // Steps 4 to 9 are missing here because LineupPicker asks for them; 10 and 11 follow once the
    // player is back from the lineup.
    if (this.isOpen) for (const step of [2, 3, 10, 11]) services.showGuide?.(GuideEventType.GuidePetSmash, step);
  }

  private unlock() {
    // Only an exact 0 sends the request. A flag of 1 and an absent petFight activity both end
    // here.
    if (LoginData.activity.petFight?.unlock !== 0) return;
    submit(
      ServerMsg.pet_fight_unlock,
      {},
      {
        // Setting the local flag keeps later openings from sending the request again, and makes
        // isLeagueLocked false even if the player then has too few pets. The activity is looked up
        // anew because the reply comes later.
        onReply: (reply) => {
          PetNewCtl.setExploreActivityData(reply);
          if (LoginData.activity.petFight) LoginData.activity.petFight.unlock = 1;
          // The peak tournament opens with the league.
          DataProxy.rereadState();
        },
      },
    );
  }

  /**
   * The default lets the event come without a payload to show the menu again; only false hides it.
   */
  private showMenu(isShown = true) {
    if (this.isOpen) this.top.active = this.bottom.active = isShown;
  }

  private showLineup() {
    this.figures.removeChildren();
    this.figures.add(<LineupFigures />);
  }

  private showTickets() {
    this.tickets.string = String(smash.Data.petTicket);
  }

  private showGrade() {
    this.gradeArea.removeChildren();
    this.gradeArea.add(<GradeDisplay standing={smash.Data} />);
    this.info.refresh();
    // The handler above answers this event too, so a new grade also refreshes the tip on the pass.
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  }

  private showPass() {
    if (!this.isOpen) return;
    // Hands over the pass state last shown, then moves the snapshot up to the record, so the next
    // call starts where this one ended. The copy keeps later changes to the record out of the
    // snapshot.
    this.pass.showSince(this.snapshot.battlePassNew);
    this.snapshot.battlePassNew = deepClone(smash.Data.battlePassNew);
  }

  private takePassReply(reply: Partial<Season>) {
    // Has to precede takeSeason. Taken afterwards, the snapshot would equal the new state and
    // showPass would have no earlier one to start from.
    this.snapshot.battlePassNew = deepClone(smash.Data.battlePassNew);
    takeSeason(reply);
    this.showPass();
  }

  private async fight() {
    if (this.isMatching) return;
    // Having exactly the cost is enough: with a cost of 2, 2 tickets start a fight and 1 opens the
    // view that offers more.
    if (smash.Data.petTicket < smash.Data.ticketCost) return addTickets();
    // Set before the first await, so a quick second tap already finds it true. The finally block
    // clears it even when the request fails; otherwise the back button and the battle button would
    // stay dead.
    this.isMatching = true;
    try {
      await this.afterFight(await this.until(startFight(isSkipOn())));
    } finally {
      this.isMatching = false;
    }
  }

  private async afterFight(tasks: TaskStep[]) {
    if (!this.isOpen) return;
    // startFight has already put the reply into smash.Data, so the snapshot is the last trace of
    // the standing before the fight.
    const oldData = this.snapshot;
    // The pass keeps its old state until its points have flown.
    this.snapshot = { ...deepClone(smash.Data), battlePassNew: oldData.battlePassNew };
    this.showGrade();
    // Going from 2 stars to 3 plays the sound; a new stage that begins with fewer stars does not,
    // nor does the king grade.
    if (!isKing() && oldData.star < smash.Data.star) SoundManager._ins.playEffect(SoundType.petSmash_gotStar);
    for (const task of tasks) EventCenter.dispatchEvent(EventConst.PetSmashShowTaskTip, task);
    // A fall in grade opens the view as well as a rise, since it gets the old data to compare
    // with.
    if (oldData.grade !== smash.Data.grade) {
      // The rewards of a skipped fight still hop across the badge.
      if (isSkipOn()) await this.after(1.6);
      await this.until(openView(ViewType.PetSmashGradeUpView, { oldData }).closed);
    }
    this.flyPassPoints();
  }

  private flyPassPoints() {
    // Equal scores mean that the fight gave no pass points. Number lets the strict comparison hold
    // if the total is kept as a string.
    if (!this.isOpen || getBattlePassScore() === Number(this.snapshot.battlePassNew.totalScore)) return;
    // World positions, because the button and the bar hang under different parents. The bar moves
    // only when the flight calls back.
    const [from, to] = [this.battleButton.toWorld(), this.pass.bar.node.toWorld()];
    ViewManager._ins.showFlyEffect(Const.urlSpinePetBPScore, 20, from, to, () => this.showPass());
  }

  /** The league stays until the tournament has opened, and comes back after it. */
  private async enterPeak() {
    // Without the service, or if the tournament does not open, the method ends here and the league
    // remains as it was.
    const tournament = await services.enterPetPeak?.();
    if (!tournament || !(await tournament.opened)) return;
    this.close();
    await tournament.closed;
    // Goes through the petFight trip, which checks the lock and fetches the season again instead
    // of reusing the old data.
    DataProxy.gotoAimNew("petFight");
  }
}
