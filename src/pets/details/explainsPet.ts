import { explain } from "#core/kit/info/explain.ts";
import { i18n } from "#core/text/i18n.ts";
import { Button, type Node, use } from "#engine";
import { getPetNatureKey, getPetSpeciesName, PetGenus } from "../model/PetsProxy.ts";

/** Tells the species and, if known, the nature of a pet in a bubble at its picture. */
export const explainPet = (picture: Node, species: number, nature = 0) =>
  explain(picture, {
    name: i18n.t(getPetSpeciesName(PetGenus.Dog, species)),
    desc: nature ? `${i18n.t("ui_pets90")}：${i18n.t(getPetNatureKey(nature))}` : "",
  });

/** For the tile of a pet in another player's team, whose species is its `uuid`: a tap explains it. */
export function explainsPet({ uuid, nature }: { uuid: number; nature?: number }): Button {
  const button: Button = use(Button, { onClick: () => explainPet(button.node, uuid, nature) });
  return button;
}
