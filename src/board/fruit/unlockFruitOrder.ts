/*
 * Unlocks the fruit order through the server and clears the flag that holds back unlock pop-ups.
 */
import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Global } from "#core/state/Global.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { PetNewCtl } from "#pets/PetNewCtl.ts";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { FruitUnlockStatus } from "./wire.ts";

/** Several places ask for it; only the first sends a request. */
export function unlockFruitOrder() {
  if (QipanInfoData.fruit.status === FruitUnlockStatus.Unlock) return;
  submit(
    ServerMsg.system_unlock_unlock,
    { system: FeatureType.FruitOrder },
    {
      onReply: (reply) => {
        PetNewCtl.setExploreActivityData(reply);
        DataProxy.refreshSystemUnlock(reply);
        // This local mark makes later calls return before they submit. It is set on the reply,
        // after the other two models have taken it over.
        QipanInfoData.fruit.status = FruitUnlockStatus.Unlock;
      },
    },
  );
}

/**
 * Counterpart of the fruit order view, which sets this flag before the guide packs the remaining
 * boxes.
 */
export function allowUnlockPopUps() {
  Global.isUnlockWait = false;
}
