export * from "./icon";
export * from "./paint";
export * from "./parts";
export * from "./picture";
export * from "./shapes";
export * from "./text";
export * from "./things";
