import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Caption, Celebration, colours, press, TextButton } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Button, Sprite, tween } from "#engine";
import { petHome } from "../home/petHome.ts";
import { PetGuideStep, showPetGuide } from "../nursery/guide.ts";
import { PetSheet } from "./PetSheet.tsx";
import { RevealSequence } from "./RevealSequence.tsx";
import type { PetRevealData } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetsCultivatingFinishView: PetRevealData;
  }
}

const admireSeconds = 1.5;

/** Presents a new adult. A tap on the background skips to the result, and then does the same as the button. */
export class PetsCultivatingFinishView extends BaseView<"PetsCultivatingFinishView"> {
  private sheet!: PetSheet;
  private sequence!: RevealSequence;
  private btnClose!: Button;
  private mFinishAni = false;
  private hasTakenPrestige = false;

  override render() {
    return (
      <Celebration onTap={() => this.goOn()}>
        <PetSheet ref={(sheet) => (this.sheet = sheet)} />
        <Sprite src="image/kit/title_banner" size={[460, 128]} y={540}>
          <Caption text="ui_pets91" y={10} fontSize={50} outlineColor={colours.orangeEdge} outlineWidth={5} />
        </Sprite>
        <RevealSequence ref={(sequence) => (this.sequence = sequence)} />
        <TextButton
          ref={(button) => (this.btnClose = button)}
          name="BtnClose"
          text="ui_online4"
          y={-520}
          active={false}
          onClick={() => this.onClickBtnClose()}
        />
      </Celebration>
    );
  }

  override onOpen() {
    this.btnClose.sound = SoundType.normal_close_btn;
    this.sequence.sheet = this.sheet;
    this.sheet.data = this.data;
    if (this.data.jumpAni || this.data.isUR) this.setUI();
    else this.sheet.showStart();
  }

  override async onEffectComplete() {
    SoundManager._ins.playEffect(SoundType.pet_got);
    if (this.mFinishAni) return;
    // A tap that skips the sequence ends this flow too.
    await this.sequence.play();
    this.flyPrestige();
    await this.popExit();
    this.pointAtExit();
  }

  private async popExit() {
    const { node } = this.btnClose;
    const uncover = coverTouches(this);
    try {
      Object.assign(node, { active: true, scale: 0 });
      await tween(node).to(0.2, { scale: 1 }).played();
    } finally {
      uncover();
    }
  }

  /** The guide darkens the screen, so it leaves the player a moment to admire the pet. */
  private pointAtExit() {
    this.scheduleOnce(() => showPetGuide(PetGuideStep.takeAdult), admireSeconds);
  }

  private flyPrestige() {
    if ((this.data.prestige ?? 0) <= LoginData.prestige) return;
    const target = petHome()?.eBtnClose.toWorld();
    ViewManager._ins.showPrestigeAction(this.sheet.figure.node, { scale: 2, target, hasSound: Boolean(target) });
    this.takePrestige(false);
  }

  private goOn() {
    const { tip } = this.sheet;
    if (tip.isShown) tip.hideTip();
    else if (this.btnClose.node.active) press(this.btnClose.node);
    else this.setUI();
  }

  /** Only once: later on the player's prestige may have moved on. */
  private takePrestige(notify: boolean) {
    if (!this.hasTakenPrestige) DataProxy.refreshPrestige(this.data);
    this.hasTakenPrestige = true;
    if (notify) EventCenter.dispatchEvent(EventConst.RefreshPrestige);
  }

  /** The final state. */
  private setUI() {
    if (this.mFinishAni) return;
    this.mFinishAni = true;
    this.sequence.node.destroy();
    // The way out comes first, in case the pet cannot be drawn. It grows slowly, so that a double tap does not leave.
    const exit = Object.assign(this.btnClose.node, { active: true, scale: 0.5 });
    tween(exit).to(0.5, { scale: 1 }).start();
    this.sheet.showFinal();
    this.takePrestige(true);
    this.pointAtExit();
  }

  private onClickBtnClose() {
    EventCenter.dispatchEvent(EventConst.PetsRefreshManager);
    this.close();
  }

  override onClose() {
    if (!this.hasTakenPrestige) this.takePrestige(true);
    // The player may be quicker than the guide.
    services.nextGuide?.(GuideEventType.GuidePet, PetGuideStep.takeAdult);
  }
}
