/*
 * Runs the daily draw that turns guild coins into prizes. One check, obstacle, decides both
 * whether the dot is lit and whether a draw is refused, so the two agree. A draw uses up one of
 * the day's turns, charges the stake, moves the doubling counter and grants the prize. The reply
 * is put together last, from the state after all that.
 */
import { type GuildShopState, stakeOf } from "#guild/shop/wire.ts";
import type { Feature } from "../../core/feature.ts";
import { Refusal } from "../../core/refusal.ts";
import { leftToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grantList } from "../../core/wallet.ts";
import { membership } from "../guilds.ts";
import { guildCoins, guildDots } from "../replies.ts";
import { draws, prizes } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** Draws since the last doubled one. */
    guildDraws: number;
  }
}

const { cost, perDay, doubleLimit } = draws;
const drawKey = "guildDraw";

const shopState = (visit: Visit): GuildShopState => ({
  cost,
  doubleLimit,
  doublePro: visit.player.guildDraws,
  dailyRemain: leftToday(visit, drawKey, perDay),
});

function obstacle(visit: Visit) {
  // The limit comes before the coins, so a player short of both is told about the limit.
  if (!leftToday(visit, drawKey, perDay)) return "guild147";
  return guildCoins(visit).guildCoin < cost ? "guild149" : null;
}

/** The lucky draw for guild coins. */
export const guildShop = {
  player: { guildDraws: () => 0 },
  guild: { dots: (visit) => ({ shop: Number(!obstacle(visit)) }) },

  handlers: {
    "/guild/shop-show": (visit) => {
      membership(visit);
      const list = prizes.map(({ key, count, pro }, index) => ({ id: index + 1, rewards: { [key]: count }, pro }));
      return { guildShop: shopState(visit), list };
    },

    "/guild/shop-roll-new": (visit) => {
      const { player, random } = visit;
      membership(visit);
      const refusal = obstacle(visit);
      if (refusal) throw new Refusal(refusal);
      useToday(visit, drawKey, perDay);
      // The player may have more coins than their screen knew of.
      const stake = stakeOf(Math.min(guildCoins(visit).guildCoin, visit.price), cost);
      charge(visit, { guildCoin: cost * stake });
      // Wraps to 0 on the draw that is doubled: with a limit of 5, a count of 4 becomes 5 % 5 = 0.
      player.guildDraws = (player.guildDraws + 1) % doubleLimit;
      const double = Number(player.guildDraws === 0);
      const prize = random.pickBy(prizes, ({ pro }) => pro);
      // A prize of 5 at a stake of 10 gives 50, or 100 when doubled. The id is the prize's place
      // in the table plus one, as in the list of shop-show, since keys such as energy occur more
      // than once.
      return {
        ...grantList(visit, [{ type: prize.key, val: prize.count * stake * (double ? 2 : 1), double }]),
        ...guildCoins(visit),
        ...guildDots(visit),
        guildShop: shopState(visit),
        id: prizes.indexOf(prize) + 1,
      };
    },
  },
} satisfies Feature;
