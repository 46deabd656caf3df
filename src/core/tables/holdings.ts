import { EventConst } from "./EventConst.ts";

/**
 * What the player owns as a plain count that the whole game knows, with the event that tells of a change. Add a row for
 * a new one: then the server sends it with each reply that changes it, and the client keeps it.
 */
export const holdingEvents = {
  gold: EventConst.RefreshCoins,
  diamond: EventConst.RefreshCoins,
  wood: EventConst.RefreshCoins,
  doubleGoldCard: EventConst.RefreshDGoldCard,
  videoCard: EventConst.RefreshVideoCard,
  heart: EventConst.RefreshHeart,
  horn: EventConst.RefreshChatHorn,
  wantedCard: null,
} as const;

export type Holding = keyof typeof holdingEvents;
export const holdingNames = Object.keys(holdingEvents) as Holding[];

/** The pet goods, in the order of the record's `petProp`. */
export const petProps = ["petFood", "petToy", "petCoin", "petMedicine"];
