import type { Rewards } from "#core/data/wire.ts";
import type { TextKey } from "../../core/texts.ts";

export const chapters: TextKey[] = ["ui_petRoad1", "ui_petRoad2", "ui_petRoad3", "ui_petRoad4", "ui_petRoad5"];
export const stagesPerChapter = 20;

/** By the number of the stage on the whole road, from 1. Every fifth brings more. */
export const stageRewards = (stage: number): Rewards => ({
  petFood: Math.min(80 + 20 * stage, 300),
  petToy: 2 + Math.floor(stage / 25),
  ...(stage % 5 === 0 && { diamond: 10, petBoxKey1: 1 }),
});

export const idleStore = {
  foodPerMinute: (stagesPassed: number) => (5 + Math.ceil(Math.sqrt(stagesPassed))) / 10,
  /** How long it gathers, by the number of pets of the grades below. */
  hours: (finePets: number) => Math.min(12, 2 + 0.5 * finePets),
  fineQualities: ["SSR", "UR"],
};

export const veteranStagesPassed = 3;
