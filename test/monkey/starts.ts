import { features } from "#app/features.ts";
import { listWays, type ViewName, type Views } from "../driver/ways.ts";

const files = import.meta.glob<Views>("../*/**/{views,*.views}.ts", { import: "views", eager: true });

/** Only their callers close these, and their ways open them without one. */
const withoutExit: ViewName[] = ["LoadMask", "MaskView", "Guide", "Cloud"];

/** The ways to all other views. */
export const ways = Object.values(files)
  .flatMap(listWays)
  .filter(({ view }) => !withoutExit.includes(view));

/** All navigation codes. One that takes numbers comes without, and with the first island and shop. */
export const codes = features
  .flatMap(({ goto = {} }) => Object.keys(goto))
  .flatMap((code) => (code.endsWith("*") ? ["", "1_1"].map((parts) => code.replace("*", parts)) : code));
