import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { send } from "#core/flows/send.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { PetNewCtl } from "#pets/PetNewCtl.ts";

/** Asks the server to open a feature, and takes the new state. */
export async function unlockFeature(system: string) {
  if (system === FeatureType.Comparison) return unlockComparison();
  const reply = await send(ServerMsg.system_unlock_unlock, { system });
  PetNewCtl.setExploreActivityData(reply);
  DataProxy.refreshSystemUnlock(reply);
  // Two timed events open with the daily tasks, and only the whole state tells of them.
  if (system === FeatureType.Task) DataProxy.rereadState();
}

/** This contest has its own request, and only the client keeps it in the lists. */
async function unlockComparison() {
  const { Comparison } = FeatureType;
  const { selectionNew, selectionNewDot } = await send(ServerMsg.selection_new_unlock, {});
  Object.assign(LoginData, { selectionNew, selectionNewDot });
  const { systemUnlock } = LoginData;
  systemUnlock.running = systemUnlock.running.filter(({ system }) => system !== Comparison);
  if (!DataProxy.isUnlockFeature(Comparison)) systemUnlock.unlocked.push(Comparison);
  EventCenter.dispatchEvent(EventConst.RefreshUnlockFeatureItem);
  EventCenter.dispatchEvent(EventConst.UnlockComparisonGate);
  EventCenter.dispatchEvent(EventConst.InitComparisonGate);
}
