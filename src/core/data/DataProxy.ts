/** Everything that reads and updates the player record, such as `DataProxy.takeTotals(reply)`. */

export * from "./chances.ts";
export * as DataProxy from "./DataProxy.ts";
export * from "./dots.ts";
export * from "./intake.ts";
export * from "./navigation.ts";
export * from "./purchases.ts";
export * from "./queries.ts";
export {
  refreshCoinsData,
  refreshDGoldCard,
  refreshEnergy,
  refreshPaidData,
  refreshPetTicket,
  refreshPrestige,
  refreshSelection,
  refreshSpeed,
  refreshSystemUnlock,
  refreshWantedCard,
} from "./refreshes.ts";
export { passSecond } from "./seconds.ts";
export * from "./shopItems.ts";
export * from "./syncs.ts";
export * from "./totals.ts";
