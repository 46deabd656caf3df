import type { UnlockReply } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { PetNewCtl } from "#pets/PetNewCtl.ts";

/** Asks the server to open a feature, and takes the new state. */
export function unlockFeature(system: string, onReply: () => void, onFail: () => void) {
  if (system === FeatureType.Comparison) return unlockComparison(onReply, onFail);
  const take = (reply: UnlockReply) => {
    PetNewCtl.setExploreActivityData(reply);
    DataProxy.refreshSystemUnlock(reply);
    // Two timed events open with the daily tasks, and only the whole state tells of them.
    if (system === FeatureType.Task) DataProxy.rereadState();
    onReply();
  };
  submit(ServerMsg.system_unlock_unlock, { system }, { onReply: take, onFail });
}

/** This contest has its own request, and only the client keeps it in the lists. */
function unlockComparison(onReply: () => void, onFail: () => void) {
  const { Comparison } = FeatureType;
  const take = ({ selectionNew, selectionNewDot }: Reply<"/selection-new/unlock">) => {
    Object.assign(LoginData, { selectionNew, selectionNewDot });
    const { systemUnlock } = LoginData;
    systemUnlock.running = systemUnlock.running.filter(({ system }) => system !== Comparison);
    if (!DataProxy.isUnlockFeature(Comparison)) systemUnlock.unlocked.push(Comparison);
    EventCenter.dispatchEvent(EventConst.RefreshUnlockFeatureItem);
    EventCenter.dispatchEvent(EventConst.UnlockComparisonGate);
    EventCenter.dispatchEvent(EventConst.InitComparisonGate);
    onReply();
  };
  submit(ServerMsg.selection_new_unlock, {}, { onReply: take, onFail });
}
