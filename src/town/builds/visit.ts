import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { gotoAimNew } from "#core/flows/navigation/navigation.ts";
import { inTown } from "#core/flows/navigation/ways.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { onIsland } from "../map/travel.ts";
import { getBuildById, getBuildFinishBuilds, getNowBuild, islandData } from "../model/IslandProxy.ts";
import { getNowTrash } from "../trouble/trash.ts";
import type { BuildLevelUpView } from "./levels/BuildLevelUpView.tsx";
import { buildBtnClick, hasNextStep, openBuilds, openShop } from "./openBuilds.ts";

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
    if (!shop && !hasNextStep()) return buildBtnClick();
    if (shop && !isNext && !DataProxy.isBuildFinish(shop)) return TipDefeat.show(i18n.t("tips1"));
    // `openBuilds` picks the view: damage and litter come first, and a shop that is not begun yet may need more income
    // or be held by an enemy.
    if (!shop || isNext || getNowTrash().length) EventCenter.dispatchEvent(EventConst.IslandOpenBuilds);
    else openShop(shop);
    done?.();
  });
}

/** Opens a shop's upgrades; without a shop, those of the first. A shop on fire leads to what puts it out. */
export function gotoUpgrade(id = 0, opened?: Call) {
  const shop = id || 1;
  inTown(() => {
    const build = getBuildById(shop);
    if (build?.finish && build.status && !build.repairTime) return openBuilds();
    if (build?.finish) return openLevels(shop, opened);
    TipDefeat.show(i18n.t("tips2"));
    selectToBuildView(getNowBuild()?.id);
  });
}

const canGrow = ({ costNum }: { costNum: number[] }) => costNum.some((cost) => cost > 0);
const isWhole = ({ status }: { status: number }) => !status;

/** Goes on with building: on the latest island, when this one has all its shops. */
export function buildOn(done?: Call) {
  const isGrowing = getNowBuild() ?? islandData.nextBuilds[0];
  const island = isGrowing ? islandData.islandIdx : LoginData.unlockIsland;
  onIsland(String(island), () => selectToBuildView(getNowBuild()?.id, done));
}

/** Opens a shop that can still grow, on another island when there is none here. */
export function upgradeOn(done?: Call) {
  const shops = getBuildFinishBuilds().filter(canGrow);
  const shop = shops.find(isWhole) ?? shops[0];
  if (shop) gotoUpgrade(shop.id, done);
  else growElsewhere(/^b(Lvl|Person)/, done, () => gotoUpgrade(1, done));
}

/** Opens the harbour, that of another island when this one is finished. */
export function harbourOn(done?: Call) {
  const open = () => {
    inTown(() => openView(ViewType.BuildVisitorView));
    done?.();
  };
  if (canGrow(islandData.visitorInfo)) open();
  else growElsewhere(/^visitor/, done, open);
}

/** Follows the server's way to more income of one kind; `here` is for a town where nothing is left. */
const growElsewhere = (kind: RegExp, done: Call | undefined, here: Call) =>
  HttpServer._ins.getReq(ServerMsg.island_show_speed_map, {}, ({ list }) => {
    const way = list.find(({ goto }) => kind.test(goto));
    if (way) gotoAimNew(way.goto, { done });
    else here();
  });
