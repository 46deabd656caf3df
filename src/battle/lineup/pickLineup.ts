import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";

/** Lets the player change the saved lineup before a fight. Returns whether it was saved, and not only looked at. */
export async function pickLineup(): Promise<boolean> {
  let isSaved = false;
  await openView(ViewType.PetLineupView, { onSaved: () => (isSaved = true), isFightNext: true }).closed;
  return isSaved;
}
