/*
 * Turns two server pushes into client events: a refresh passes its number on to the listeners,
 * while a dot push lights the park activity's dot before announcing it.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";

export const pushes: Feature["pushes"] = {
  "park:refresh": {
    content: "number",
    run: (_owner, message) => EventCenter.dispatchEvent(EventConst.RefreshParkingSite, message),
  },
  "park:dot": () => {
    DataProxy.light(LoginData.activity.park, "dot");
    EventCenter.dispatchEvent(EventConst.RefreshParkingDot);
  },
};
