/*
 * Shows the picture of a new bet and unlocks it when the player taps. Opening resets the body and
 * lets the picture pop in; a tap then posts the unlock, stores the reply and flies the body to the
 * bet button. The view hides whether or not that succeeds, but the bet button is told only after
 * success.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, TextButton } from "#core/kit/index.ts";
import { Celebration, Headline } from "#core/kit/panels/Celebration.tsx";
import { ask } from "#core/net/ask.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, Sprite, stopTweens, tween } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";

interface BetNews {
  /** The new bet's picture. */
  Image: string;
  /** The bet button, to which the picture flies. */
  pThis: Node;
}

const betGuide = GuideEventType.GuideUnlockBetEnergy;

declare module "#core/feature.ts" {
  interface Views {
    UnlockDoubleEnergyView: BetNews;
  }
}

/** A higher bet can be unlocked: the player takes it with a tap. */
export class UnlockDoubleEnergyView extends BaseView<"UnlockDoubleEnergyView"> {
  private body!: Node;
  private icon!: Sprite;
  private isTaken = false;

  override render() {
    return (
      <Celebration onTap={() => this.take()}>
        <Node ref={(body) => (this.body = body)}>
          <Headline text="ui_dice119" y={260} />
          <Sprite ref={(icon) => (this.icon = icon)} y={20} fit={[220, 220]} />
          <Caption text="ui_dice103" y={-150} fontSize={34} />
          <TextButton name="BtnOpen" text="ui_dice120" y={-270} onClick={() => this.take()} />
        </Node>
      </Celebration>
    );
  }

  override onOpen() {
    const { body, icon } = this;
    this.isTaken = false;
    // The last flight left the body small, transparent and away from the centre, and the view is
    // hidden rather than closed.
    Object.assign(body, { x: 0, y: 0, scale: 1, opacity: 255 });
    icon.src = this.data.Image;
    icon.node.scale = 0;
    tween(icon.node).to(0.2, { scale: 1.17 }, "sineOut").to(0.13, { scale: 1 }, "sineIn").start();
    SoundManager._ins.playEffect(SoundType.unlock_effect);
    services.showGuide?.(betGuide, 0);
  }

  private async take() {
    // The whole screen and the button both lead here, so the flag lets one request through per
    // opening.
    if (this.isTaken) return;
    this.isTaken = true;
    try {
      const reply = await ask("/system-unlock/unlock-dice-bet", {}, "POST");
      QipanInfoData.unlockBet = reply.unlockBet;
      // Must come before the event below, whose listener works out the available bets from the
      // unlocked features.
      DataProxy.refreshSystemUnlock(reply, true);
      await this.fly();
    } finally {
      // Nothing else can open over this view: a refusal must not leave the player in it.
      this.hide();
    }
    // A failed request or flight never gets here. Without an argument the listener extends the
    // list but does not jump to the highest bet.
    EventCenter.dispatchEvent(EventConst.RefreshUnlockDoubleEnergy);
  }

  private async fly() {
    const { body } = this;
    const { pThis } = this.data;
    // The button's world position is converted into the space of the body's parent, where the
    // tween moves it. If the button is gone, the body shrinks and fades where it is.
    const goal = pThis.isValid ? body.parent!.toLocal(pThis.toWorld()) : body.position;
    stopTweens(body);
    await tween(body)
      .to(0.4, { ...goal, scale: 0.2 }, "sineOut")
      .played();
    services.showGuide?.(betGuide, 1);
    await tween(body).to(0.2, { opacity: 0 }).played();
  }
}
