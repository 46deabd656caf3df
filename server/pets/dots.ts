import { PetDot } from "#pets/wire.ts";
import type { Visit } from "../core/visit.ts";
import { bookDot } from "./activities/book.ts";
import { photoDot, photoGiftDot } from "./activities/photos.ts";
import { trainingDot } from "./activities/training.ts";
import { tripDot } from "./activities/trips.ts";
import { inviteDot, wheelDot } from "./activities/wheel.ts";
import { boostDot } from "./boost.ts";
import { boxDot } from "./boxes.ts";
import { littlePetDot } from "./followers.ts";

/** How much waits behind each red dot, by its `PetDot`. A function, because these files import this one in turn. */
const counters = (): Partial<Record<number, (visit: Visit) => number>> => ({
  [PetDot.boost]: boostDot,
  [PetDot.box]: boxDot,
  [PetDot.littlePets]: ({ player }) => littlePetDot(player.pets),
  [PetDot.training]: trainingDot,
  [PetDot.trips]: tripDot,
  [PetDot.index]: bookDot,
  [PetDot.wheel]: wheelDot,
  [PetDot.wheelInvites]: inviteDot,
  [PetDot.photos]: photoDot,
  [PetDot.photoRewards]: photoGiftDot,
});

/** Always all of them: the client replaces its list whole. */
export const petDots = (visit: Visit) =>
  Array.from({ length: PetDot.littlePets + 1 }, (_, index) => counters()[index]?.(visit) ?? 0);
