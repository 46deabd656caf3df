import { DataProxy } from "#core/data/DataProxy.ts";
import type { UnlockRow } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, Ground, TextButton } from "#core/kit/index.ts";
import { Celebration, Headline } from "#core/kit/panels/Celebration.tsx";
import { HttpServer } from "#core/net/HttpServer.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { pointAt } from "#core/view/hands.ts";
import { openView } from "#core/view/ways.ts";
import { clock, type Label, Node, Sprite, stopTweens, tween } from "#engine";
import { findUnlockable } from "./unlockable.ts";

declare module "#core/feature.ts" {
  interface Views {
    UnlockFeatureView: UnlockRow;
  }
}

/** Something new can be used from now on: the player opens it, and sees it fly to its button. */
export class UnlockFeatureView extends BaseView<"UnlockFeatureView"> {
  private body!: Node;
  private icon!: Sprite;
  private title!: Label;
  private about!: Label;
  private isTaken = false;

  override render() {
    return (
      <Celebration onTap={() => this.take()}>
        {/* Darker than other celebrations: these words stand on no panel. */}
        <Ground src="image/kit/item_mask" />
        <Node ref={(body) => (this.body = body)}>
          <Headline text="ui_dice119" y={270} />
          <Sprite ref={(icon) => (this.icon = icon)} y={40} fit={[230, 230]} />
          <Caption ref={(label) => (this.title = label)} y={-120} fontSize={50} />
          <Caption ref={(label) => (this.about = label)} y={-185} fontSize={30} />
          <TextButton name="BtnOpen" text="ui_build40" y={-300} onClick={() => this.take()} />
        </Node>
      </Celebration>
    );
  }

  override onOpen() {
    const { body, icon, data } = this;
    this.isTaken = false;
    EventCenter.dispatchEvent(EventConst.EndGotoAimFinger);
    Object.assign(body, { x: 0, y: 0, scale: 1, opacity: 255 });
    this.title.text = data.name;
    this.about.text = data.systemDes ?? "";
    icon.src = findUnlockable(data.system)?.icon ?? "";
    icon.node.scale = 0;
    tween(icon.node).to(0.2, { scale: 1.17 }, "sineOut").to(0.13, { scale: 1 }, "sineIn").start();
    SoundManager._ins.playEffect(SoundType.unlock_effect);
  }

  private take() {
    if (this.isTaken) return;
    this.isTaken = true;
    const { system } = this.data;
    HttpServer._ins.postReq(
      ServerMsg.system_unlock_unlock,
      { system },
      (reply) => {
        DataProxy.refreshSystemUnlock(reply, true);
        this.fly();
      },
      () => {
        // Nothing else can open over this view: a refusal must not leave the player in it, nor bring it back at once.
        DataProxy.setSystemCanUnlock(system, 0);
        this.hide();
      },
    );
  }

  /** The button may have been made only now, and finds its place with the next frame. */
  private fly() {
    this.scheduleOnce(() => {
      const { body } = this;
      const button = this.button();
      const goal = button ? body.parent!.toLocal(button.toWorld()) : body.position;
      stopTweens(body);
      tween(body)
        .to(0.4, { ...goal, scale: 0.2 }, "sineOut")
        .to(0.2, { opacity: 0 })
        .call(() => this.hide())
        .start();
    }, 0.05);
  }

  private button() {
    const place = findUnlockable(this.data.system);
    return place && ComponentManager._ins.find(place.view, place.button);
  }

  /** Nothing can open over this view before it has gone. */
  override onClose() {
    const { system } = this.data;
    if (DataProxy.isUnlockFeature(system as FeatureType)) clock.after(0, () => showUse(system));
  }
}

/** Shows how to use what has just been unlocked. */
function showUse(system: string) {
  // The first higher bet is left for the player to try out.
  if (system.startsWith("betx"))
    EventCenter.dispatchEvent(EventConst.RefreshUnlockDoubleEnergy, system !== FeatureType.BetEnergy2);
  if (system === FeatureType.AutoDice) return openView(ViewType.AutoDiceTipView);
  const place = findUnlockable(system);
  if (place) pointAt(place.view, place.button, { parent: place.button });
}
