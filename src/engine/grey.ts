import { ColorMatrixFilter, type Filter } from "pixi.js";

let grey: Filter[] | null = null;

/** The look of whatever cannot be used now. */
export function greyFilter(): Filter[] {
  if (!grey) {
    const filter = new ColorMatrixFilter();
    filter.desaturate();
    grey = [filter];
  }
  return grey;
}
