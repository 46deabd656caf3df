import { LoginData } from "#core/data/LoginData.ts";
import { colours, Dialog, Field, Line, Name, SectionTitle } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Sprite } from "#engine";
import { pet } from "#pets/model/PetsProxy.ts";
import { getGradeIcon } from "../model/PetSmashProxy.ts";

/** Tells how many pets the league needs. */
export class PetsSmashUnlockView extends BaseView {
  override render() {
    return (
      <Dialog title="ui_pets274" spacing={18} onClose={() => this.close()}>
        <Sprite src={getGradeIcon(1)} size={[200, 200]} />
        <Name text="ui_dice6" fontSize={40} />
        <Field>
          <SectionTitle text="ui_pets275" />
          <Line
            text="ui_pets276"
            values={{ 1: LoginData.activity.petFight?.unlockNeedPet ?? 0 }}
            color={colours.text}
            fontSize={30}
          />
          <Line string={i18n.t("ui_pets277") + pet.Data.adultList.length} />
        </Field>
      </Dialog>
    );
  }
}
