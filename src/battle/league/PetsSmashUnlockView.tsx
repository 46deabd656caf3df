/*
 * Shows the badge of the first grade under a lock, the number of pets the league asks for and the
 * number the player has. openLeague opens it in place of the league while isLeagueLocked is true.
 */
import { colours, Dialog, Field, Line, Name, SectionTitle } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Sprite } from "#engine";
import { pet } from "#pets/model/PetsProxy.ts";
import { getGradeIcon, smashImages } from "../model/PetSmashProxy.ts";

/** Tells how many pets the league needs. */
export class PetsSmashUnlockView extends BaseView {
  private count!: Label;

  /**
   * The required number falls back to 0 without a petFight activity, just as in hasPetsForLeague.
   */
  override render() {
    return (
      <Dialog title="ui_pets274" spacing={18} onClose={() => this.close()}>
        <Sprite src={`${smashImages}image/ring`}>
          <Sprite src={getGradeIcon(1)} size={[200, 200]} y={-8} />
          <Sprite src="image/kit/lock" fit={[64, 64]} x={44} y={-62} />
        </Sprite>
        <Name text="ui_dice6" fontSize={40} />
        <Field>
          <SectionTitle text="ui_pets275" />
          <Line
            text="ui_pets276"
            values={{ 1: LoginData.activity.petFight?.unlockNeedPet ?? 0 }}
            color={colours.text}
            fontSize={30}
          />
          <Line name="Count" ref={(count) => (this.count = count)} />
        </Field>
      </Dialog>
    );
  }

  override draw() {
    // Counts adult pets only, from the list that the lock check uses, so both always agree.
    this.count.string = i18n.t("ui_pets277") + pet.Data.adultList.length;
  }
}
