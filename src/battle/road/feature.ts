import type { Feature } from "#core/feature.ts";
import { PetNewCtl } from "#pets/PetNewCtl.ts";

/** The pets' road through the exploration hub, and its idle food. */
export const road: Feature = {
  name: "road",
  defaults: { selectRoad: null },
  dots: { explore: () => PetNewCtl.selectRedShow() && "quiet" },
};
