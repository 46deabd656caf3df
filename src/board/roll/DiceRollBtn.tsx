/*
 * Turns taps and holds on the roll button into dice rolls, and keeps the auto-roll going until
 * something stops it. A tap rolls once; a full hold sets Global.diceAuto and rolls, and each
 * end-of-roll event then schedules the next roll while that flag stands. The flag is shared state,
 * so whatever ends the auto-roll clears it, and a roll that is still scheduled checks it again
 * before it starts. The stage of diceRoll, read on every update, decides whether the button is
 * locked.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, colours, Follow } from "#core/kit/index.ts";
import { isDotLit } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { pointAt } from "#core/view/hands.ts";
import { Button, Component, clamp, Node, Skeleton, Sprite, stopTweens, tween, use } from "#engine";
import { UnlockDoubleEnergy } from "../bet/UnlockDoubleEnergy.tsx";
import { QipanInfoData } from "../model/DiceProxy.ts";
import type { Stage } from "../model/DiceRoll.ts";
import { diceRoll } from "../model/DiceRoll.ts";
import { isBoardUncovered } from "../model/whenBoardIsFree.ts";
import { AutoTipBubble } from "./AutoTipBubble.tsx";
import { EnergyGauge } from "./EnergyGauge.tsx";

/** Seconds of holding that start the auto-roll. */
const holdTime = 1.5;
/** Seconds between two auto-rolls. */
const pause = 0.2;

/** In these, whatever opens over the board is an offer, a gift or a greeting. It stops the auto-roll. */
const needsPlayer: Stage[] = ["offering", "rest"];

const auto = FeatureType.AutoDice;
/**
 * Asked anew at each press and lift, since the guide may end or the feature unlock while the
 * button is on screen.
 */
const canHold = () => !DataProxy.isGuide() && DataProxy.isUnlockFeature(auto);

/** Points at what helps a player who has too few dice: a lower bet, or free dice. */
function showRemedy() {
  // Any energy left means a lower bet might do. At zero only free dice help, and they are pointed
  // at only while their red dot is lit.
  if (LoginData.energy > 0) pointAt(ViewType.NewDiceView, "BtnBet");
  else if (isDotLit("eDailyEnergyRed")) pointAt(ViewType.NewDiceView, "BtnFreeDice");
}

/** The roll button, with the bet and the energy. Holding it starts the auto-roll. */
export class DiceRollBtn extends Component {
  eRollBtn!: Node;
  eDiceBetBtn!: Node;
  private button!: Button;
  private water!: Sprite;
  private progress!: Sprite;
  private face!: Skeleton;
  private burst!: Skeleton;
  private light!: Node;
  private lock!: Node;
  private cover!: Node;
  private bubble!: AutoTipBubble;

  override render() {
    return (
      <Node name="DiceNode" size={[750, 340]}>
        <UnlockDoubleEnergy x={200} y={-30} ref={({ node }) => (this.eDiceBetBtn = node)} />
        {this.renderButton()}
        <Sprite
          name="eLock"
          ref={({ node }) => (this.lock = node)}
          src="image/dice/roll_lock"
          y={30}
          active={false}
          touch={{}}
        />
        <Skeleton name="BtnClickSpine" ref={(burst) => (this.burst = burst)} src="spine/dice/rollClick" y={30} />
        <EnergyGauge y={-92} />
        <AutoTipBubble ref={(bubble) => (this.bubble = bubble)} y={140} />
        {this.renderCover()}
      </Node>
    );
  }

  private renderButton() {
    // The button's own sound is off because roll plays one, and only when the roll is accepted.
    this.button = use(Button, { onClick: () => this.roll("dice_click"), holdTime, sound: null, pressedScale: 0.9 });
    const lifted = () => this.lift();
    const badge = <Sprite name="_btnUnlock" src="image/dice/roll_auto" x={80} y={80} />;
    const showBadge = () => {
      badge.active = DataProxy.isUnlockFeature(auto);
    };
    const unlocks = use(Follow, { events: [EventConst.RefreshUnlockFeatureItem], run: showBadge });
    this.eRollBtn = (
      <Node
        name="BtnRoll"
        y={30}
        size={[232, 232]}
        touch={{ start: () => this.press(), end: lifted, cancel: lifted }}
        components={[this.button, unlocks]}
      >
        <Sprite src="image/dice/roll_disc" y={-5} />
        <Sprite src="image/dice/roll_well" />
        <Sprite ref={(water) => (this.water = water)} src="image/dice/roll_water" fillType="vertical" />
        <Sprite
          name="RollAutoProgress"
          ref={(progress) => (this.progress = progress)}
          src="image/dice/roll_ring"
          fillType="radial"
        />
        <Node name="eDiceNode">
          <Skeleton name="BtnRollSpine" ref={(face) => (this.face = face)} src="spine/dice/rollFace" />
        </Node>
        {badge}
        <Sprite name="eLight" ref={({ node }) => (this.light = node)} src="image/dice/roll_light" opacity={0} />
      </Node>
    );
    return this.eRollBtn;
  }

  /** Covers the screen during the auto-roll; any touch stops it. */
  private renderCover() {
    return (
      <Node
        name="RollAutoCanel"
        ref={(cover) => (this.cover = cover)}
        active={false}
        touch={{ hit: () => true, start: () => this.stopAuto() }}
      >
        <Sprite src="image/kit/pill" size={[440, 60]} y={210}>
          <Caption text="ui_dice99" fontSize={30} outlineColor={colours.pillEdge} />
        </Sprite>
      </Node>
    );
  }

