import type { Head, PastedAd, Rubbish } from "#core/data/wire.ts";
import type { GuestStatus } from "#town/rules/statuses.ts";
import type { Birth } from "../core/state.ts";
import type { TextKey } from "../core/texts.ts";
import type { OfferType } from "./videoOffers/tables.ts";

/** A fire in a shop, or a leak in the toilet. */
export interface Harm {
  /** 1 fire, 2 leak. */
  status: number;
  by: Head;
  fixGold: number;
  /** When the repair will be done; 0 until somebody begins it. */
  fixedAt: number;
  /** When it ends even if nobody repairs it. */
  endsAt?: number;
}

export interface Shop {
  id: number;
  /** The ids of the finished steps. */
  steps: number[];
  isOpen: boolean;
  output: number;
  capacity: number;
  renovations: number;
  /** Gold that waits to be taken. */
  till: number;
  harm: Harm | null;
  rubbishes: Rubbish[];
  /** The pet that works here, and what it adds to the income; see `updateGoldPets`. */
  goldPet?: { id: number; percent: number };
  /** When the goods from the cargo ship are used up. */
  goodsUntil?: number;
}

/** A facility that was built. */
export interface Facility {
  id: number;
  level: number;
  harm: Harm | null;
}

export interface Buff {
  type: BuffType;
  until: number;
}

export type BuffType = "output" | "serverTime";

/** A special visitor, and when this stage of their visit ends. */
export interface Guest {
  id: number;
  status: GuestStatus;
  until: number;
}

/** What a video offers, with the gold that it brings at once. */
interface Offer {
  type: OfferType;
  gold: number;
}

export interface Island {
  id: number;
  /** The shops that were begun, in the order of the plan. */
  shops: Shop[];
  /** Whether the next shop's site was freed from its occupiers. */
  isFreed: boolean;
  facilities: Facility[];
  /** Levels of the harbour. */
  dispatch: number;
  berths: number;
  ads: PastedAd[];
  buffs: Buff[];
  /** When the coin machine was emptied. */
  machineAt: number;
  /** When the last ship came. */
  shipAt: number;
  /** When the hire of the town manager ends. */
  managedUntil?: number;
  /** What the staff cards add to every shop, in percent. */
  staffBonus?: number;
  guest?: Guest;
  /** What special visits and quests have added to the satisfaction, in percent. */
  goodwill?: number;
}

export interface Town {
  /** The island that the player is on. */
  islandId: number;
  /** The unlocked islands. */
  islands: Island[];
  /** Up to when the income has been counted. */
  countedAt: number;
  /** When the player was last online. */
  seenAt: number;
  /**
   * What has been earned while the player was away, the seconds that counted, how long they have been away, and what
   * each burning shop has missed, by its name.
   */
  away: { gold: number; seconds: number; absence?: number; burnt?: Partial<Record<TextKey, number>> };
  /** What the lifetime card adds to the offline time limit. */
  extraAwayMinutes?: number;
  /** What the staff cards add to that limit and to the offline income, in percent. */
  awayBonus?: { time: number; gold: number };
  /** When all tills were emptied at once. */
  collectedAt: number;
  offer: Offer | null;
  /** The offer that it replaced: the player may be watching that one's video. */
  formerOffer?: Offer | null;
  offersTaken: number;
  /** When the sun began to move; 0 while it stands still. */
  sunFrom: number;
}

declare module "../core/state.ts" {
  interface PlayerParts {
    town: Town;
  }
}

export const newShop = (id: number): Shop => ({
  id,
  steps: [],
  isOpen: false,
  output: 1,
  capacity: 1,
  renovations: 0,
  till: 0,
  harm: null,
  rubbishes: [],
});

export const newIsland = (id: number, now: number): Island => ({
  id,
  shops: [],
  isFreed: false,
  facilities: [],
  dispatch: 1,
  berths: 1,
  ads: [],
  buffs: [],
  machineAt: now,
  shipAt: now,
});

/** A new mayor finds the ruin of the first shop. */
export const newTown = ({ now }: Pick<Birth, "now">): Town => ({
  islandId: 1,
  islands: [{ ...newIsland(1, now), shops: [newShop(1)] }],
  countedAt: now,
  seenAt: now,
  away: { gold: 0, seconds: 0 },
  collectedAt: 0,
  offer: null,
  offersTaken: 0,
  sunFrom: 0,
});
