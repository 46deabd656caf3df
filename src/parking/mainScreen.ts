import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import type { Feature } from "#core/feature.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const entries: Feature["entries"] = [
  {
    name: "act_parking",
    place: "activities",
    order: 10,
    icon: "image/main/parking",
    text: "ui_unlock5",
    dot: "grabParking",
    view: ViewType.ParkingView,
    goto: "Parking",
    system: FeatureType.GrabParking,
    isShown: () => (LoginData.activity.park?.endRemain ?? 0) > 0,
  },
];

export const dots: Feature["dots"] = {
  grabParking: () => Boolean(LoginData.activity.park?.dot) && DataProxy.isUnlockFeature(FeatureType.GrabParking),
};
