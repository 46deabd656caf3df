import { PetDot } from "#pets/wire.ts";
import type { Visit } from "../core/visit.ts";
import { boostDot } from "./boost.ts";
import { boxDot } from "./boxes.ts";
import { littlePetDot } from "./followers.ts";
import { canTrain } from "./records.ts";

/** How much waits behind each red dot, by its `PetDot`. */
const counters: Partial<Record<number, (visit: Visit) => number>> = {
  [PetDot.boost]: (visit) => boostDot(visit),
  [PetDot.box]: (visit) => boxDot(visit),
  [PetDot.littlePets]: ({ player }) => littlePetDot(player.pets),
  [PetDot.training]: (visit) => visit.player.pets.adults.filter((pet) => canTrain(visit, pet)).length,
};

/** Always all of them: the client replaces its list whole. */
export const petDots = (visit: Visit) =>
  Array.from({ length: PetDot.littlePets + 1 }, (_, index) => counters[index]?.(visit) ?? 0);
