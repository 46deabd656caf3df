/** The pet model: the client's copy of the player's pets. It decides nothing; every change comes from the server. */

export * from "./constants.ts";
export * from "./lookups.ts";
export * from "./merge.ts";
export * from "./pictures.ts";
export * from "./roster.ts";
export * from "./state.ts";
export * from "./times.ts";
