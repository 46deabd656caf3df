/*
 * Tables of the pet index: achievements with their steps and tasks, and the prizes for reaching a
 * score. Small builders turn short rows of numbers into tasks, each naming the tally it watches
 * and the count it needs. Groups and prize ids come from positions in the lists. Players' books
 * store those numbers, so inserting an entry anywhere but at the end would attach old progress to
 * other entries.
 */
import type { Rewards } from "#core/data/wire.ts";
import type { TextKey } from "../../core/texts.ts";
import { species } from "../tables/pets.ts";

export interface BookTask {
  /** A deed, or one of the tallies of the index. */
  tally: string;
  /**
   * The task is finished once its tally reaches this number.
   */
  need: number;
  desc: TextKey;
  /** Fill the text's gaps after the first, which is `need`. */
  values?: string[];
  score: number;
}

export interface Achievement {
  group: number;
  isHidden?: boolean;
  steps: { name: TextKey; tasks: BookTask[] }[];
}

const text = (number: number) => `ui_pets${number}` as TextKey;

/**
 * Makes one task per need, all with the same text and score: needs of 3, 15 and 40 at score 5 give
 * three tasks worth 15 together.
 */
const counted = (tally: string, desc: number, score: number, ...needs: number[]): BookTask[] =>
  needs.map((need) => ({ tally, need, desc: text(desc), score }));

const step = (name: number, ...tasks: BookTask[][]) => ({ name: text(name), tasks: tasks.flat() });

const ofBreed = (index: number, quality: string, need: number, score: number): BookTask[] => [
  { tally: `${species[index]!.uuid}:${quality}`, need, desc: text(133 + index), values: [quality], score },
];

const ofPedigree = (percent: number, need: number, score: number): BookTask[] => [
  { tally: `pedigree:${percent}`, need, desc: text(144), values: [String(percent)], score },
];

/**
 * Pets are tallied for these marks alone, so a percent used by `ofPedigree` must be listed here or
 * its task could never be finished.
 */
export const pedigreeMarks = [50, 70, 85, 95];

/**
 * One task for each of four natures, with the texts 145 to 148, so a step built from it needs the
 * full count of all four.
 */
const natures = (need: number, score: number) =>
  [1, 2, 3, 4].flatMap((one) => counted(`nature:${one}`, 144 + one, score, need));

/**
 * Text numbers follow from the species' position: index 0 takes the names 111 and 112, and index 4
 * takes 119 and 120, just before the 121 of feeding. A sixth species would run into those names.
 */
const paths: Omit<Achievement, "group">[] = [
  ...species.map((_, index) => ({
    steps: [
      step(111 + 2 * index, ofBreed(index, "N", 1, 5), ofBreed(index, "R", 1, 5), ofBreed(index, "S", 1, 10)),
      step(112 + 2 * index, ofBreed(index, "S", 3, 15), ofBreed(index, "SR", 2, 20), ofBreed(index, "SSR", 1, 30)),
    ],
  })),
  { steps: [step(121, counted("feed", 138, 5, 3, 15, 40)), step(122, counted("feed", 138, 20, 100, 250, 500))] },
  { steps: [step(123, counted("play", 139, 5, 1, 5, 15)), step(124, counted("play", 139, 20, 40, 100, 200))] },
  { steps: [1, 2, 3, 4].map((place) => step(124 + place, counted(`trip:${place}`, 139 + place, 5 * place, 1, 5, 15))) },
  {
    steps: [
      step(129, ofPedigree(50, 2, 5), ofPedigree(70, 1, 10)),
      step(130, ofPedigree(85, 3, 20), ofPedigree(95, 1, 30)),
    ],
  },
  { steps: [step(131, natures(1, 5)), step(132, natures(10, 15))] },
  { isHidden: true, steps: [step(161, counted("petWheel", 155, 15, 1, 10, 50))] },
  { isHidden: true, steps: [step(170, counted("winPetFight", 184, 15, 10, 50, 200))] },
];

/** An achievement's picture has the number of its group, and a step's frame the number of the steps before it. */
export const achievements: Achievement[] = paths.map((path, index) => ({ ...path, group: index + 1 }));

/**
 * Each score is the total to reach, not an amount to spend, so claiming one prize doesn't put the
 * next further away.
 */
const prizes: [score: number, rewards: Rewards][] = [
  [20, { petFood: 200 }],
  [50, { petToy: 10 }],
  [100, { petBoxKey1: 2 }],
  [160, { diamond: 30 }],
  [240, { petCoin: 2 }],
  [340, { petBoxKey2: 1 }],
  [460, { petMedicine: 8 }],
  [600, { diamond: 100 }],
  [780, { petCoin: 5 }],
  [950, { petBoxKey3: 2 }],
];

export const bookPrizes = prizes.map(([score, rewards], index) => ({ id: index + 1, score, rewards }));
