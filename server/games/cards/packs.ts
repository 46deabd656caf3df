/*
 * Lists the packs, works out the odds shown for them and opens them. Opening goes from payment to
 * the draws and then to one grant of the summed rewards. The shop and the draws take their odds
 * from the same function, so what is shown matches what is drawn.
 */
import type { Rewards } from "#core/data/wire.ts";
import { type CardPack, isMaxed, isOwned, type PackShop } from "#games/cards/wire.ts";
import { worthOf } from "../../board/worth.ts";
import { earn } from "../../core/earn.ts";
import type { Received } from "../../core/feature.ts";
import { sumBy } from "../../core/numbers.ts";
import { oneOf } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant, sumRewards, useUp } from "../../core/wallet.ts";
import { lifeCardFactor } from "../../shop/privileges/perks.ts";
import { cardRecords } from "./collection.ts";
import { odds, type Pack, packs, videosPerDay } from "./tables.ts";

const bagKey = ({ id }: Pack) => `redBag${id}`;

export const packRecords = ({ player }: Visit): CardPack[] =>
  packs.map((pack) => {
    // A pack without a price is the video pack: it has a daily count and limit, and no held packs
    // are shown for it.
    const { id, name, draws, price } = pack;
    return {
      id,
      name,
      icon: id,
      num: draws,
      costType: price ? "diamond" : "video",
      costNum: price ?? 0,
      dayCnt: price ? 0 : (player.today.cardVideo ?? 0),
      dayLimit: price ? 0 : videosPerDay,
      hasCnt: price ? (player.bag[bagKey(pack)] ?? 0) : 0,
      rewards: { [bagKey(pack)]: 1 },
    };
  });

/** The cards that are drawn: those below their highest level. */
function groupsOf(visit: Visit) {
  // A card at its highest level is in neither group, so it is no longer drawn.
  const open = cardRecords(visit).filter((card) => !isMaxed(card));
  return { owned: open.filter(isOwned), fresh: open.filter((card) => !isOwned(card)) };
}

/** An empty group gives way to the other, and when both are empty only gold is left. */
function oddsFor({ owned, fresh }: ReturnType<typeof groupsOf>): PackShop["odds"] {
  const cards = 100 - odds.gold;
  if (!owned.length && !fresh.length) return [100, 0, 0];
  // The empty group's share moves over whole: with gold at 10 the other group gets 90, not 45.
  if (!owned.length) return [odds.gold, 0, cards];
  return fresh.length ? [odds.gold, odds.owned, cards - odds.owned] : [odds.gold, cards, 0];
}

export const packShop = (visit: Visit): PackShop => ({
  cardShop: packRecords(visit),
  odds: oddsFor(groupsOf(visit)),
});

function draw(visit: Visit): Rewards {
  const { random } = visit;
  const groups = groupsOf(visit);
  const [gold, owned] = oddsFor(groups);
  // With the usual odds of 10, 45 and 45, a `luck` below 10 gives gold, from 10 to below 55 an
  // owned card, and from 55 up a fresh one. With both groups empty the gold share is 100, so no
  // card is picked from an empty list.
  const luck = 100 * random.next();
  if (luck < gold) return { gold: worthOf(visit, "gold", odds.goldRolls) };
  return { [`card${random.pick(luck < gold + owned ? groups.owned : groups.fresh).id}`]: 1 };
}

/** A held pack is used before diamonds are. */
function pay(visit: Visit, pack: Pack, { rewardType }: Received<"/card/shop-buy">) {
  if (!pack.price) {
    useToday(visit, "cardVideo", videosPerDay);
    return earn(visit, rewardType).paid;
  }
  oneOf(rewardType, [0]);
  const held = bagKey(pack);
  if (visit.player.bag[held]) return useUp(visit, { [held]: 1 });
  // Only a purchase with diamonds is refused when every card is at its highest level. A held pack
  // or a video pack still opens, and gives gold.
  const { owned, fresh } = groupsOf(visit);
  if (!owned.length && !fresh.length) throw new Refusal("card35");
  return charge(visit, { diamond: pack.price });
}

export function openPack(visit: Visit, pack: Pack, params: Received<"/card/shop-buy">) {
  const paid = pay(visit, pack, params);
  // The factor multiplies the draws of the video pack alone; packs with a price keep their listed
  // number.
  const length = pack.draws * (pack.price ? 1 : lifeCardFactor(visit.player));
  // Nothing is granted until all draws are done, so a card that comes up first as fresh still
  // counts as fresh for the rest of the pack.
  const rewards = sumRewards(Array.from({ length }, () => draw(visit)));
  // Counts cards and leaves the gold out: two of `card101`, one of `card201` and some gold make 3.
  const cards = sumBy(Object.entries(rewards), ([key, count]) => (key.startsWith("card") ? count : 0));
  if (cards) visit.did("drawCard", cards);
  return { ...paid, ...grant(visit, rewards) };
}
