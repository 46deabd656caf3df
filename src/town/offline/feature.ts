import type { Feature } from "#core/feature.ts";
import { greetWith } from "#core/flows/greetings.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { preloadPictures } from "#engine";
import { sceneOf } from "./scene.ts";

const isPaid = () => (LoginData.island?.offlineInfo?.gold ?? 0) > 0;
const loadScene = () => preloadPictures([sceneOf(LoginData.island!.offlineInfo)]);

async function showIncome() {
  await loadScene();
  return greetWith(ViewType.OfflineView);
}

/** Shows what the town has earned while the player was away. */
export const offlineIncome: Feature = {
  name: "offlineIncome",
  // The day's splash leaves time to load.
  mainScreen: [{ onOpen: () => void (isPaid() && loadScene()) }],
  greetings: [{ order: 10, onReturn: true, show: () => isPaid() && showIncome() }],
};
