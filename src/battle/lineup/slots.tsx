/*
 * Builds the two layers of a lineup place: the base with a nature or an invitation, and the pet
 * that LineupSheet lays over it at the same x. Both look the pet up by id when they are built and
 * do not follow later changes, so the sheet builds them anew for each list.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, PetsQualityItem } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { Toast } from "#core/view/toasts/Toast.tsx";
import { Button, Node, type NodeProps, Sprite, use } from "#engine";
import { getPetDataById, getPetImage } from "#pets/model/PetsProxy.ts";
import { PetNewCtl } from "#pets/PetNewCtl.ts";
import { smashImages } from "../model/PetSmashProxy.ts";

const explain = () => Toast.show(i18n.t("ui_pets244"));

/** A place of the lineup: the nature of its pet, or the mark that invites one and tells how. */
export function PetLineupBaseItem({ id, ...place }: NodeProps & { id?: number }) {
  // No id or an unknown pet leaves the nature undefined, which selects the invitation below.
  const nature = getPetDataById(id)?.nature;
  return (
    <Sprite src={`${smashImages}lineup/slot`} {...place}>
      {nature ? (
        <Node y={-82}>
          <Sprite ref={(icon) => PetNewCtl.setNewNature(icon, null, nature)} fit={[36, 36]} x={-30} />
          <Caption ref={(label) => PetNewCtl.setNewNature(null, label, nature)} fontSize={24} x={16} />
        </Node>
      ) : (
        <Sprite src={`${smashImages}lineup/invitation`} components={[use(Button, { onClick: explain })]}>
          <Sprite name="Add" src="image/kit/btn_plus" y={-6} scale={0.8} />
        </Sprite>
      )}
    </Sprite>
  );
}

/** A chosen pet; a tap takes it out of the lineup. */
export function PetLineupItem({ id, ...place }: NodeProps & { id: number }) {
  const pet = getPetDataById(id);
  // The same event as a tap on the pet's card in the list, so one listener can handle both putting
  // in and taking out.
  const onClick = () => EventCenter.dispatchEvent(EventConst.SmashLineupClickItem, id);
  return (
    <Node name="PetLineupItem" size={[112, 124]} {...place} components={[use(Button, { onClick })]}>
      {pet && <Sprite src={getPetImage(pet.species, pet.quality)} fit={[112, 112]} />}
      {pet && <PetsQualityItem data={pet} scale={0.6} y={58} />}
    </Node>
  );
}
