import type { Feature, Offer } from "#core/feature.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";

/** What `FreeEnergyView` gives for an advert. */
export enum FreeType {
  energy = 1,
  gold = 2,
  wood = 3,
}

/** After this many refusals in a row the offer is no longer made. */
const mostDeclined = 2;

const freeForAdvert = (of: "gold" | "wood"): Offer => ({
  of,
  order: 20,
  show: () => {
    if (Global.freeGoldAndWood >= mostDeclined || LoginData.videoNew.remain <= 0) return false;
    return openView(ViewType.FreeEnergyView, FreeType[of]).closed.then(() => true);
  },
});

/** Energy, gold and wood for adverts. */
export const freebies: Feature = {
  name: "freebies",
  offers: [freeForAdvert("gold"), freeForAdvert("wood")],
};
