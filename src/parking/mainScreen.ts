import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import type { Feature } from "#core/feature.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { parkingClocks } from "./clocks.ts";

const timeLeft = () => LoginData.activity.park?.endRemain ?? 0;

export const entries: Feature["entries"] = [
  {
    name: "act_parking",
    place: "activities",
    order: 20,
    icon: "image/main/parking",
    text: "ui_activity4",
    dot: "grabParking",
    view: ViewType.ParkingView,
    goto: "Parking",
    system: FeatureType.GrabParking,
    isShown: () => timeLeft() > 0,
    remain: timeLeft,
    isSilent: true,
  },
];

export const dots: Feature["dots"] = {
  grabParking: () => Boolean(LoginData.activity.park?.dot) && DataProxy.isUnlockFeature(FeatureType.GrabParking),
};

export const mainScreen: Feature["mainScreen"] = [parkingClocks];
