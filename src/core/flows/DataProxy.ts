/** Everything that reads and updates the player record, such as `DataProxy.takeTotals(reply)`. */

export * from "../data/dots.ts";
export * from "../data/intake.ts";
export * from "../data/names.ts";
export * from "../data/queries.ts";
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
} from "../data/refreshes.ts";
export * from "../data/shopItems.ts";
export * from "../data/syncs.ts";
export * from "../data/totals.ts";
export * as DataProxy from "./DataProxy.ts";
export * from "./navigation/navigation.ts";
export * from "./purchases/purchases.ts";
export { passSecond } from "./seconds.ts";
