import type { Offer } from "#core/feature.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";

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
  show: (next) => {
    const view = ViewType.FreeEnergyView;
    if (Global.freeGoldAndWood >= mostDeclined || LoginData.videoNew.remain <= 0) return false;
    UIView._ins.showView(view, LayerType.uiLayer, { data: FreeType[of], closeCall: next, failCall: next });
    return true;
  },
});

export const offers = [freeForAdvert("gold"), freeForAdvert("wood")];
