import { explain } from "#core/kit/info/explain.ts";
import { i18n } from "#core/text/i18n.ts";
import { Button, use } from "#engine";
import { getPetNatureKey, getPetSpeciesName, PetGenus } from "#pets/model/PetsProxy.ts";
import type { BattlePet } from "../fight/wire.ts";

/** For the tile of a pet in another player's team: a tap tells its species and its nature. */
export function explainsPet({ uuid, nature }: BattlePet): Button {
  const onClick = () =>
    explain(button.node, {
      name: i18n.t(getPetSpeciesName(PetGenus.Dog, uuid)),
      desc: `${i18n.t("ui_pets90")}：${i18n.t(getPetNatureKey(nature))}`,
    });
  const button: Button = use(Button, { onClick });
  return button;
}
