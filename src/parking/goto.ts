/*
 * Leads the player to their own car park: behind a cloud it loads the park, stores it in the model
 * and opens the view.
 */
import type { Feature, Trip } from "#core/feature.ts";
import { isLocked } from "#core/flows/navigation/ways.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { ParkingProxy } from "./model/ParkingProxy.ts";

const cloudFromRight = 2;

async function parking({ done }: Trip) {
  // A locked feature ends the trip here, and done is not called.
  if (isLocked(FeatureType.GrabParking, i18n.t("tips20"))) return;
  await ViewManager._ins.behindCloud(async () => {
    const reply = await ask("/park/show", { uid: LoginData.uid });
    // The model is filled before the view opens, so that the view finds it ready.
    ParkingProxy.mineData = reply;
    ParkingProxy.refreshCarBack(reply);
    await openView(ViewType.ParkingView, undefined, { ignoreLoading: true }).opened;
  }, cloudFromRight);
  done?.();
}

export const goto: Feature["goto"] = { Parking: parking };
