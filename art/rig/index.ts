export * from "./figure.ts";
export * from "./moves.ts";
