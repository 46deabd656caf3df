import type { ViewData } from "#core/declared.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { LayerType } from "#core/view/layers.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import {
  getNowBuild,
  IslandStatus,
  isHasPublicBuild,
  isHasPublicBuildOrUpgrade,
  islandData,
} from "../model/IslandProxy.ts";
import { getNowTrash } from "../trouble/trash.ts";

declare module "#core/feature.ts" {
  interface Events {
    IslandOpenBuilds: BuildTarget | undefined;
  }
}

/** A shop or facility to build. */
export interface BuildTarget {
  type: "build" | "public";
  id?: number;
  /** Its node on the island: some facilities have several. */
  publicStr?: string;
}

declare module "#core/feature.ts" {
  interface Services {
    /** Opens the view for `target`, or for the island's next step. The event `IslandOpenBuilds` does the same. */
    openBuilds(target?: BuildTarget): void;
    /** The same for the building button, which leads on to the map when nothing is left to be built. */
    buildBtnClick(): void;
  }
}

/** A view to open, with its data. */
type Step = { [View in ViewType]: { view: View; data: ViewData<View> } }[ViewType];

const createShop = (id?: number): Step => ({ view: ViewType.BuildCreateView, data: { type: "build", id } });

/** The player's next step: damage and litter first, then the shop under construction. */
function nextStep(target?: BuildTarget): Step | null {
  if (getNowTrash().length) return { view: ViewType.BuildTrashView, data: undefined };
  if (target?.type === "public") return { view: ViewType.BuildCreateView, data: target };
  const { nextBuilds, status } = islandData;
  const build = getNowBuild();
  if (build) return createShop(build.id);
  const [next] = nextBuilds;
  if (next) {
    const { id, needSpeed, isBuilding } = next;
    const nowSpeed = LoginData.speed;
    const isOtherShop = target?.id !== undefined && target.id !== id;
    if (isOtherShop) return { view: isBuilding ? ViewType.BuildCreateView : ViewType.BuildLockView, data: target };
    if (needSpeed > nowSpeed) return { view: ViewType.BuildSpeedView, data: { nowSpeed, needSpeed } };
    return isBuilding ? createShop(id) : { view: ViewType.BuildLockView, data: { type: "build", id } };
  }
  if (status === IslandStatus.islandStatusCanBuy) return createShop();
  const isLast = status === IslandStatus.islandStatusNoOpen;
  const hasFacilities = isLast ? isHasPublicBuildOrUpgrade() : isHasPublicBuild();
  return hasFacilities ? { view: ViewType.BuildCreateView, data: { type: "public" } } : null;
}

export const hasNextStep = () => nextStep() !== null;

/** Panels that slide away during a building animation, and the events that bring them back. */
const comeBack = new Map<ViewType, EventConst>([
  [ViewType.BuildCreateView, EventConst.IslandShowBuildCreateView],
  [ViewType.BuildTrashView, EventConst.RefreshTrashView],
]);

function show({ view, data }: Step) {
  const event = comeBack.get(view);
  const failCall = event && (() => EventCenter.dispatchEvent(event, data as never));
  UIView._ins.showView(view, LayerType.uiLayer, { data: data as never, afterClosing: true, failCall });
}

/** The shop under construction, also when the panel shows the facilities. */
export const openShop = (id: number) => show(createShop(id));

/** What the player wanted to build when the clean-up list came first. */
let postponed: BuildTarget | undefined;

/** For a player who leaves that list. */
export function forgetPostponed() {
  postponed = undefined;
}

export function openBuilds(target = postponed) {
  const step = nextStep(target);
  postponed = step?.view === ViewType.BuildTrashView ? target : undefined;
  if (step) show(step);
  for (const view of comeBack.keys()) if (view !== step?.view && UIView._ins.isShow(view)) UIView._ins.hideView(view);
}

export function buildBtnClick() {
  const step = nextStep();
  if (step) show(step);
  else if (islandData.status === IslandStatus.islandStatusNoOpen) TipDefeat.show(i18n.t("tips15"));
  else openView(ViewType.MapView);
}
