export * from "./figure.ts";
export * from "./moves.ts";
export * from "./openingBox.ts";
