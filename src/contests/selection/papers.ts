/*
 * Gives each grade of paper its picture and title, and finds the grade below a given one.
 */
import type { TextKey } from "#core/tables/TextKey.ts";
import type { SelectionLevel } from "./wire.ts";

export const SelectionNewsImages: Record<SelectionLevel, string> = {
  S: "image/selection/image_news_1",
  A: "image/selection/image_news_2",
  B: "image/selection/image_news_3",
  C: "image/selection/image_news_4",
};

export const paperTitles: Record<SelectionLevel, TextKey> = {
  S: "ui_selection29",
  A: "ui_selection30",
  B: "ui_selection31",
  C: "ui_selection32",
};

/**
 * Must run from lowest to highest: B at index 1 gives C, while C reads index -1, which is
 * undefined, and falls back to itself.
 */
const order: SelectionLevel[] = ["C", "B", "A", "S"];

/** The grade below; the lowest gives itself. */
export const getSelectionLastLevel = (level: SelectionLevel) => order[order.indexOf(level) - 1] ?? level;
