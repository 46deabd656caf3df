/** Everything that asks, fills and renews the player record: `DataProxy.refreshCoinsData(reply, true)`. */

export * from "./chances.ts";
export * as DataProxy from "./DataProxy.ts";
export * from "./dots.ts";
export * from "./intake.ts";
export * from "./navigation.ts";
export * from "./purchases.ts";
export * from "./queries.ts";
export * from "./refreshes.ts";
export * from "./seconds.ts";
export * from "./shopItems.ts";
export * from "./syncs.ts";
