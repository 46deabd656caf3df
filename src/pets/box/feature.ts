/*
 * Fetches the boxes and opens their view, and registers that view together with a jump to it. The
 * coins and pets in the reply are stored before the view opens, so that it draws from current
 * data.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ask } from "#core/net/ask.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { refreshData } from "../model/PetsProxy.ts";

export async function showPetBoxView() {
  const reply = await ask("/pet-box/show", {});
  DataProxy.refreshCoinsData(reply);
  refreshData(reply);
  openView(ViewType.PetBoxView, reply);
}

/** The boxes that hold pets. */
export const petBoxes: Feature = {
  name: "petBoxes",
  views: { [ViewType.PetBoxView]: { exit: "BtnBack" } },
  goto: {
    petBoxView: () => {
      // When `PetNewView` is open the boxes come on top of it and the open views stay. From
      // elsewhere all views are closed first.
      if (!UIView._ins.isShow(ViewType.PetNewView)) UIView._ins.closeAllView();
      return showPetBoxView();
    },
  },
};
