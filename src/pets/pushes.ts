import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { takePets } from "./pets.ts";

export const pushes: Feature["pushes"] = {
  "pet:dot": {
    content: "numbers",
    run: (petDot) => takePets({ petDot }),
  },
  "pet:book": {
    content: {},
    run: (task) => EventCenter.dispatchEvent(EventConst.PetTaskComplete, task),
  },
};
