import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { inTown } from "#core/flows/navigation/ways.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { getBuildById, getNowBuild, islandData } from "../model/IslandProxy.ts";
import type { BuildLevelUpView } from "./levels/BuildLevelUpView.tsx";
import { openShop } from "./openBuilds.ts";

type Call = () => void;

/** The panel may be open already, for another shop. */
function openLevels(shop: number, opened?: Call) {
  const view = ViewType.BuildLevelUpView;
  const panel = UIView._ins.isOpen(view) && UIView._ins.getViewComponent<BuildLevelUpView>(view);
  if (!panel) return openView(view, shop, { openCall: opened });
  if (panel.data !== shop) panel.visitShop(shop);
  opened?.();
}

/** Opens what a shop needs now: its upgrades, or the next step of building. Without a shop, whatever comes next. */
export function selectToBuildView(shop = 0, done?: Call) {
  const next = getNowBuild() ?? islandData.nextBuilds[0];
  if (shop && DataProxy.isFinished(shop)) {
    openLevels(shop);
    done?.();
  } else if (shop && next?.id !== shop) TipDefeat.show(i18n.t("ui_build49"));
  else gotoBuild(shop, done);
}

function gotoBuild(id = 0, done?: Call) {
  const shop = id || getNowBuild()?.id;
  const isNext = shop === islandData.nextBuilds[0]?.id;
  inTown(() => {
    if (shop && !isNext && !DataProxy.isBuildFinish(shop)) return TipDefeat.show(i18n.t("tips1"));
    // A shop that is not begun yet may need more income or be held by an enemy; `openBuilds` picks the view.
    if (!shop || isNext) EventCenter.dispatchEvent(EventConst.IslandOpenBuilds);
    else openShop(shop);
    done?.();
  });
}

/** Opens a shop's upgrades; without a shop, those of the first. */
export function gotoUpgrade(id = 0, opened?: Call) {
  const shop = id || 1;
  inTown(() => {
    if (getBuildById(shop)?.finish) return openLevels(shop, opened);
    TipDefeat.show(i18n.t("tips2"));
    selectToBuildView(getNowBuild()?.id);
  });
}
