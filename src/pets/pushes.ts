/*
 * Declares the pushes about pets, with the shape of their content: dots go to the model, and a
 * book task is passed on as an event.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { takePetDots } from "./model/PetsProxy.ts";

export const pushes: Feature["pushes"] = {
  "pet:dot": {
    content: "numbers",
    run: takePetDots,
  },
  "pet:book": {
    content: { desc: "text", score: "number" },
    run: (task) => EventCenter.dispatchEvent(EventConst.PetTaskComplete, task),
  },
};
