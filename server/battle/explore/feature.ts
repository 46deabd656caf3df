import type { Feature } from "../../core/feature.ts";
import { roadRecord } from "../road/feature.ts";
import { hubRecord } from "./hub.ts";

/** The exploration hub: the list of all side activities. */
export const explore = {
  login: hubRecord,

  handlers: {
    // The idle store's cap follows the pets, so the hub gets the road anew too.
    "/activity/show": (visit) => ({ ...hubRecord(visit), selectRoad: roadRecord(visit) }),
  },
} satisfies Feature;
