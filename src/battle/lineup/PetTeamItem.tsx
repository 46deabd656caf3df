/*
 * Draws one pet card and turns touches on it into events, without changing any selection itself.
 * New data goes first to the cooldown overlay and then to show, which draws an awake or a sleeping
 * pet by whether that overlay is active; the overlay calls show again when the rest ends. A touch
 * starts a timer that is also the test for its length: if it runs out, the attributes are
 * announced, and if the finger lifts earlier, the touch counts as a tap.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, Fit, PetTile } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { isTap, Node, Sprite, type Touch, type Tween, tween, use, type Vec2 } from "#engine";
import { explainPet } from "#pets/details/explainsPet.ts";
import { PetNewCtl } from "#pets/PetNewCtl.ts";
import type { PetAdultData } from "#pets/wire.ts";
import { smashImages } from "../model/PetSmashProxy.ts";
import { PetCooldown } from "./PetCooldown.tsx";

type Shown = "id" | "species" | "quality" | "qualityLvl" | "name" | "nature" | "lvls" | "prop";

/**
 * Everything is optional because one card serves several cases: without a species it is empty, and
 * with a species but no id its pet can only be explained, not chosen.
 */
export interface TeamPet extends Partial<Pick<PetAdultData, Shown>> {
  isCheck?: boolean;
  /** The seconds that it still cools down after a guild map attack, and what each costs to skip. */
  endTime?: number;
  needDiamond?: number;
}

declare module "#core/feature.ts" {
  interface Events {
    SmashLineupClickItem: number;
    /** `pos` is the card's place on the stage. */
    SmashLineupShowItemTipProp: { prop: number[]; pos: Vec2 };
  }
}

const longPress = 0.5;

/**
 * A pet in a team list, 200 x 240. It dispatches taps and long presses, and the list's view keeps the selection; a tap
 * on another player's pet explains it.
 */
export class PetTeamItem extends BaseItem<TeamPet> {
  /** For a card shown at about half size: larger letters, and the nature by its icon alone. Set it before `data`. */
  isSmall = false;
  private tile!: PetTile;
  private details = <Node name="Details" />;
  private cooldown!: PetCooldown;
  /**
   * The timer of the current touch. Still running at release means a short touch; run out means
   * that the tip was already due.
   */
  private press: Tween<Node> | null = null;

  override render() {
    const touch = {
      start: () => this.startPress(),
      end: (finger: Touch) => this.endPress(finger),
      cancel: () => this.press?.stop(),
    };
    return (
      <Node name="PetTeamItem" size={[200, 240]} touch={touch}>
        <PetTile ref={(tile) => (this.tile = tile)} />
        {this.details}
        <PetCooldown ref={(cooldown) => (this.cooldown = cooldown)} active={false} onWake={() => this.show()} />
      </Node>
    );
  }

  override onData() {
    const { id = 0, species, endTime = 0, needDiamond = 0 } = this.data;
    // Set before show, which reads the overlay's active flag. A card without a species gets 0
    // seconds, so that a reused card drops the old countdown.
    this.cooldown.data = { petId: id, seconds: species ? endTime : 0, needDiamond };
    this.show();
  }

  private show() {
    const { species, nature = 0, isCheck } = this.data;
    const { isSmall } = this;
    const isResting = this.cooldown.node.active;
    this.tile.data = this.data;
    // Cleared before the species check, so that a card which becomes empty does not keep the words
    // of its last pet.
    this.details.removeChildren();
    if (!species) return;
    // Follows the tile's own data, so that the sleeping picture has the last word over the usual
    // one.
    if (isResting) this.tile.icon.src = `${smashImages}lineup/asleep_${species}`;
    this.details.add(
      <Node>
        {/* The cooldown takes their place. */}
        {!isResting && this.renderWords()}
        <Sprite
          name="eNatureIcon"
          ref={(icon) => PetNewCtl.setNewNature(icon, null, nature)}
          fit={isSmall ? [62, 62] : [50, 50]}
          x={68}
          y={90}
        />
        {!isSmall && (
          <Caption ref={(label) => PetNewCtl.setNewNature(null, label, nature)} fontSize={22} x={66} y={56} />
        )}
        {isCheck && <Sprite src="image/comPet/card/chosen" size={[204, 240]} y={2} />}
        {isCheck && <Sprite name="Checked" src="image/comPet/card/checked" x={56} y={-36} />}
      </Node>,
    );
  }

  private renderWords() {
    const { isSmall } = this;
    const { name, lvls } = this.data;
    // Missing or empty lvls give undefined and no label, while a level of 0 would still be
    // written.
    const level = lvls?.[0];
    return (
      <Node>
        <Caption
          name="NameLabel"
          string={name}
          y={isSmall ? -82 : -88}
          fontSize={isSmall ? 42 : 28}
          components={[use(Fit, { width: 168 })]}
        />
        {level !== undefined && (
          <Caption
            name="eLevel"
            string={`lv.${level}`}
            fontSize={isSmall ? 40 : 24}
            anchor={[0, 0.5]}
            x={-86}
            y={isSmall ? -40 : -54}
          />
        )}
      </Node>
    );
  }

  override stash() {
    // Without this a touch begun before the card was put away could still announce its attributes.
    this.press?.stop();
    this.cooldown.stop();
  }

  private startPress() {
    const showTip = () => {
      const { prop } = this.data;
      // The place is read when the delay is over, so the tip follows a card that moved meanwhile.
      // A pet without prop shows no tip, yet the touch still counts as long.
      if (prop) EventCenter.dispatchEvent(EventConst.SmashLineupShowItemTipProp, { prop, pos: this.node.toWorld() });
    };
    this.press?.stop();
    this.press = tween(this.node).delay(longPress).call(showTip).start();
  }

  private endPress(finger: Touch) {
    // Has to be read before the stop on the next line, which ends the timer.
    const isShort = this.press?.isRunning;
    this.press?.stop();
    // Lets go of long touches, of drags, and of releases over the speed-up button, which has its
    // own click handler; otherwise one tap there would also raise the notice about resting.
    if (!isShort || !isTap(finger) || this.cooldown.isOnButton(finger)) return;
    SoundManager._ins.playEffect(SoundType.normal_btn);
    const { id, species, nature } = this.data;
    // Rest is checked first, so a resting pet never reaches the selection from here. The id is
    // compared with undefined, not tested for truth, so an id of 0 still counts as a pet of the
    // list.
    if (this.cooldown.node.active) TipDefeat.show(i18n.t("slingshot35"));
    else if (id !== undefined) EventCenter.dispatchEvent(EventConst.SmashLineupClickItem, id);
    else if (species) explainPet(this.node, species, nature);
  }
}
