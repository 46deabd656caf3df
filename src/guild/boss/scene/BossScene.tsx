/*
 * Builds the boss tab from its parts and connects them. The owner sets `arrival` and `play`, puts
 * the scene on the stage and calls `begin`, which draws everything from the guild record. After
 * that, taps go through `BossRoll`, pushes and refreshes come in as events, and both end in the
 * show methods here, which read the record again. The parts reach each other through this scene.
 */
import type { Deadline } from "#core/data/Deadline.ts";
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { Caption, colours, Ground, TimeLabel } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatClock } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { Component, fill, instantiate, Node, Sprite } from "#engine";
import { bossPicture } from "../items.ts";
import { places } from "../places.ts";
import { guildOctopusData, isBossDefeated } from "../record.ts";
import { BossCannon } from "./BossCannon.tsx";
import { BossControls, OctopusButtonState } from "./BossControls.tsx";
import { BossDamageBar } from "./BossDamageBar.tsx";
import { BossMonster } from "./BossMonster.tsx";
import { BossOtherAttacks } from "./BossOtherAttacks.tsx";
import { BossRing } from "./BossRing.tsx";
import { BossRoll } from "./BossRoll.ts";
import { BossWalker } from "./BossWalker.tsx";
import { GuildOctopusBroad } from "./GuildOctopusBroad.tsx";
import { GuildOctopusDropTip } from "./GuildOctopusDropTip.tsx";

/** Everything on the boss tab, for one showing of it. */
export class BossScene extends Component {
  /**
   * `begin` hands this to the countdown label, so it has to be set before that call.
   */
  arrival!: Deadline;
  /** Keeps the tab from being redrawn under a roll or another member's attack. */
  play!: (flow: Promise<unknown>) => Promise<unknown>;
  readonly ring = instantiate(BossRing);
  readonly walker = instantiate(BossWalker);
  readonly monster = instantiate(BossMonster);
  readonly cannon = instantiate(BossCannon);
  readonly damage = instantiate(BossDamageBar);
  readonly controls = instantiate(BossControls);
  readonly rollBar = instantiate(GuildOctopusBroad);
  /** Flying items and step lights; step numbers lie above them. */
  readonly effects = <Node name="EffectNode" />;
  /**
   * It comes last on the board, after the octopus, cells, walker and `effects`.
   */
  readonly topEffects = <Node name="EffectTopNode" />;
  private others = instantiate(BossOtherAttacks);
  private itemTip = instantiate(GuildOctopusDropTip);
  /**
   * The roll keeps only the reference to the scene and reads the parts from it at the tap.
   */
  private roll = new BossRoll(this);
  private remainLabel!: TimeLabel;

  /**
   * Kept in one object so that `onDisable` removes the same functions that `onEnable` added.
   */
  private handlers: Handlers = {
    [EventConst.RefreshOctopusSpirte]: () => this.controls.showEnergy(),
    [EventConst.RefreshRedPoint]: () => this.controls.showDot(),
    [EventConst.ShowOctopusDropTip]: ({ type, pos }) => this.itemTip.show(type, pos),
    [EventConst.OctopusOtherPlayerAttack]: (attack) => this.others.add(attack),
  };

  override render() {
    const { ring, walker, monster, cannon, others, controls } = this;
    // These two call back into the scene while they play, so they need it before their first move.
    walker.scene = others.scene = this;
    monster.onDamage = (damage) => this.damage.add(damage);
    // Ends with the scene, whatever it waits for.
    const play = (roll: Promise<unknown>) => this.play(this.until(roll));
    controls.onStart = () => play(this.roll.onClickBtnStart());
    controls.onStop = () => play(this.roll.onClickBtnEnd());
    return (
      <Node name="Scene" margins={fill}>
        <Ground src={bossPicture("main/sea")} margins={{ ...fill, top: -24, bottom: -10 }} />
        <Node name="Board" y={-318}>
          <Sprite src={bossPicture("main/lagoon")} y={288} />
          {[monster.node, cannon.node, ring.node, walker.node, others.node, this.effects, this.topEffects]}
          {this.renderCountDown()}
        </Node>
        {[this.damage.node, controls.node, this.rollBar.node, this.itemTip.node]}
      </Node>
    );
  }

