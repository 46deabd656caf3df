/*
 * Sells and gives away merge energy and chests: the energy panel's two daily ways, the gift shop's
 * packs and the day's free gift. A claim first uses up a daily counter and pays, then goes through
 * grantOnBoard, which grants before it reads the progress, so the reply shows the new state. Panel
 * entries are computed from the counters and purchases at each call, and replies rebuild them
 * afterwards. Chests travel as reward keys that chestRewards turns into waiting boxes.
 */
import type { Rewards } from "#core/data/wire.ts";
import { chestType, idOf } from "#merge/rules/items.ts";
import type { EnergyGift, EnergyWay, WelfarePack } from "#merge/wire.ts";
import { everyDay } from "../core/calendar.ts";
import { earn } from "../core/earn.ts";
import type { Feature, Handlers, Received } from "../core/feature.ts";
import { byId } from "../core/params.ts";
import { asList, flagOf } from "../core/replies.ts";
import type { TextKey } from "../core/texts.ts";
import { leftToday, useToday } from "../core/today.ts";
import type { Visit } from "../core/visit.ts";
import { charge, grant } from "../core/wallet.ts";
import { vip } from "../shop/privileges/tables.ts";
import { type Product, timesBought } from "../shop/products.ts";
import { counters, hasFreeEnergy, hasFreeGift, mergeDotOf, progressOf } from "./progress.ts";
import { chests } from "./tables/chains.ts";
import { byDiamonds, byVideo, energyGift, freeGift, packs, vipFactor } from "./tables/supplies.ts";

/** What the daily rewards of the month card come to. */
const vipOffer = {
  diamond: vip.month.days * vip.dayRewards.diamond,
  mergeEnergy: vip.month.days * vip.dayRewards.mergeEnergy,
};

/**
 * Packs and chestRewards must build the same key, or a bought chest would find no entry: level 3
 * gives mergeBox3 in both.
 */
const chestKey = (lvl: number) => `mergeBox${lvl}`;
const packRewards = ({ lvl, mergeEnergy }: (typeof packs)[number]) => ({ [chestKey(lvl)]: 1, mergeEnergy });
/**
 * Held at zero, so that the client gets no negative count if more were bought than perDay now
 * allows.
 */
const leftToBuy = (visit: Visit, { id, perDay }: { id: string; perDay: number }) =>
  Math.max(0, perDay - timesBought(visit, id));

/** Gives rewards, and returns them with the whole board, whose count-downs have moved on. */
export const grantOnBoard = (visit: Visit, rewards: Rewards) => ({
  ...grant(visit, rewards),
  ...progressOf(visit),
  mergeDot: mergeDotOf(visit),
});

/** Chests wait above the board until the player places them. */
export const chestRewards: Feature["rewards"] = Object.fromEntries(
  chests.map((_, index) => [
    chestKey(index + 1),
    ({ player }: Visit, count: number) => {
      // The index is one below the chest's level, the same offset with which the upkeep looks up a
      // placed chest's contents. Each box is an object of its own.
      const boxes = Array.from({ length: count }, () => ({ type: chestType, lvl: index + 1 }));
      player.merge.state.mergeRewardBoxes.push(...boxes);
    },
  ]),
);

function energyWays(visit: Visit): [EnergyWay, EnergyWay] {
  // Kept for both the remaining count and the price below, so the two agree. With 5 left of 5 a
  // claim costs 20 diamonds; after three claims 2 are left and it costs 20 + 20 * 3 = 80.
  const diamondsLeft = leftToday(visit, counters.diamonds, byDiamonds.perDay);
  return [
    {
      id: byVideo.id,
      mergeEnergy: byVideo.mergeEnergy,
      remain: leftToday(visit, counters.video, byVideo.perDay),
      costType: hasFreeEnergy(visit) ? "free" : "video",
      costNum: 0,
    },
    {
      id: byDiamonds.id,
      mergeEnergy: byDiamonds.mergeEnergy,
      remain: diamondsLeft,
      costType: "diamond",
      costNum: byDiamonds.diamonds + byDiamonds.dearer * (byDiamonds.perDay - diamondsLeft),
    },
  ];
}

