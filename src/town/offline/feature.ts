import type { Feature } from "#core/feature.ts";
import { greetWith } from "#core/flows/greetings.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { clock, preloadPictures } from "#engine";
import { sceneOf } from "./scene.ts";

const isPaid = () => (LoginData.island?.offlineInfo?.gold ?? 0) > 0;
const loadScene = () => preloadPictures([sceneOf(LoginData.island!.offlineInfo)]);

/** In milliseconds. A picture that does not arrive holds up neither the income nor the greetings after it. */
const patience = 5000;

async function showIncome() {
  await Promise.race([loadScene(), clock.wait(patience)]);
  return greetWith(ViewType.OfflineView);
}

/** Shows what the town has earned while the player was away. */
export const offlineIncome: Feature = {
  name: "offlineIncome",
  // The day's splash leaves time to load.
  mainScreen: [{ onOpen: () => void (isPaid() && loadScene()) }],
  greetings: [{ order: 10, onReturn: true, show: () => isPaid() && showIncome() }],
};
