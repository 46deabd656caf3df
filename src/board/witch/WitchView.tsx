/*
 * Turns the type of the drawn card into a skin, a title and an optional effect, all looked up in
 * one table. Opening the view dresses the skeleton, plays the sound and the opening animation,
 * then runs the effect and closes. The effects reach outside the view: they send the figure on,
 * dispatch an event, or fly energy to the roll button.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Caption, Celebration, colours, Fit, Rays } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Const } from "#core/state/Const.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { Skeleton, use, type Vec2 } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { diceRoll } from "../model/DiceRoll.ts";
import type { WitchCard } from "./wire.ts";

interface Card {
  skin: string;
  title: TextKey;
  /** The card's effect, played from this position after it has shown. */
  act?: (place: Vec2) => void;
}

const flyingDice = 20;

/**
 * These three take no position, yet fit `act`, since a function may ignore the arguments it is
 * given.
 */
const sendOn = () => diceRoll.sendOn();
const gush = () => EventCenter.dispatchEvent(EventConst.witch_goldGush);
const showEnergy = () => EventCenter.dispatchEvent(EventConst.RefreshEnergy);

function flyEnergy(from: Vec2) {
  // The button is looked up when the effect runs. Without a board view there is nowhere to fly to,
  // and the flight is skipped.
  const button = ComponentManager._ins.NewDiceView?.eRollBtn;
  if (button) ViewManager._ins.showFlyEffect(Const.urlSpineEnergy, flyingDice, from, button.toWorld());
}

/**
 * The `Record` type demands an entry for each `WitchCard`, so a new card does not compile until it
 * is listed here. An entry without `act` shows its card and then just closes.
 */
const cards: Record<WitchCard, Card> = {
  [Const.witch_awayAttack]: { skin: "card01", title: "ui_dice64", act: sendOn },
  [Const.witch_goldGush]: { skin: "card02", title: "ui_dice66", act: gush },
  [Const.witch_dice]: { skin: "card03", title: "ui_dice69", act: flyEnergy },
  [Const.witch_awayAd]: { skin: "card04", title: "ui_dice67", act: sendOn },
  [Const.witch_awaySteal]: { skin: "card05", title: "ui_dice70", act: sendOn },
  [Const.witch_awayRedBag]: { skin: "card06", title: "ui_dice71", act: sendOn },
  [Const.witch_mysticCard]: { skin: "card07", title: "ui_dice65" },
  [Const.witch_woodFactory]: { skin: "card08", title: "ui_dice68", act: sendOn },
  [Const.witch_lottery]: { skin: "card09", title: "ui_dice121", act: sendOn },
  [Const.witch_free]: { skin: "card03", title: "ui_dice72", act: showEnergy },
};

/**
 * Stands in for a type that the table does not list, and has no effect to play.
 */
const unknownCard: Card = { skin: "default", title: "ui_dice58" };

/** Reveals the fate card that the server has drawn, and plays its effect. */
export class WitchView extends BaseView {
  private spine!: Skeleton;

  override render() {
    return (
      <Celebration>
        <Rays side={1000} y={40} />
        <Skeleton name="spine" ref={(spine) => (this.spine = spine)} src="spine/dice/witchCard" y={40} />
      </Celebration>
    );
  }

  override onOpen() {
    const { spine } = this;
    const { type } = QipanInfoData.witch;
    // `type` is a plain string from the server, so it is checked before the cast. `Object.hasOwn`
    // also rejects inherited names: "toString" leads to the unknown card and not to a method.
    const { skin, title, act } = Object.hasOwn(cards, type) ? cards[type as WitchCard] : unknownCard;
    spine.skin = skin;
    spine
      .point("ziti01")
      .add(
        <Caption
          name="Title"
          text={title}
          fontSize={48}
          outlineColor={colours.purpleEdge}
          outlineWidth={6}
          components={[use(Fit, { width: 290 })]}
        />,
      );
    SoundManager._ins.playEffect(SoundType.card_open);
    const onEnd = () => {
      // The effect comes before `close`, so that the card's place is read while the skeleton still
      // stands in the open view.
      act?.(spine.node.toWorld());
      this.close();
    };
    spine.play("mycard_open", { next: "mycard_loop", onEnd });
  }
}
