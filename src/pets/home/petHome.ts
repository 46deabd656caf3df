import { isLocked } from "#core/flows/navigation/ways.ts";
import { ask } from "#core/net/ask.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { pointAt } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { PetNewView } from "./PetNewView.tsx";

/** The pet home, shown or hidden; null before its first opening. */
export const petHome = () => UIView._ins.getViewComponent<PetNewView>(ViewType.PetNewView);

/** Points at a pet that can be fed, or else at a free bed. */
export function showPetHand() {
  const home = ViewType.PetNewView;
  const { _ins } = ComponentManager;
  pointAt(home, _ins.find(home, "FeedBtn") ?? _ins.find(home, "AddNode"), { parent: "ViewNode" });
}

/** Opens the pet home, and returns whether it is open then. */
export async function openHome(): Promise<boolean> {
  if (isLocked(FeatureType.Pet, i18n.t("tips22"))) return false;
  const reply = await ask("/pet/show", {});
  const isOpen = UIView._ins.isOpen(ViewType.PetNewView);
  return isOpen || openView(ViewType.PetNewView, reply, { ignoreLoading: true }).opened;
}
