/**
 * The texts that can show before the rest are loaded. They come with the first script, and their glyphs in a small font
 * of their own.
 */
export const firstTexts = [
  ...["ui_set18", "ui_set19", "ui_set20", "ui_set21", "ui_set22", "ui_set23", "ui_set35", "ui_lost17"],
  ...["health1", "health2", "start1", "start_title", "start_qq"],
  // The request queue's mask and toasts.
  ...["ui_main37", "ui_main56", "ui_main57", "ui_main58"],
];
