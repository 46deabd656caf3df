/*
 * Shows a single released pet with its figure, its quality badge, the reason for its release and
 * the rewards for it. `render` keeps references to the parts, and `onOpen` fills or hides them to
 * suit the data. Leaving only hides the dialog: the rewards here are a display, and
 * `showDeparture` presents them after this view has closed.
 */
import { colours, Dialog, Line, PetFigure, PetsQualityItem, RewardRow, TextButton } from "#core/kit/index.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, Sprite } from "#engine";
import type { SoldPet } from "../wire.ts";
import type { PetRevealData } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /**
     * The reveal data allows a missing or null `delAdult`. The intersection makes it required
     * here, so `onOpen` reads it without a check and a caller must test it first, as `presentPet`
     * does.
     */
    PetsSellView: PetRevealData & { delAdult: SoldPet };
  }
}

/** Tells which pet had to leave the roster for a new one. */
export class PetsSellView extends BaseView<"PetsSellView"> {
  private figure!: PetFigure;
  private quality!: PetsQualityItem;
  private eTip1!: Node;
  private eTip2!: Node;
  private rewards!: Node;

  override render() {
    const tip = (name: string, text: TextKey) => (
      <Line name={name} text={text} align="center" fontSize={30} color={colours.text} />
    );
    this.eTip1 = tip("eTip1", "ui_pets524");
    this.eTip2 = tip("eTip2", "ui_pets525");
    this.rewards = <Node name="Rewards" size={[540, 140]} />;
    return (
      <Dialog title="ui_main8" onBackdrop={() => this.hide()}>
        <Node size={[540, 320]}>
          <Sprite src="image/pets/home/podium" y={-116} scale={0.75} />
          <PetFigure ref={(figure) => (this.figure = figure)} y={-106} scale={1.2} />
          <PetsQualityItem ref={(badge) => (this.quality = badge)} x={170} y={110} scale={1.3} />
        </Node>
        {this.eTip1}
        {this.eTip2}
        {this.rewards}
        <TextButton
          ref={(button) => (button.sound = SoundType.normal_close_btn)}
          name="BtnClose"
          text="ui_main9"
          onClick={() => this.hide()}
        />
      </Dialog>
    );
  }

  override onOpen() {
    // `rewards` is optional in the reveal data; the empty default hides the reward row instead of
    // failing in `Object.keys`.
    const { delAdult, rewards = {} } = this.data;
    this.figure.data = this.quality.data = delAdult;
    // At most one of the two tips shows, since they test the same `sellType` for different values.
    this.eTip1.active = delAdult.sellType === 1;
    this.eTip2.active = delAdult.sellType === 2;
    this.rewards.active = Object.keys(rewards).length > 0;
    this.rewards.removeChildren();
    this.rewards.add(<RewardRow rewards={rewards} maxWidth={540} />);
  }
}
