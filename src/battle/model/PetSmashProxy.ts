/** The league's model: the season record, and what the views compute from it. The server decides every change. */

export * from "./grades.ts";
export * from "./pass.ts";
export * from "./pictures.ts";
export * from "./season.ts";
export * from "./team.ts";
