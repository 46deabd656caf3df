import { claim } from "#core/flows/claim.ts";
import { Caption, colours, Dialog, IconButton, press, TextButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Node, Sprite, stage, tween } from "#engine";
import { endChoice, QipanInfoData } from "../model/DiceProxy.ts";
import { WoodDial } from "./WoodDial.tsx";
import { percentOf } from "./woodZones.ts";

const guide = GuideEventType.GuideWoodFactory;
const guideStep = () => services.getGuideStep?.(guide);

/** Seconds from the tap to the request, in which the result is played. */
const showTime = 2.2;

/**
 * The player stops a swinging pointer, by the button or a tap on the dial. Its zone decides how much of the factory's
 * wood they get.
 */
export class WoodFactoryView extends BaseView {
  private fullAmount = QipanInfoData.woodCapacity.wood * QipanInfoData.rollBet;
  private isLocked = true;
  private dial!: WoodDial;
  private amount!: Label;
  private wood = <Sprite name="WoodNode" src="image/comIcon/comIcon_wood" fit={[84, 84]} x={-110} />;
  private button = (
    <TextButton
      name="BtnClick"
      text="ui_woodFactory1"
      colour="orange"
      y={-378}
      onClick={() => this.onClickBtnClick()}
    />
  );
  /** The way out after a failed request, and when the guide's last talk does not come. */
  private closeButton = (
    <IconButton kind="close" name="BtnClose" x={306} y={446} active={false} onClick={() => this.close()} />
  );

  override render() {
    return (
      <Dialog title="ui_dice109" width={660} height={920}>
        <Sprite src="image/dice/factory/yard" y={250} />
        <Sprite src="image/kit/pill" size={[340, 76]} y={116}>
          {this.wood}
          <Caption
            name="WoodLabel"
            ref={(label) => (this.amount = label)}
            x={36}
            fontSize={50}
            outlineColor={colours.pillEdge}
          />
        </Sprite>
        <Node size={[620, 390]} y={-110} touch={{ end: () => press(this.button) }} />
        <WoodDial ref={(dial) => (this.dial = dial)} y={-252} weights={QipanInfoData.woodFactoryWeights} />
        {this.button}
        {this.closeButton}
      </Dialog>
    );
  }

  override async onOpen() {
    this.amount.string = String(this.fullAmount);
    await this.dial.load();
    this.isLocked = false;
    if (services.isGuideEnd?.(guide, 0) ?? true) this.dial.swing();
    else this.teach();
  }

  /** A click whose reply was lost may have been paid. */
  override draw() {
    if (this.closeButton.active && QipanInfoData.stepStatus !== "woodFactory") this.close();
  }

  override onClose() {
    endChoice();
  }

  /** The first time, the pointer stops by itself in the best zone. */
  private teach() {
    this.button.active = false;
    services.showGuide?.(guide, 0);
    this.dial.swing(() => {
      // Asked again, in case another guide was in the way.
      if (guideStep() === 0) return services.showGuide?.(guide, 0);
      this.dial.stop();
      this.button.active = true;
      services.showGuide?.(guide, 1);
    });
  }

  private async onClickBtnClick() {
    if (this.isLocked) return;
    this.isLocked = true;
    // A tap on the dial is none on the guide's target.
    services.nextGuide?.(guide, 1);
    const zone = this.dial.stop();
    const per = percentOf(zone, this.dial.weights);
    await Promise.all([this.showResult(zone, per), this.after(showTime)]);
    this.claimWood(per);
  }

  private async showResult(zone: number, percent: number) {
    await this.dial.celebrate(zone, stage.centre, this.wood.toWorld());
    const { amount, fullAmount } = this;
    const count = { value: fullAmount };
    const show = () => (amount.string = String(Math.floor(count.value)));
    tween(amount.node).to(0.1, { scale: 1.2 }).to(0.1, { scale: 1 }).start();
    tween(count, amount)
      .to(0.5, { value: Math.floor((fullAmount * percent) / 100) }, "linear", show)
      .start();
  }

  private claimWood(per: number) {
    claim(
      ServerMsg.wood_factory_click,
      { per },
      {
        quiet: true,
        onShown: () => {
          if (guideStep() !== 2) return this.close();
          this.closeButton.active = true;
          services.showGuide?.(guide, 2, () => this.close());
        },
        onFail: () => {
          this.isLocked = false;
          this.closeButton.active = true;
        },
      },
    );
  }
}
