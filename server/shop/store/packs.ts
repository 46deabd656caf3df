/*
 * Turns the pack tables into the lists that the shop shows and the products that it sells. Both
 * sides use the same ids, counts and option numbers, so a choice made from a shown list can be
 * found again when the order is placed. Most deliveries send the refreshed list along with the
 * rewards.
 */
import type { Rewards } from "#core/data/wire.ts";
import type { DiamondPack, EnergyPack, ShopGift } from "#shop/store/wire.ts";
import { everyDay, everyWeek } from "../../core/calendar.ts";
import { byId } from "../../core/params.ts";
import type { Visit } from "../../core/visit.ts";
import { grant, sumRewards } from "../../core/wallet.ts";
import { type Product, timesBought } from "../products.ts";
import { diamondPacks, energyPacks, type HotPack, hotPacks } from "./tables.ts";

/**
 * Until the first purchase the extra shown equals the pack itself, which doubles it.
 */
export const payShopDiamond = (visit: Visit): DiamondPack[] =>
  diamondPacks.map(({ id, price, cnt, extra }, index) => ({
    orderId: id,
    name: "ui_shop32",
    price,
    cnt,
    icon: index + 1,
    ...(timesBought(visit, id) ? { isFirst: 0, extra } : { isFirst: 1, extra: cnt }),
  }));

export const payShopEnergy: EnergyPack[] = energyPacks.map(({ id, ...pack }, index) => ({
  ...pack,
  orderId: id,
  name: "ui_shop30",
  icon: index + 1,
}));

const listOf = (rewards: Rewards) =>
  Object.entries(rewards).map(([rewardType, rewardVal]) => ({ rewardType, rewardVal }));

/**
 * Options are numbered from 1 within their slot, and `terms` looks the player's choice up by these
 * numbers.
 */
const optionsOf = (slot: Rewards) => listOf(slot).map((option, index) => ({ ...option, id: index + 1 }));

export const payShopGift = (visit: Visit): ShopGift[] =>
  hotPacks.map(({ id, rewards, chooses, ...pack }, index) => ({
    ...pack,
    orderId: id,
    orderType: `shopHotGift${index + 1}`,
    icon: index + 1,
    cnt: timesBought(visit, id),
    rewards: listOf(rewards),
    chooseCnt: chooses.length,
    chooses: chooses.map(optionsOf),
  }));

const diamondProduct = ({ id, price, cnt, extra }: (typeof diamondPacks)[number]): Product => ({
  id,
  price,
  // The purchase is already counted when this runs, so the first one reads 1 here, where the list
  // before it read 0.
  deliver: (visit) => ({
    ...grant(visit, { diamond: cnt + (timesBought(visit, id) === 1 ? cnt : extra) }),
    payShopDiamond: payShopDiamond(visit),
  }),
});

const energyProduct = ({ id, price, cnt }: (typeof energyPacks)[number]): Product => ({
  id,
  price,
  deliver: (visit) => ({ ...grant(visit, { energy: cnt }), payShopEnergy }),
});

const hotProduct = ({ id, price, limit, limitType, rewards, chooses }: HotPack): Product<Rewards> => ({
  id,
  price,
  limit: { count: limit, per: limitType === "week" ? everyWeek : everyDay },
  terms(_visit, params) {
    // Slots are counted from 1, the fixed ones first.
    const firstChoice = Object.keys(rewards).length + 1;
    // With one fixed reward and two slots, the choices arrive as `id2` and `id3`.
    const chosen = chooses.map((slot, index) => byId(optionsOf(slot), params[`id${firstChoice + index}`]));
    // Summed rather than spread together, since a chosen reward of the same type as a fixed one
    // would overwrite it.
    return sumRewards([rewards, ...chosen.map(({ rewardType, rewardVal }) => ({ [rewardType]: rewardVal }))]);
  },
  // Gives what `terms` stored with the order, so later changes to the table do not affect it.
  deliver: (visit, contents) => ({ ...grant(visit, contents), payShopGift: payShopGift(visit) }),
});

export const packProducts: Product[] = [
  ...diamondPacks.map(diamondProduct),
  ...energyPacks.map(energyProduct),
  ...hotPacks.map(hotProduct),
];
