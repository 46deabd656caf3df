import { PetDot } from "#pets/wire.ts";
import type { Visit } from "../core/visit.ts";

declare module "../core/feature.ts" {
  interface Feature {
    /** How much waits behind its red dots in the pet home, by `PetDot`. */
    petDots?: Partial<Record<number, (visit: Visit) => number>>;
  }
}

/** Always all of them: the client replaces its list whole. */
export function petDots(visit: Visit) {
  const counterOf = (dot: number) => visit.features.find(({ petDots }) => petDots?.[dot])?.petDots?.[dot];
  return Array.from({ length: PetDot.littlePets + 1 }, (_, dot) => counterOf(dot)?.(visit) ?? 0);
}
