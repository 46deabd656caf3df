import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { tgaLog } from "#core/net/logs.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { PrefabMannager } from "#core/view/PrefabMannager.ts";
import type { LoadingScene } from "./LoadingScene.tsx";
import { reached } from "./steps.ts";

type Progress = (done: number, total: number) => void;

/** What the start needs of the main scene. */
export interface Town {
  /** Loads the assets of the player's island. */
  preload(progress: Progress): Promise<void>;
  open(): void;
}

/** How much of the bar each part of the work fills, in percent. */
const shares = { letters: 20, views: 12, pictures: 68 };
type Part = keyof typeof shares;

/** Loads the town while the bar shows the progress, then opens it. */
export async function preloadIsland(scene: LoadingScene, town: Town, letters: Promise<unknown>) {
  reached("sign-in");
  const done = { letters: 0, views: 0, pictures: 0 };
  const progressDef = (part: Part, share: number) => {
    done[part] = share * shares[part];
    scene.percent = Math.round(done.letters + done.views + done.pictures);
  };
  const load = async (part: Part, work: (progress: Progress) => Promise<unknown>) => {
    await work((count, total) => progressDef(part, count / total));
    progressDef(part, 1);
  };
  scene.status = i18n.t("ui_set18");
  await Promise.all([
    load("letters", () => letters),
    load("views", (progress) => PrefabMannager.preload(firstViews(), progress)),
    load("pictures", (progress) => town.preload(progress)),
  ]);
  reached("town's pictures, letters and views");
  startIslandScene(scene, town);
}

/** The town is drawn over the loading scene, which is removed once the island shows. */
function startIslandScene(scene: LoadingScene, town: Town) {
  const opened = () => {
    EventCenter.offEvent(EventConst.IslandIsOpened, opened, scene);
    scene.node.destroy();
    reached("island");
  };
  EventCenter.onEvent(EventConst.IslandIsOpened, opened, scene);
  town.open();
  tgaLog("guide", { type: 10035 });
}

/** Views that show together with the town, or right after it. */
function firstViews(): string[] {
  const isOpeningSeen = services.isGuideEnd?.(0, 0) ?? true;
  const views = {
    "island/DayOpenView": !DataProxy.isGuide() && LoginData.manageDay.isFirst,
    "common/Cloud": true,
    "main/MainButton": true,
    "parking/ParkingEntrance": LoginData.island?.islandIdx === 1,
    "island/NewGoalMainItem": LoginData.newGoal?.finish === 0,
    "newGuide/NewGuideAnimationView": !isOpeningSeen,
    "common/MenuTop": true,
    [ViewType.UserID]: true,
    "builds/SpineShopBuild": true,
  };
  return Object.entries(views).flatMap(([path, isNeeded]) => (isNeeded ? [path] : []));
}