  /**
   * These methods are not bound, so the component is passed along with them. One object serves
   * both onEvents and offEvents, so that the same handlers are removed as were added.
   */
  private handlers = {
    [EventConst.EndRollEffectEventFunc]: this.rollEnded,
    [EventConst.DiceStopAutoRoll]: this.stopAuto,
    [EventConst.RefreshEnergy]: this.showWater,
  };

  override onEnable() {
    EventCenter.onEvents(this.handlers, this);
    this.showWater();
    // Brings flag, ring, cover and dice face back to their idle state, whatever they were when the
    // button was last disabled.
    this.stopAuto();
    this.bubble.hide();
  }

  override onDisable() {
    EventCenter.offEvents(this.handlers, this);
    // The flag is global and would outlive the button, leaving an auto-roll marked as running with
    // nothing to continue it.
    Global.diceAuto = false;
  }

  /** Locks the button and hides its dice while a roll runs. */
  override update() {
    const { stage } = diceRoll;
    // Only the stages in needsPlayer count: something that covers the board in another stage does
    // not interrupt the auto-roll.
    if (Global.diceAuto && needsPlayer.includes(stage) && !isBoardUncovered()) this.stopAuto();
    const isRolling = stage !== "rest";
    // The lock's own active flag remembers the last state. Without this return the scale tween
    // would start afresh on every update and never get anywhere.
    if (isRolling === this.lock.active) return;
    this.lock.active = isRolling;
    const { node } = this.face;
    stopTweens(node);
    if (isRolling) tween(node).to(0.12, { scale: 0 }).start();
    else tween(node).to(0.25, { scale: 1 }, "backOut").start();
  }

  private showWater() {
    const { energy, maxEnergy } = LoginData;
    // Energy may exceed its maximum, so the fill is clamped: 30 of 120 gives 0.25, while 150 of
    // 120 gives 1.
    this.water.fillRange = clamp(energy / maxEnergy, 0, 1);
  }

  // --- Rolling ---

  private roll(effect: "dice_click" | "dice_auto") {
    // A refused roll ends here, without sound, burst or flash.
    if (!diceRoll.roll()) return;
    SoundManager._ins.playEffect(SoundType.dice_btn);
    this.burst.play(effect);
    const { light } = this;
    stopTweens(light);
    // Reset first, because an earlier flash may have been stopped halfway or have ended enlarged
    // and invisible.
    Object.assign(light, { scale: 1, opacity: 255 });
    tween(light).to(0.3, { scale: 1.5, opacity: 0 }, "sineOut").start();
    // A stage still at rest means that no roll is under way after all, so the player is shown a
    // remedy.
    if (diceRoll.stage === "rest") showRemedy();
  }

  private rollEnded() {
    // The bet may be more than is left.
    if (LoginData.energy < QipanInfoData.bet) EventCenter.dispatchEvent(EventConst.RefreshTempBet, false);
    EventCenter.dispatchEvent(EventConst.RefreshAirportNode);
    // The flag is read now and again in rollOn, because a touch on the cover during the 0.2 second
    // pause has to prevent the next roll.
    if (Global.diceAuto) this.scheduleOnce(this.rollOn, pause);
  }

  /**
   * An arrow function, since it is handed to scheduleOnce on its own and still needs this
   * component.
   */
  private rollOn = () => {
    if (Global.diceAuto) this.roll("dice_click");
  };

  // --- Holding ---

  private press() {
    // Set at every press, so that a hold permitted earlier does not linger when holding is no
    // longer allowed.
    this.button.onHold = canHold() ? () => this.startAuto() : null;
    if (!canHold()) return;
    // Empties the ring first. It then fills over the same 1.5 seconds that the button waits before
    // it calls onHold, so a full ring and the start of the auto-roll coincide.
    this.stopAuto();
    tween(this.progress).to(holdTime, { fillRange: 1 }).start();
  }

  private lift() {
    // The finger that started the auto-roll is lifted after the flag is set; without this check
    // that lift would stop it at once. An earlier lift empties the ring and counts as a tap
    // towards the bubble.
    if (!canHold() || Global.diceAuto) return;
    this.stopAuto();
    this.bubble.countTap();
  }

  private startAuto() {
    // Set before the first roll, so that rollEnded finds it however soon the roll ends.
    Global.diceAuto = true;
    stopTweens(this.progress.node);
    this.progress.fillRange = 1;
    this.cover.active = true;
    this.bubble.hide();
    this.face.play("dice_tx", { loop: true });
    SoundManager._ins.playEffect(SoundType.roll_auto_start);
    // Only this first roll uses the "dice_auto" burst; those that follow through rollOn use
    // "dice_click".
    this.roll("dice_auto");
  }

  /**
   * Every step sets a fixed state, so it can be called when no auto-roll is running, as onEnable
   * and press do. A roll already under way is not cut short; it just has no successor.
   */
  private stopAuto() {
    Global.diceAuto = false;
    stopTweens(this.progress.node);
    this.progress.fillRange = 0;
    this.cover.active = false;
    this.face.play("dice_tx2");
  }
}
