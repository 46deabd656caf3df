import type { IslandBuild } from "#core/data/wire.ts";
import type { PetRevealData } from "../reveal/wire.ts";
import type { PetsReply, PetTrainData, PetTrainEntry } from "../wire.ts";

/** The maps hold, by id, the pets that are still in a list. */
interface TrainingStep {
  /** `from` is the grade that is shown, such as "SSR0". */
  params: { id: number; from?: string };
  reply: PetsReply &
    Partial<Pick<PetTrainData, "trainDot" | "advancedDot" | "advancedList">> & {
      trainListMap?: Record<number, PetTrainEntry>;
      advancedListMap?: Record<number, PetTrainEntry>;
      /** A pet that has become UR, to be presented. */
      showAdult?: PetRevealData;
      islandBuilds?: IslandBuild[];
    };
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pet/train/unlock": { reply: object };
    "/pet/train/show": { reply: PetTrainData };
    "/pet/train/train": TrainingStep;
    "/pet/train/advanced": TrainingStep;
  }
}
