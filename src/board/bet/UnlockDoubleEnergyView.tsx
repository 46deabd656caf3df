import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, TextButton } from "#core/kit/index.ts";
import { Celebration, Headline } from "#core/kit/panels/Celebration.tsx";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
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
    Object.assign(body, { x: 0, y: 0, scale: 1, opacity: 255 });
    icon.src = this.data.Image;
    icon.node.scale = 0;
    tween(icon.node).to(0.2, { scale: 1.17 }, "sineOut").to(0.13, { scale: 1 }, "sineIn").start();
    SoundManager._ins.playEffect(SoundType.unlock_effect);
    services.showGuide?.(betGuide, 0);
  }

  private take() {
    if (this.isTaken) return;
    this.isTaken = true;
    const taken = (reply: Reply<"/system-unlock/unlock-dice-bet">) => {
      QipanInfoData.unlockBet = reply.unlockBet;
      DataProxy.refreshSystemUnlock(reply, true);
      this.fly();
    };
    // Nothing else can open over this view: a refusal must not leave the player in it.
    HttpServer._ins.postReq(ServerMsg.system_unlock_unlock_dice_bet, {}, taken, () => this.hide());
  }

  private fly() {
    const { body } = this;
    const { pThis } = this.data;
    const goal = pThis.isValid ? body.parent!.toLocal(pThis.toWorld()) : body.position;
    stopTweens(body);
    tween(body)
      .to(0.4, { ...goal, scale: 0.2 }, "sineOut")
      .call(() => services.showGuide?.(betGuide, 1))
      .to(0.2, { opacity: 0 })
      .call(() => {
        this.hide();
        EventCenter.dispatchEvent(EventConst.RefreshUnlockDoubleEnergy);
      })
      .start();
  }
}
