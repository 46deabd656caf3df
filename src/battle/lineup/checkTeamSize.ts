import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { showPetBoxView } from "#pets/box/feature.ts";
import { pet } from "#pets/model/PetsProxy.ts";
import { teamSize } from "../model/team.ts";

/** Whether the player has enough adult pets for a team. If not, a dialog says so and leads to the pet boxes. */
export function checkTeamSize(): boolean {
  const count = pet.Data.adultList.length;
  if (count >= teamSize) return true;
  openView(ViewType.BuildLockPetHelpView, { desc: i18n.t("ui_pets436", { 1: count }), func: showPetBoxView });
  return false;
}
