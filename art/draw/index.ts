export * from "./chests.ts";
export * from "./icon.ts";
export * from "./paint.ts";
export * from "./parts.ts";
export * from "./picture.ts";
export * from "./shapes.ts";
export * from "./text.ts";
export * from "./things.ts";
