/*
 * Announces one feature, asks the server to unlock it when the button is pressed, and then flies
 * the panel to the feature's own button. onOpen resets the panel and makes a new closed promise.
 * onClickBtnOpen sends the request, covers touches, waits for the flight or an early close, hides
 * the view and leads on to the feature. During the flight, target holds the button, which may have
 * been made invisible, until showTarget gives it back.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { isOnBoard } from "#core/flows/navigation/ways.ts";
import { Caption, Ground, Headline, press, Rays, TextButton } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { RequestFailed } from "#core/net/failures.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { refreshEntries } from "#core/view/entries.ts";
import { endFinger } from "#core/view/hands.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock, fill, type Label, Node, Sprite, stopTweens, tween } from "#engine";
import { unlockFeature } from "./unlockFeature.ts";
import { buttonOf, leadOn, pictureOf, startGuide } from "./unlocks.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** The feature's key, and the text key of its name. */
    UnlockFeatureView: { System: string; Name: TextKey | "" };
  }
}

/** The screen stays covered for this many milliseconds after the view has closed. */
const afterglow = 500;

/** Announces a feature: the player opens it, and sees it fly to its button. */
export class UnlockFeatureView extends BaseView<"UnlockFeatureView"> {
  private panel!: Node;
  private mask!: Node;
  private icon!: Sprite;
  private title!: Label;
  private about!: Label;
  private button!: Node;
  /** The feature's button, until the panel has reached it. */
  private target: Node | null = null;
  private closed = Promise.resolve();
  private tellClosed = () => {};

  override render() {
    this.mask = <Ground name="Mask" src="image/kit/deep_mask" touch={{ end: () => press(this.button) }} />;
    this.button = <TextButton name="BtnOpen" text="ui_build40" y={-300} onClick={() => this.onClickBtnOpen()} />;
    return (
      <Node margins={fill} touch={{}}>
        {this.mask}
        <Node name="View" ref={(panel) => (this.panel = panel)}>
          <Rays side={460} y={50} opacity={150} />
          <Headline text="ui_dice119" y={290} />
          <Sprite name="ImageIcon" ref={(icon) => (this.icon = icon)} y={50} />
          <Caption name="NameLabel" ref={(label) => (this.title = label)} y={-120} fontSize={50} />
          <Caption ref={(label) => (this.about = label)} y={-185} fontSize={30} />
          {this.button}
        </Node>
      </Node>
    );
  }

  override onOpen() {
    const { panel, icon, title, about, button } = this;
    const { System, Name } = this.data;
    // onClose resolves this promise, so the race in onClickBtnOpen also ends when the view is
    // closed during the flight.
    this.closed = new Promise((resolve) => (this.tellClosed = resolve));
    endFinger();
    stopTweens(panel);
    // A flight leaves the panel at the button, at scale 0.2 and opacity 0, with the mask and the
    // open button inactive, so a second opening has to undo all of that.
    Object.assign(panel, { x: 0, y: 0, scale: 1, opacity: 255 });
    this.mask.active = button.active = true;
    const description = DataProxy.getSystemData(System)?.systemDes;
    title.text = Name;
    about.text = description === Name ? "" : (description ?? "");
    icon.src = pictureOf(System);
    if (System === FeatureType.Hall) ComponentManager._ins.MainButton?.showBtnsMenu();
    startGuide(System);
    SoundManager._ins.playEffect(SoundType.unlock_effect);
    this.popIcon();
    // The labels start at 0.3 seconds and take 0.2, so the button begins at 0.5, just as they
    // finish.
    for (const label of [title, about]) popIn(label.node, 0.3);
    popIn(button, 0.5);
  }

  private popIcon() {
    const { node } = this.icon;
    stopTweens(node);
    Object.assign(node, { scale: 0, opacity: 0 });
    tween(node).to(0.2, { scale: 1.17, opacity: 255 }, "sineOut").to(0.13, { scale: 1 }, "sineIn").start();
  }

  private async onClickBtnOpen() {
    const { System } = this.data;
    // Read before the request, because the unlock may bring the button up, and effectFly needs to
    // know whether it was hidden until then.
    const wasHidden = !buttonOf(System)?.active;
    try {
      await unlockFeature(System);
    } catch (error) {
      if (error instanceof RequestFailed) this.giveUp();
      throw error;
    }
    const uncover = coverTouches(UIView._ins.effctTopNode);
    Global.isUnlockWait = true;
    try {
      // It may also be closed from elsewhere.
      await Promise.race([this.effectFly(wasHidden), this.closed]);
      this.hide();
      // The first higher bet is left for the player to try out.
      if (System.includes("betx"))
        EventCenter.dispatchEvent(EventConst.RefreshUnlockDoubleEnergy, System !== FeatureType.BetEnergy2);
      await clock.wait(afterglow);
    } finally {
      // A failed or interrupted flight may leave the button at opacity 0, so it is restored here
      // in any case. The cover and the flag are also released before leadOn can start a guide.
      this.showTarget();
      uncover();
      Global.isUnlockWait = false;
    }
    return leadOn(System);
  }

  /**
   * No other view can open over this one, so a failure must not keep the player in it. The server's next state queues the
   * feature again.
   */
  private giveUp() {
    // The flag is cleared before the view hides, since onClose sends RefreshUnlockFeatureItem, on
    // which UnlockQueue queues the running features whose canUnlock is set. In the other order
    // this one could be announced again straight away.
    DataProxy.setSystemCanUnlock(this.data.System, 0);
    this.hide();
  }

  /** The panel flies into the feature's button. */
  private async effectFly(wasHidden: boolean) {
    const { panel } = this;
    const { System } = this.data;
    this.mask.active = this.button.active = false;
    // The entries are refreshed before the lookup, so that buttonOf searches the current buttons.
    refreshEntries();
    const target = System === FeatureType.Jigsaw && isOnBoard() ? null : buttonOf(System);
    if (!target) return this.after(0.1);
    if (wasHidden) target.opacity = 0;
    this.target = target;
    // A button that has just appeared is laid out on the next frame.
    await this.after(0.05);
    // During the wait the target may have been cleared, or the button destroyed or left in an
    // inactive branch. The flight is then skipped, and the finally block of onClickBtnOpen makes a
    // surviving button visible.
    if (this.target !== target || !target.isValid || !target.parent?.activeInTree) return;
    // The panel moves in its parent's coordinates, so the button's world position is converted to
    // them.
    await tween(panel)
      .to(0.4, { ...panel.parent!.toLocal(target.toWorld()), scale: 0.2 }, "sineOut")
      .played();
    this.popIcon();
    this.showTarget();
    await tween(panel).delay(0.3).to(0.2, { opacity: 0 }).played();
  }

  private showTarget() {
    if (this.target?.isValid) this.target.opacity = 255;
    this.target = null;
  }

  override onClose() {
    this.tellClosed();
    EventCenter.dispatchEvent(EventConst.RefreshUnlockFeatureItem, { isPlayEffect: true, system: this.data.System });
  }
}

function popIn(node: Node, delay: number) {
  stopTweens(node);
  Object.assign(node, { scale: 0, opacity: 0 });
  // The node stays invisible through the delay, and the step of zero length then makes it jump to
  // half size before it grows.
  tween(node)
    .delay(delay)
    .to(0, { scale: 0.5 })
    .to(0.1, { scale: 1.2, opacity: 255 }, "sineIn")
    .to(0.1, { scale: 1 }, "sineIn")
    .start();
}
