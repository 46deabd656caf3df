/*
 * Spends the mayor's money on offers and collects what they pay out. Products of all features are
 * gathered once into a list sorted by price, and each purchase lowers the money the following
 * offers are measured against. Collecting comes last and once a day, so purchases made in the same
 * call can already pay out.
 */
import type { Feature } from "../../../server/core/feature.ts";
import { features } from "../../../server/features.ts";
import { newGift } from "../../../server/shop/gifts/tables.ts";
import { petFund, prestigeFund } from "../../../server/shop/privileges/tables.ts";
import { prestigeGift } from "../../../server/shop/welfare/tables.ts";
import type { Mayor } from "../Mayor.ts";

const cheapestFirst = features.flatMap(({ products = [] }: Feature) => products).sort((a, b) => a.price - b.price);

/** The first option of every slot, for the packs that offer a choice. */
const choices = { id1: 1, id2: 1, id3: 1, id4: 1, id5: 1 };

function fillMarketBoxes(mayor: Mayor) {
  for (const { id: itemId, items } of mayor.look("/paid/limit-gift/show-supermarket").supermarket?.list ?? []) {
    // A box whose slots all have a choice is left alone, as is one without slots.
    if (items.every(({ chooseId }) => chooseId)) continue;
    // Picks the first reward for each slot, including those already chosen: slots 7 and 8 with
    // first rewards 1 and 4 give {"7":1,"8":4}.
    const chooseIds = JSON.stringify(Object.fromEntries(items.map(({ id, rewardsPre }) => [id, rewardsPre[0]!.id])));
    mayor.tries("choice", "/paid/limit-gift/choose-supermarket-reward", { itemId, chooseIds });
  }
}

/** Collects what earlier purchases pay over time. */
function collect(mayor: Mayor) {
  mayor.tries("claim", "/pay-vip/got-day-rewawrds");
  mayor.tries("claim", "/paid/monthly-card/activation");
  mayor.tries("claim", "/paid/seven/got-all");
  mayor.tries("petReveal", "/pet-fight/got-battle-pass-final-rewards-new");
  // Climbs one reward at a time until a claim fails: from 3 it tries 4, then 5. The id is read
  // again each round, so it must advance with each claim.
  while (mayor.tries("claim", "/pay-recharge/got-rewards", { id: mayor.player.rechargeGotId + 1 }));
  // Goes one past the number of days: with 3 days, ids 1 to 4 are tried.
  for (let id = 1; id <= newGift.days.length + 1; id++) mayor.tries("claim", "/new-gift/got-rewards", { id });
  for (const { id } of prestigeFund.rungs) mayor.tries("claim", "/pay-fund/got-prestige-reward", { id });
  for (const { id } of petFund.rungs) mayor.tries("claim", "/pay-fund/got-pet-reward", { id });
  for (const index of prestigeGift.steps.keys())
    mayor.tries("claim", "/paid/prestige-gift/got", { idx: index + 1, gotHigh: 1 });
}

/** Tries each offer once, the cheapest first, as far as the money goes. */
export function purchases(mayor: Mayor) {
  if (mayor.money > 0) {
    mayor.look("/new-gift/show");
    fillMarketBoxes(mayor);
  }
  for (const { id: orderId, price } of cheapestFirst) {
    // Skips what costs more than is left and what was bought before, so repeated calls do not buy
    // an offer twice.
    if (price > mayor.money || orderId in mayor.player.bought) continue;
    if (mayor.tries("choice", "/pay/pay-on-test", { orderId, ...choices })) mayor.money -= price;
  }
  // The payment check stands first, so the daily turn is not used up before anything has been
  // paid.
  if (mayor.player.payments.totalPaid && mayor.onceToday("purchases")) collect(mayor);
}
