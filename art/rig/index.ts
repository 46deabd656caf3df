export * from "./figure";
export * from "./moves";
export * from "./people";
