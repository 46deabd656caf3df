import { features } from "../../src/app/features.ts";
import { listWays, type Views } from "../driver/ways.ts";

const files = import.meta.glob<Views>("../*/**/{views,*.views}.ts", { import: "views", eager: true });

/** The ways to all views, but for the loading mask: it is not meant to be left. */
export const ways = Object.values(files)
  .flatMap(listWays)
  .filter(({ view }) => view !== "LoadMask");

/** All navigation codes. One that takes numbers comes without, and with the first island and shop. */
export const codes = features
  .flatMap(({ goto = {} }) => Object.keys(goto))
  .flatMap((code) => (code.endsWith("*") ? ["", "1_1"].map((parts) => code.replace("*", parts)) : code));
