/*
 * Frames the attack replayed by `AttackMapIsland` and leads from it to the outcome. The island's
 * two events drive the view: the first moves the map to the building, the second shows either the
 * loot or the camera, depending on `IslandAttackData.success`. Both outcomes end by offering the
 * exit, and a timer offers it as well in case the events never come. The gold counts up to the
 * bet's multiple on screen, and `flyLoot` runs only after the view has closed.
 */
import { AutoPress, Caption, colours, Fit, Name, press, TextButton } from "#core/kit/index.ts";
import { hold } from "#core/kit/locks/hold.ts";
import { MapScale } from "#core/kit/map/MapScale.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { IslandAttackData } from "#core/state/IslandAttackData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { fill, type Label, Node, Sprite, tween, use, type Vec2 } from "#engine";
import { BetEnergyNode } from "../../bet/BetEnergyNode.tsx";
import { QipanInfoData } from "../../model/DiceProxy.ts";
import { flyLoot, formatLoot } from "../loot.ts";
import { Portrait, Speech } from "../Portrait.tsx";
import type { AttackTarget } from "../wire.ts";
import { AttackMapIsland } from "./AttackMapIsland.tsx";

declare module "#core/feature.ts" {
  interface Views {
    AttackMapView: AttackTarget;
  }
}

/** Seconds after which the player may leave even if the island has not loaded. */
const patience = 10;
/**
 * Seconds between the button's appearance and the moment when taps on the map press it too.
 */
const lateTaps = 1;
const closeUp = 1.5;

/** Shows the attack on the victim's island, then the gold won or the camera that has caught the player. */
export class AttackMapView extends BaseView<"AttackMapView"> {
  /**
   * The same `MapScale` object is mounted in `render`, moved by `islandFocus` and given the tap
   * callback by `offerExit`.
   */
  private zoom = use(MapScale, { isInitial: true, maxScale: 1.6 });
  private betNode!: BetEnergyNode;
  private moneyLabel!: Label;
  private header = <Node size={[750, 200]} margins={{ centerX: 0, top: 90 }} />;
  private tipNode = <Speech name="tipNode" text="ui_dice18" x={80} y={20} active={false} />;
  private watchLight = <Sprite src="image/raids/camera_light" x={-168} y={34} />;
  private watchNode = (
    <Sprite name="watchNode" src="image/kit/info" size={[640, 150]} y={-297} active={false}>
      <Sprite src="image/raids/camera" x={-230} />
      {this.watchLight}
      <Name text="ui_dice36" x={80} fontSize={36} color={colours.redEdge} components={[use(Fit, { width: 430 })]} />
    </Sprite>
  );
  private moneyItem = (
    <Sprite name="moneyItem" src="image/kit/pill" size={[380, 92]} active={false}>
      <Sprite src="image/comIcon/comIcon_gold" fit={[104, 104]} x={-146} />
      <Caption
        name="moneyLabel"
        ref={(label) => (this.moneyLabel = label)}
        x={40}
        fontSize={54}
        outlineColor={colours.pillEdge}
        components={[use(Fit, { width: 260 })]}
      />
    </Sprite>
  );
  private btnClose = (
    <TextButton
      name="btnClose"
      text="ui_dice13"
      colour="orange"
      y={-450}
      active={false}
      ref={(button) => (button.sound = SoundType.normal_close_btn)}
      onClick={() => this.onClickBtnClose()}
      components={[use(AutoPress)]}
    />
  );

  override render() {
    return (
      <Node margins={fill} touch={{}}>
        <Node name="view" margins={fill} components={[this.zoom]}>
          <AttackMapIsland />
        </Node>
        {this.header}
        {this.watchNode}
        {this.moneyItem}
        <BetEnergyNode name="betNode" ref={(badge) => (this.betNode = badge)} x={250} y={-190} />
        {this.btnClose}
      </Node>
    );
  }

  override readonly handlers = {
    [EventConst.AttackIslandFocusBuild]: this.islandFocus,
    [EventConst.AttackOver]: this.attackOver,
  };

  override onOpen() {
    const { header, data } = this;
    header.add(<Portrait of={data} x={-240} y={20} scale={1.2} />);
    header.add(<Caption name="nameLabel" string={ReplaceCharEx(data.name, 10, "...")} x={-240} y={-76} />);
    header.add(this.tipNode);
    this.betNode.updateNode();
    // The badge is brought up to date but stays hidden until `countGold` has something to
    // multiply.
    this.betNode.node.active = false;
    hold(this, SoundManager._ins.playBackground(SoundType.attack_bg));
    // This timer is not cancelled when the attack ends in time, so `offerExit` can run twice.
    this.scheduleOnce(this.offerExit, patience);
  }

  /** A tap beside the button does the same, but not the last of the taps with which the player has urged the raid on. */
  private offerExit = () => {
    // A second run only sets the same things again, so it does no harm that both the timer and the
    // outcome call this.
    this.btnClose.active = true;
    this.scheduleOnce(() => (this.zoom.singleTouchCb = () => press(this.btnClose)), lateTaps);
  };

  override onClose() {
    // Removes the banner that `attackOver` has asked for; the two calls belong together.
    services.destroyBanner?.();
  }

  private islandFocus(building: Vec2) {
    this.zoom.scaleMap(building, closeUp);
    this.zoom.focusTo(building);
  }

  private attackOver() {
    services.showBanner?.();
    if (IslandAttackData.success) this.showLoot();
    else this.showCamera();
  }

  /**
   * Two animations run side by side: the speech pops up and then starts the count of the gold,
   * while the money drops into place and then offers the exit and the guide. The exit therefore
   * does not wait for the count to finish.
   */
  private showLoot() {
    const { tipNode, moneyItem } = this;
    Object.assign(tipNode, { active: true, scale: 0 });
    tween(tipNode)
      .to(0.3, { scale: 1 }, "backOut")
      .call(() => this.countGold())
      .start();
    Object.assign(moneyItem, { active: true, y: -197.655 });
    const offerExit = () => {
      this.offerExit();
      services.showGuide?.(GuideEventType.GuideAttackEvent, 2);
    };
    tween(moneyItem).to(0.3, { y: -296.775 }, "bounceOut").call(offerExit).start();
  }

  /**
   * Writes the base amount first and then counts up to the bet's multiple: 200 gold at a `rollBet`
   * of 3 runs from 200 to 600. At a bet of 1 the base amount is already the final one, and the
   * badge stays hidden. Rewards without gold count as 0.
   */
  private countGold() {
    const { betNode, moneyLabel: label } = this;
    const { gold = 0 } = IslandAttackData.rewards;
    const { rollBet } = QipanInfoData;
    label.string = formatLoot(gold);
    if (rollBet <= 1) return;
    betNode.node.active = true;
    return betNode.playFlyAction({ label, from: gold, to: gold * rollBet, useExp: true, bigFormat: true });
  }

  private showCamera() {
    this.watchNode.active = true;
    // The camera's light fades out and in again, 1.2 seconds a cycle.
    tween(this.watchLight).to(0.6, { opacity: 0 }).to(0.6, { opacity: 255 }).repeat().start();
    this.scheduleOnce(this.offerExit, 0.6);
    SoundManager._ins.playEffect(SoundType.attack_notice);
  }

  private onClickBtnClose() {
    // The view closes before the loot flies, so the flight is not played beneath it. After a
    // failed attack there is nothing to fly.
    this.close();
    if (IslandAttackData.success) flyLoot();
  }
}
