/*
 * Shows the pet that supporters are helping with, a row of places for them and the button that
 * collects it. `draw` works everything out from the data: the length of the list against `needCnt`
 * decides the picture and the button, and `finish` decides which pedigree and note are shown.
 * Collecting sends one request, stores the pets from the reply, tells other views and hides this
 * one before the new pet is presented. Asking for more help goes through the share dialog and
 * changes nothing here.
 */
import { copy } from "#core/data/refreshes.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { send } from "#core/flows/send.ts";
import { Dialog, Line, Name, pointsOut, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type Button, type Label, Node, Sprite } from "#engine";
import { settings } from "#platform/settings.ts";
import { ShareManager } from "#platform/sharing/ShareManager.ts";
import { formatPedigree, getPetImage, takePets } from "../model/PetsProxy.ts";
import { presentOnePet } from "../reveal/presentPet.ts";
import { PetsBoostAddItem } from "./PetsBoostAddItem.tsx";
import type { PetBoostData } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetsBoostView: PetBoostData;
  }
}

/**
 * Centres of the five places, 116 apart for items 112 wide, which leaves gaps of 4. One item is
 * made for each entry, so a sixth supporter would count towards `needCnt` but have no place.
 */
const rowPlaces = [-232, -116, 0, 116, 232];

/** Friends raise the pedigree of a pet, which the player collects once enough have come. */
export class PetsBoostView extends BaseView<"PetsBoostView"> {
  private readonly rows: PetsBoostAddItem[] = [];
  private unknownIcon!: Node;
  private petIcon!: Sprite;
  private pedigreeHolder!: Node;
  private pedigree!: Label;
  private range!: Label;
  private note!: Label;
  private btnGot!: Button;

  override render() {
    // Made ahead of the dialog because the field of supporters needs it for `pointsOut`, although
    // it is placed after that field.
    const help = <TextButton name="BtnHelp" text="ui_petBoostInvite" colour="orange" y={-386} onClick={invite} />;
    this.unknownIcon = <Sprite name="UnkownIcon" src={getPetImage()} fit={[270, 270]} y={280} />;
    this.pedigreeHolder = (
      <Node y={80}>
        <Name text="ui_pets368" x={-50} />
        <Name ref={(label) => (this.pedigree = label)} name="Probability" x={50} />
      </Node>
    );
    return (
      <Dialog title="ui_pets192" width={670} height={1070} onClose={() => this.hide()}>
        <Sprite src="image/pets/scenes/garden" y={274} />
        <Sprite src="image/pets/home/podium" y={166} scale={0.7} />
        <MenuCover isWhole />
        {this.unknownIcon}
        <Sprite ref={(icon) => (this.petIcon = icon)} name="PetIcon" fit={[270, 270]} y={280} />
        {this.pedigreeHolder}
        <Name ref={(label) => (this.range = label)} name="ProbabilityUnkown" y={80} />
        <TextButton
          ref={(button) => (this.btnGot = button)}
          name="BtnGot"
          text="ui_online4"
          refusal="limit_rank23"
          y={2}
          onClick={() => this.onClickBtnGot()}
        />
        <Sprite
          name="AddContent"
          src="image/kit/dialog_field"
          size={[610, 220]}
          y={-204}
          components={[pointsOut(help)]}
        >
          {rowPlaces.map((x) => (
            <PetsBoostAddItem ref={(row) => this.rows.push(row)} x={x} />
          ))}
        </Sprite>
        {help}
        <Line ref={(label) => (this.note = label)} name="Complete" />
      </Dialog>
    );
  }

  override draw() {
    const { list, needCnt, finish, pet: waiting, species } = this.data;
    for (const [index, row] of this.rows.entries()) {
      // Past the end of the list this is undefined, which the item shows as an empty place. Two
      // supporters thus fill the first two places and leave three empty.
      row.data = list[index];
      // The shares stand under the heads.
      row.node.y = list.length ? 22 : 0;
      // Must follow the assignment of `data`, which hides the tick again.
      if (finish && row.data) row.showTipNode();
    }
    const isEnough = list.length >= needCnt;
    // Collecting hides this button, so a later draw has to bring it back.
    this.btnGot.node.active = true;
    // With a `needCnt` of 5, four supporters leave the button disabled and five enable it, until
    // `finish` disables it for good measure of the same data.
    this.btnGot.interactable = isEnough && !finish;
    this.note.text = finish ? "ui_pets194" : "ui_pets193";
    this.note.node.y = finish ? -67 : -478;
    this.pedigreeHolder.active = finish;
    this.range.node.active = !finish;
    // The picture is revealed as soon as enough supporters have come, while the single pedigree
    // above waits for `finish`.
    this.petIcon.node.active = isEnough;
    this.unknownIcon.active = !isEnough;
    // Without a pet there is no pedigree to write. What is visible has been settled above and
    // doesn't depend on it.
    if (!waiting) return;
    this.petIcon.src = getPetImage(species);
    // The first number is the pedigree as it stands now. It is shown alone once collected, and
    // before that as the lower end of a range that joins both numbers with a dash.
    this.pedigree.string = formatPedigree(waiting.pedigree[0]);
    this.range.string = i18n.t("ui_pets368") + waiting.pedigree.map(formatPedigree).join("-");
  }

  private async onClickBtnGot() {
    const reply = await send("/pet/boost/got", {}, { holdPrestige: true });
    // The pets are stored before `RefreshPets` goes out, so that listeners find the new ones.
    takePets(reply);
    // The reply may lack `loginDot`, and the red points are refreshed only if `copy` reports a
    // result for it.
    if (copy(reply, "loginDot")) EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    this.btnGot.node.active = false;
    EventCenter.dispatchEvent(EventConst.RefreshPets);
    this.hide();
    const { addAdult, firstProp, secondProp, delAdult, prestige, rewards } = reply;
    await presentOnePet({ ...addAdult, firstProp, secondProp, delAdult, prestige, rewards });
  }
}

const invite = () =>
  ShareManager._ins.share({
    title: i18n.t("ui_pets512"),
    imageUrl: settings.shareImage || undefined,
    params: { shareType: "petHelp" },
    noFail: true,
    onSuccess: () => TipDefeat.show(i18n.t("tips44")),
  });
