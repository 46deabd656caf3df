/*
 * Runs a trader who turns up after a move by chance and sells some goods for a limited time.
 * `bringTrader` fixes goods, rewards and prices once and stores them with the player; the replies
 * and the purchase read that stored stay through `passBusiness`, which shows nothing once the time
 * is up. The move on which he came tells whether a reply has to announce him.
 */
import type { BusinessGood, PassBusiness } from "#board/business/wire.ts";
import type { Rewards } from "#core/data/wire.ts";
import { hour, minute, secondsTo } from "../../core/clock.ts";
import type { Feature } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant } from "../../core/wallet.ts";
import { lastingSpeed } from "../../town/income.ts";
import { worthOf } from "../worth.ts";
import { type Good, trader } from "./tables.ts";

interface TraderStay {
  endsAt: number;
  /** The move that brought the trader. */
  move: number;
  /**
   * Each good carries its own `got` flag, so these objects change when the player buys.
   */
  goods: BusinessGood[];
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    trader: TraderStay;
  }
}

/**
 * Move -1 matches no count of moves, so nobody is announced, and an end at 0 counts as long
 * rested.
 */
const noTrader = (): TraderStay => ({ endsAt: 0, move: -1, goods: [] });

function offerGood(visit: Visit, { id, goldMinutes, woodRolls, price, ...good }: Good): BusinessGood {
  const rewards: Rewards = { ...good.rewards };
  if (goldMinutes) rewards.gold = Math.round(lastingSpeed(visit.player.town) * goldMinutes);
  if (woodRolls) rewards.wood = worthOf(visit, "wood", woodRolls);
  const originalPrice = "diamond" in price ? price.diamond : worthOf(visit, "gold", price.goldRolls);
  // A list price of 60 with a share of 0.5 costs 30. Rounding up keeps a small price from falling
  // to 0.
  const costNum = Math.ceil(originalPrice * visit.random.pick(trader.priceShares));
  return { id, rewards, costType: "diamond" in price ? "diamond" : "gold", costNum, originalPrice, got: 0 };
}

export function bringTrader(visit: Visit) {
  const { player, random, now } = visit;
  // Taking the first four of a shuffled list offers no good twice.
  const goods = random.shuffle(trader.goods).slice(0, trader.goodsOffered);
  player.trader = {
    endsAt: now + trader.minutes * minute,
    move: player.board.moves,
    goods: goods.map((good) => offerGood(visit, good)),
  };
}

function bringTraderByChance(visit: Visit) {
  const { player, random, now } = visit;
  // After a stay of 30 minutes he rests for 6 hours, so he can return 6.5 hours after he came at
  // the earliest.
  const hasRested = now >= player.trader.endsAt + trader.restHours * hour;
  if (hasRested && player.board.moves >= trader.fromMove && random.chance(trader.chance)) bringTrader(visit);
}

/**
 * Holds until the next move raises the count.
 */
const hasTraderJustCome = ({ player }: Visit) => player.trader.move === player.board.moves;

function passBusiness({ player, now }: Visit): PassBusiness {
  const endRemain = secondsTo(player.trader.endsAt, now);
  return { endRemain, list: endRemain ? player.trader.goods : [] };
}

/** The passing trader. */
export const business = {
  player: { trader: noTrader },
  login: (visit) => ({ passBusiness: passBusiness(visit) }),
  board: {
    moved: bringTraderByChance,
    reply: (visit) => (hasTraderJustCome(visit) ? { triggerPassBusiness: 1, passBusiness: passBusiness(visit) } : {}),
  },
  veteran: bringTrader,

  handlers: {
    "/pass-business/show": (visit) => ({ passBusiness: passBusiness(visit) }),
    "/pass-business/buy": (visit, { id }) => {
      // The list is empty after his time, so an old id finds nothing.
      const good = byId(passBusiness(visit).list, id);
      if (good.got) throw new Refusal("tips16");
      // Set before the payment, which relies on a refused request leaving the state unchanged: a
      // good that was too expensive must stay on sale.
      good.got = 1;
      const paid = charge(visit, { [good.costType]: good.costNum });
      return { ...paid, ...grant(visit, good.rewards), passBusiness: passBusiness(visit) };
    },
  },
} satisfies Feature;
