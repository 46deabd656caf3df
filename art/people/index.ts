export * from "./cast.ts";
export type { Mood } from "./face.ts";
export * from "./person.ts";
