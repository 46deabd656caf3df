/*
 * Runs a merchant who stays for a few hours and sells pet boxes at changing prices. A visit begins
 * by setting its end time and drawing offers; each purchase charges the price, draws new offers
 * and opens the box. Nothing clears the record when the time is up: the end time alone decides
 * whether he is there, and the old offers remain as the source for the next ids and prices.
 */
import { isDeepStrictEqual } from "node:util";
import type { Rewards } from "#core/data/wire.ts";
import type { PetBusinessRecord } from "#pets/wire.ts";
import { hour, secondsTo } from "../../core/clock.ts";
import type { Feature, Handlers } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { asList } from "../../core/replies.ts";
import { leftToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { charge } from "../../core/wallet.ts";
import { hiredUntil } from "../../shop/privileges/perks.ts";
import { staff } from "../../shop/privileges/tables.ts";
import { openBoxes } from "../box/feature.ts";
import type { BoxType } from "../box/tables.ts";
import { business } from "./tables.ts";

export interface Business {
  endsAt: number;
  /** Ids are never used twice, so a stale row cannot buy at another price. */
  offers: { id: number; box: BoxType; price: Rewards }[];
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    petBusiness: Business;
  }
}

const noBusiness = (): Business => ({ endsAt: 0, offers: [] });

/**
 * At the exact end time he is already gone.
 */
const isRunning = ({ player, now }: Visit) => player.petBusiness.endsAt > now;

function renewOffers({ player: { petBusiness }, random }: Visit) {
  // Continues from the last old offer: the first set gets ids 1 to 3, the next 4 to 6. Emptying
  // `offers` between visits would start the ids again at 1.
  const firstId = (petBusiness.offers.at(-1)?.id ?? 0) + 1;
  // Every box changes its price.
  const isShown = (price: Rewards) => petBusiness.offers.some((offer) => isDeepStrictEqual(offer.price, price));
  // The old offers stay in place until the whole new list is built, so the filter compares with
  // them. Each box has three prices and one was shown, which leaves two to pick from; a box with a
  // single price would leave none.
  petBusiness.offers = business.offers.map(({ box, prices }, index) => ({
    id: firstId + index,
    box,
    price: random.pick(prices.filter((price) => !isShown(price))),
  }));
}

/**
 * Starts a visit unconditionally, without checking or using the daily limit. If one is running,
 * its end moves to four hours from now.
 */
export function startBusiness(visit: Visit) {
  visit.player.petBusiness.endsAt = visit.now + business.hours * hour;
  renewOffers(visit);
}

export function maybeStartBusiness(visit: Visit) {
  // The breeder's skill is in percent, while the base chance is a fraction of 1.
  const bonus = hiredUntil(visit.player, "breeder") > visit.now ? staff.breeder.skills.addBoxChance / 100 : 0;
  if (isRunning(visit) || !leftToday(visit, "petBusiness", 1) || !visit.random.chance(business.chance + bonus)) return;
  // Used only after the draw succeeds, so a failed draw leaves the day's visit available for
  // another try.
  useToday(visit, "petBusiness", 1);
  startBusiness(visit);
}

export function businessRecord(visit: Visit): PetBusinessRecord | null {
  if (!isRunning(visit)) return null;
  const { endsAt, offers } = visit.player.petBusiness;
  return {
    remain: secondsTo(endsAt, visit.now),
    list: offers.map(({ id, box, price }) => ({
      id,
      rewardsList: [{ type: box, val: 1 }],
      cost: asList(price),
    })),
  };
}

const handlers = {
  "/pet/business/exchange": (visit, { id }) => {
    if (!isRunning(visit)) throw new Refusal("ui_petBusinessOver");
    // Box and price are taken out before the renewal, which replaces the offer they came from.
    const { box, price } = byId(visit.player.petBusiness.offers, id);
    const paid = charge(visit, price);
    renewOffers(visit);
    // Opened through `openBoxes`, so these boxes bring no colour stones. The record is built after
    // the renewal and shows the new offers.
    return { ...paid, ...openBoxes(visit, box), petBusiness: businessRecord(visit) };
  },
} satisfies Handlers;

/** The merchant who sells pet boxes. */
export const petBusiness = {
  player: { petBusiness: noBusiness },
  handlers,
} satisfies Feature;