/**
 * Takes a way that was worked out before the claim is counted. Worked out afterwards, the diamond
 * price would already be that of the next claim, and the day's free claim would no longer look
 * free.
 */
function payFor(visit: Visit, way: EnergyWay, { rewardType }: Received<"/merge/got-energy">) {
  const { costType } = way;
  if (costType === "diamond") {
    useToday(visit, counters.diamonds, byDiamonds.perDay);
    return charge(visit, { diamond: way.costNum });
  }
  // Free and video claims share this counter, so the free one is among the 6 of the day and leaves
  // 5 for videos or shares.
  useToday(visit, counters.video, byVideo.perDay);
  return costType === "free" ? {} : earn(visit, rewardType, { share: "MergeEnergyShare" }).paid;
}

const energyGiftOf = (visit: Visit): EnergyGift => ({
  orderId: energyGift.id,
  price: energyGift.price,
  remain: leftToBuy(visit, energyGift),
  rewardsList: asList(energyGift.rewards),
});

const packsOf = (visit: Visit) =>
  packs.map((pack): WelfarePack => {
    // The item id of the chest also picks the title's text, so each chest level on sale needs a
    // text under that key.
    const boxUUID = idOf({ type: chestType, lvl: pack.lvl });
    return {
      boxUUID,
      orderId: pack.id,
      price: pack.price,
      rewardsList: asList(packRewards(pack)),
      limit: [leftToBuy(visit, pack), pack.perDay],
      light: flagOf(pack.sparkles),
      title: `mergeTitle${boxUUID}` as TextKey,
    };
  });

/**
 * The id and perDay are the ones that leftToBuy reads, so the limit on the sale and the count
 * shown to the player come from the same entry.
 */
const sold = ({ id, price, perDay }: { id: string; price: number; perDay: number }, deliver: Product["deliver"]) => ({
  id,
  price,
  limit: { count: perDay, per: everyDay },
  deliver,
});

/**
 * The panel entries are built inside deliver, so they are read anew at each sale rather than once
 * when the module loads.
 */
export const supplyProducts: Product[] = [
  sold(energyGift, (visit) => ({ ...grantOnBoard(visit, energyGift.rewards), mergeEnergyGift: energyGiftOf(visit) })),
  ...packs.map((pack) =>
    sold(pack, (visit) => ({ ...grantOnBoard(visit, packRewards(pack)), mergeGifts: packsOf(visit) })),
  ),
];

/** The energy panel and the gift shop. */
export const supplyHandlers = {
  "/merge/show-energy": (visit) => ({
    vip: vipOffer,
    mergeEnergyGift: energyGiftOf(visit),
    list: energyWays(visit),
    mergeDot: mergeDotOf(visit),
    energyDot: Number(hasFreeEnergy(visit)),
  }),

  "/merge/got-energy": (visit, params) => {
    // Only the id is taken from the client for choosing the way; its price and energy come from
    // the server's own list.
    const way = byId(energyWays(visit), params.id);
    const paid = payFor(visit, way, params);
    // A vipUntil of -1 marks the permanent card: the video way then gives 40 and the diamond way
    // 200. A card with an end date leaves the factor at 1.
    const mergeEnergy = way.mergeEnergy * (visit.player.vipUntil === -1 ? vipFactor : 1);
    // The list is computed again after payment, so it carries the next price and the reduced
    // count.
    return { ...paid, ...grantOnBoard(visit, { mergeEnergy }), list: energyWays(visit) };
  },

  "/merge/show-gift": (visit) => ({ mergeGifts: packsOf(visit), gotFree: Number(!hasFreeGift(visit)) }),

  "/merge/got-gift-free-energy": (visit) => {
    // Counted before the grant, so that the gift dot in the reply is already off. With one gift a
    // day, gotFree can be a plain 1.
    useToday(visit, counters.gift, 1);
    return { ...grantOnBoard(visit, freeGift), gotFree: 1 };
  },
} satisfies Handlers;
