import type { Rewards } from "#core/data/wire.ts";
import { type CardPack, isMaxed, isOwned } from "#games/cards/wire.ts";
import { worthOf } from "../../board/worth.ts";
import { earn } from "../../core/earn.ts";
import type { Received } from "../../core/feature.ts";
import { sumBy } from "../../core/numbers.ts";
import { oneOf } from "../../core/params.ts";
import { useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant, sumRewards, useUp } from "../../core/wallet.ts";
import { lifeCardFactor } from "../../shop/privileges/perks.ts";
import { cardRecords } from "./collection.ts";
import { odds, type Pack, packs, videosPerDay } from "./tables.ts";

const bagKey = ({ id }: Pack) => `redBag${id}`;

export const packRecords = ({ player }: Visit): CardPack[] =>
  packs.map((pack) => {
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

/** An empty group gives way to the other. Cards at their highest level are not drawn; when all are, gold is. */
function draw(visit: Visit): Rewards {
  const { random } = visit;
  const open = cardRecords(visit).filter((card) => !isMaxed(card));
  const luck = random.next();
  if (luck < odds.gold || open.length === 0) return { gold: worthOf(visit, "gold", odds.goldRolls) };
  const group = open.filter((card) => isOwned(card) === luck < odds.gold + odds.owned);
  return { [`card${random.pick(group.length > 0 ? group : open).id}`]: 1 };
}

/** A held pack is used before diamonds are. */
function pay(visit: Visit, pack: Pack, { rewardType }: Received<"/card/shop-buy">) {
  if (!pack.price) {
    useToday(visit, "cardVideo", videosPerDay);
    return earn(visit, rewardType).paid;
  }
  oneOf(rewardType, [0]);
  const held = bagKey(pack);
  return visit.player.bag[held] ? useUp(visit, { [held]: 1 }) : charge(visit, { diamond: pack.price });
}

export function openPack(visit: Visit, pack: Pack, params: Received<"/card/shop-buy">) {
  const paid = pay(visit, pack, params);
  const length = pack.draws * (pack.price ? 1 : lifeCardFactor(visit.player));
  const rewards = sumRewards(Array.from({ length }, () => draw(visit)));
  const cards = sumBy(Object.entries(rewards), ([key, count]) => (key.startsWith("card") ? count : 0));
  if (cards) visit.did("drawCard", cards);
  return { ...paid, ...grant(visit, rewards) };
}
