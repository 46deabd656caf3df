import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import type { PetNewView } from "./PetNewView.tsx";

/** The pet home, shown or hidden; null before its first opening. */
export const petHome = () => UIView._ins.getViewComponent<PetNewView>(ViewType.PetNewView);
