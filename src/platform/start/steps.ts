/** The steps from the page's request to the town, each named after what is ready at its end. */
export const steps = [
  "first scripts",
  "renderer",
  "loading scene",
  "game's scripts and texts",
  "sign-in",
  "town's pictures, letters and views",
  "island",
] as const;

/** Notes the end of a step, for the browser's profiler and for `npm run bench`. */
export const reached = (step: (typeof steps)[number]) => void performance.mark(step);