  /**
   * The label must stay a direct child of the pill, because `showArrival` hides the whole panel
   * through the label's parent.
   */
  private renderCountDown() {
    return (
      <Sprite name="RemainNode" src="image/kit/pill" size={[400, 130]} y={places.octopus.y + 90}>
        <Caption text="guildOctopus37" y={28} outlineColor={colours.pillEdge} />
        <TimeLabel
          name="RemainLabel"
          ref={(label) => (this.remainLabel = label)}
          format={formatClock}
          y={-22}
          font="Title"
          fontSize={48}
          color={0xffe45c}
        />
      </Sprite>
    );
  }

  override onEnable() {
    EventCenter.onEvents(this.handlers, this);
  }

  override onDisable() {
    EventCenter.offEvents(this.handlers, this);
  }

  /** The player is about to stop the roll, and nothing that they aim by has changed. */
  get isAimedWell() {
    const { guildOctopusSpirit, remain, stepInfo } = guildOctopusData;
    const { controls, walker } = this;
    // False outside the aiming phase, and also when the record has moved on: if the counter shows
    // 3 and the record has 4, or the walker stands on another cell, the answer is no.
    const isAiming = controls.state === OctopusButtonState.CanStop && remain <= 0 && !isBossDefeated();
    return isAiming && controls.shownEnergy === guildOctopusSpirit && walker.cell === stepInfo.stepId;
  }

  /** Draws the record. Call it once the scene is on the stage. */
  begin() {
    this.remainLabel.deadline = this.arrival;
    this.showArrival();
    // The record serves as its own past, so the cells appear without change animations.
    this.ring.showCells(guildOctopusData);
    this.walker.standOn(guildOctopusData.stepInfo.stepId);
    // This precedes `enter`: a boss found defeated is marked as down here, and its entrance is
    // then skipped.
    this.showBoss({ isAnimated: false });
    this.showWeapons();
    this.controls.showEnergy();
    this.controls.showDot();
    this.monster.enter();
    // The intro comes last because it shrinks and shifts parts that the lines above have just set
    // up.
    if (guildOctopusData.isFirst) this.playIntro();
  }

  showArrival() {
    // While `remain` is above 0 the countdown shows, the octopus is a shadow and `showButtons`
    // hides both start and stop.
    const isAway = guildOctopusData.remain > 0;
    this.remainLabel.node.parent!.active = isAway;
    this.monster.isAway = isAway;
    this.controls.showButtons();
  }

  /** Brings the octopus, the damage bar and the buttons up to the record's damage. */
  showBoss({ isAnimated = true } = {}) {
    this.damage.showTotal(isAnimated);
    // The bar gives way to the end notice only when the octopus has sunk, or at once if nothing is
    // animated.
    this.monster.showHealth(isAnimated, () => this.damage.showEnd());
    // Closes a roll bar that is still open for aiming and resets the state; in other states
    // `withdraw` does nothing. The buttons are drawn after it so that they show the defeat.
    if (isBossDefeated()) this.roll.withdraw();
    this.controls.showButtons();
  }

  showWeapons() {
    this.monster.showFireMark();
    this.monster.showTimeMark();
    this.cannon.showCharge(guildOctopusData.firePower.now);
    this.cannon.idle();
  }

  private playIntro() {
    this.walker.dropIn();
    // This takes the start button's size away, and `popStart` gives it back once the ring is
    // complete, so it has to run before `popIn` can call back.
    this.controls.slideIn();
    this.ring.popIn(() => this.controls.popStart());
    openView(ViewType.GuildOctopusOpenView);
  }
}
