/*
 * Connects the parking game to the main screen: an entry with its countdown and dot, the parking
 * clocks, and a handler for delivered purchases. Visibility and countdown share `timeLeft`, so the
 * entry is hidden whenever the countdown gives 0.
 */
import type { Feature, MainScreenHooks } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { parkingClocks } from "./clocks.ts";
import { ParkingProxy } from "./model/ParkingProxy.ts";

/** Nothing until the round opens, which is hours after the last one has ended. */
function timeLeft() {
  // With `beginRemain` 3600 and `endRemain` 90000 the result is 0; once `beginRemain` is 0 it is
  // 90000.
  const { beginRemain = 0, endRemain = 0 } = LoginData.activity.park ?? {};
  return beginRemain > 0 ? 0 : endRemain;
}

export const entries: Feature["entries"] = [
  {
    name: "act_parking",
    place: "activities",
    order: 20,
    icon: "image/main/parking",
    text: "ui_activity4",
    dot: "grabParking",
    goto: "Parking",
    system: FeatureType.GrabParking,
    isShown: () => timeLeft() > 0,
    remain: timeLeft,
    isSilent: true,
  },
];

export const dots: Feature["dots"] = {
  // A dot from the server is not enough while the feature is still locked.
  grabParking: () => Boolean(LoginData.activity.park?.dot) && DataProxy.isUnlockFeature(FeatureType.GrabParking),
};

/** The gift pack may be delivered after its view has closed. */
const giftPack: MainScreenHooks = {
  handlers: {
    // Passing `true` sends the update events, so open displays can redraw.
    [EventConst.PayDelivered]: (delivery) => {
      if (!delivery.parkGift) return;
      ParkingProxy.refreshExpel(delivery, true);
      ParkingProxy.refreshParts(delivery, true);
      ParkingProxy.refreshOil(delivery, true);
    },
  },
};

export const mainScreen: Feature["mainScreen"] = [parkingClocks, giftPack];
