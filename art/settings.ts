import { fileURLToPath } from "node:url";

const inProject = (path: string) => fileURLToPath(new URL(`../${path}`, import.meta.url));

/** Atlas pixels per design unit. */
export const scale = 1.5;
export const largestAtlas = 2048;
/** Pixels between two pictures; each picture's own edge is repeated into half of it. */
export const padding = 2;

export const folders = {
  project: inProject(""),
  cache: inProject(".cache/art"),
  assets: inProject("assets"),
  recipes: inProject("art/pictures"),
  skeletons: inProject("art/skeletons"),
  texts: inProject("src/core/texts"),
  modules: inProject("node_modules"),
};
