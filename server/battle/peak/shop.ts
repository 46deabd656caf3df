/*
 * Sells goods for the tournament's coins, each with a stock that renews weekly. No job resets the
 * stock: the counts are replaced at the first look in a new week, which is why the list and the
 * purchase both go through boughtThisWeek.
 */
import { everyWeek, roundIdAt } from "../../core/calendar.ts";
import { unixTime } from "../../core/clock.ts";
import type { Handlers } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { payBets } from "./bets.ts";
import { goods, keptLogEntries } from "./tables.ts";

function boughtThisWeek({ player: { peak }, now }: Visit) {
  const week = roundIdAt(everyWeek, now);
  if (week > peak.bought.week) peak.bought = { week, counts: {} };
  // The stored object itself, so a count raised by the purchase is kept.
  return peak.bought.counts;
}

export function shopRecord(visit: Visit) {
  const { coins } = visit.player.peak;
  const bought = boughtThisWeek(visit);
  const exchangeList = goods.map(({ id, type, val, cost, perWeek }) => ({
    id,
    rewardList: [{ type, val }],
    cost,
    remain: perWeek - (bought[id] ?? 0),
  }));
  // Goods that are sold out do not light the dot, however many coins there are.
  const isAffordable = exchangeList.some(({ cost, remain }) => remain > 0 && cost <= coins);
  const exchangeDot = flagOf(isAffordable && visit.player.peak.shopSeenIn < roundIdAt(everyWeek, visit.now));
  return { petPeakCoin: coins, exchangeList, exchangeDot };
}

/** Puts the dot out for this week, so that the player can save for the dear goods. */
export function noteShopSeen({ player, now }: Visit) {
  player.peak.shopSeenIn = roundIdAt(everyWeek, now);
}

export const shopHandlers = {
  "/pet-peak/exchange": (visit, params) => {
    const { id, type, val, cost, perWeek } = byId(goods, params.id);
    const { peak } = visit.player;
    const bought = boughtThisWeek(visit);
    // Bets are paid before the balance is checked, so that their winnings can go towards the
    // price.
    payBets(visit);
    if ((bought[id] ?? 0) >= perWeek) throw new Refusal("ui_peak_soldOut");
    if (peak.coins < cost) throw new Refusal("ui_peak_noCoins");
    // Both refusals come earlier, so a refused purchase takes neither coins nor stock.
    peak.coins -= cost;
    bought[id] = (bought[id] ?? 0) + 1;
    peak.exchanges = [{ type, val, at: unixTime(visit.now) }, ...peak.exchanges].slice(0, keptLogEntries);
    // The record is made after the purchase and so has the new balance and stock.
    return { ...grant(visit, { [type]: val }), ...shopRecord(visit) };
  },

  "/pet-peak/exchange-history": ({ player }) => ({ list: player.peak.exchanges }),
} satisfies Handlers;
