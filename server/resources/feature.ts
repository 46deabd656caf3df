/*
 * Tells a player who is short of something how to get more, and carries out the ways that pay at
 * once. The shortage tables become lists of offers in the player's language, with a pack of the
 * shop on top where there is one. Gold has two ways of its own, by advert and by diamonds, whose
 * yield grows with each claim of a day. Both kinds of claim count in daily counters made by one
 * key function. Handlers read the terms first, then count and pay, and at last build the reply
 * from the new state.
 */
import type { PlayerRecord, ResourceOffer, Rewards } from "#core/data/wire.ts";
import type { GoldWay } from "#core/flows/more/wire.ts";
import { isOver, secondsTo } from "../core/clock.ts";
import { earn } from "../core/earn.ts";
import type { Feature } from "../core/feature.ts";
import { byId, keyOf } from "../core/params.ts";
import { placeOf } from "../core/places.ts";
import { Refusal } from "../core/refusal.ts";
import { textOf } from "../core/texts.ts";
import { leftToday, usedToday, useToday } from "../core/today.ts";
import { hasUnlocked } from "../core/unlocks.ts";
import type { Visit } from "../core/visit.ts";
import { charge, grant } from "../core/wallet.ts";
import { prestigeFor } from "../hud/unlock/tables.ts";
import { timesBought } from "../shop/products.ts";
import { diamondPacks, hotPacks } from "../shop/store/tables.ts";
import { lastingSpeed } from "../town/income.ts";
import { collectCool, storedGold } from "../town/takings.ts";
import { enterTown } from "../town/visit.ts";
import { goldWays, growth } from "./tables/resources.ts";
import { shortages, type VideoWay, type Way } from "./tables/shortages.ts";

declare module "../core/state.ts" {
  interface PlayerParts {
    /** When an advert last brought gold. */
    goldVideoAt: number;
  }
}

/**
 * Gold ways use their names here and advert ways their ids, so an id must not equal the name of a
 * gold way.
 */
const counter = (way: string | number) => `resource:${way}`;

// --- What to do about a shortage ---

const isVideo = (way: Way | VideoWay): way is VideoWay => "rewards" in way;
/**
 * Only adverts are gathered, so a claim by id cannot name a way that merely leads elsewhere.
 */
const videos = Object.values(shortages).flatMap(({ ways }) => ways.filter(isVideo));

function rowOf(visit: Visit, way: Way | VideoWay, index: number): Partial<ResourceOffer> {
  const { language } = visit.player;
  const words = { icon: way.icon, title: textOf(way.title, language), des: textOf(way.des, language) };
  if (isVideo(way)) {
    const { id, limit } = way;
    // The first count is what has been used: a limit of 3 with 2 left gives 1 of 3.
    return { ...words, id, type: 3, cnts: [limit - leftToday(visit, counter(id), limit), limit] };
  }
  const { goto, button, system } = way;
  const needPrestige = system ? prestigeFor(system) : 0;
  // Numbering starts at 2 because id 1 belongs to the offer of the shop, even where a resource has
  // none.
  return { ...words, id: index + 2, type: 2, goto, btnName: textOf(button, language), needPrestige };
}

/** While the largest pack still brings its diamonds twice, all that the client says of the first purchase is true. */
const doubledDiamonds = (visit: Visit) => (timesBought(visit, diamondPacks.at(-1)!.id) ? 0 : 5);

/** The offer of the shop, with its price in tenths of the full one; nothing when the pack is sold out. */
function offerOf(visit: Visit, pack: string): Partial<ResourceOffer> {
  if (pack === "diamond") return { goto: "shop_diamond", discount: doubledDiamonds(visit) };
  // The place in hotPacks becomes part of the target: index 3 leads to "shop_hot4_hand", so
  // reordering that table moves the links.
  const place = hotPacks.findIndex(({ id }) => id === pack);
  const { price, originalPrice, limit } = hotPacks[place]!;
  // The row itself stays in the list, with nothing but its id.
  if (timesBought(visit, pack) >= limit) return {};
  const des = textOf("get_resource_pack", visit.player.language);
  // In tenths: a price of 30 against a full price of 75 gives 4.
  return { goto: `shop_hot${place + 1}_hand`, discount: Math.round((10 * price) / originalPrice), des };
}

/** The offer of the shop stands above the other ways. */
export function resourcePops(visit: Visit): PlayerRecord["resourcePops"] {
  const { language } = visit.player;
  const pops = Object.entries(shortages).map(([resource, { title, pack, ways }]) => {
    const rows = ways.map((way, index) => rowOf(visit, way, index));
    const first = pack ? [{ id: 1, ...offerOf(visit, pack) }] : [];
    return [resource, { title: textOf(title, language), list: [...first, ...rows] }];
  });
  return Object.fromEntries(pops);
}

// --- Gold ---

/** What the next claim of a way brings; every one of a day brings more. Running buffs do not count, or they pay twice. */
function goldWay(visit: Visit, name: keyof typeof goldWays): GoldWay {
  // Only reads, so it can be called for a preview as well as for a claim.
  const { minutes, least } = goldWays[name];
  const { limit, coolSeconds } = goldWays.video;
  const done = usedToday(visit, counter(name));
  const val = Math.max(least, Math.round(lastingSpeed(enterTown(visit)) * minutes));
  // The rise is linear in the claims already made. With val 1000 and a growth of 0.1, the third
  // claim of a day adds 200 and has gotCnt 3.
  const next = { val, add: Math.round(val * growth * done), gotCnt: done + 1 };
  if (name === "diamond") {
    const { cost, dearer } = goldWays.diamond;
    // With a cost of 20 and dearer at 10, the claims of a day cost 20, 30, 40 and so on. The zeros
    // for limit and remain go with a way that has no daily limit.
    return { ...next, limit: 0, remain: 0, cost: cost + dearer * done, cool: 0 };
  }
  const cool = secondsTo(visit.player.goldVideoAt + coolSeconds * 1000, visit.now);
  return { ...next, limit, remain: leftToday(visit, counter(name), limit), cost: 0, cool };
}

const waysToGold = (visit: Visit) => ({
  gotGoldByVideo: goldWay(visit, "video"),
  gotGoldByDiamond: goldWay(visit, "diamond"),
});

/** Shares have a limit of their own. */
function earnGold(visit: Visit, rewardType: string | undefined) {
  // Checked before earn, so a claim made during the pause uses up neither a card nor a share.
  if (!isOver(goldWay(visit, "video").cool)) throw new Refusal("tips47");
  const earned = earn(visit, rewardType, { share: "GetGoldViewShare" });
  if (earned.by === "video") useToday(visit, counter("video"), goldWays.video.limit);
  // Set for shares too, so they start the same pause although they leave the advert count alone.
  visit.player.goldVideoAt = visit.now;
  return earned;
}

function buyGold(visit: Visit) {
  // Read before the count goes up, or the player would pay the price of the next purchase.
  const { cost } = goldWay(visit, "diamond");
  // There is no limit to reach, but the purchase must be counted because price and yield depend on
  // it.
  useToday(visit, counter("diamond"), Number.POSITIVE_INFINITY);
  // Has the paid and give of earn's result, so that the handler can treat both ways alike.
  return { paid: charge(visit, { diamond: cost }), give: (rewards: Rewards) => grant(visit, rewards) };
}

/** The ways to get more of what a player is short of. */
export const resources = {
  player: {
    goldVideoAt: () => 0,
  },

  login: (visit) => ({ resourcePops: resourcePops(visit) }),

  places: {
    // Once the day's adverts for gold are used up, this leads to a different place.
    video: (visit) => (leftToday(visit, counter("video"), goldWays.video.limit) ? "gotGold" : "showAdServer"),
    "spend:diamond": (visit) => (hasUnlocked(visit.player, "card") && placeOf(visit, "drawCard")) || "gotGold",
  },

  handlers: {
    "/video/show-got-gold": (visit) => {
      const town = enterTown(visit);
      return {
        ...waysToGold(visit),
        gotAllBuildCool: collectCool(town, visit.now),
        buildStorageGold: storedGold(town),
      };
    },
    "/video/got-gold": (visit, { costType, rewardType }) => {
      const way = keyOf(costType, goldWays);
      // Taken before the claim is counted; afterwards add would already be that of the next one.
      // The waysToGold in the reply is built later for just that reason.
      const { val, add } = goldWay(visit, way);
      const { paid, give } = way === "video" ? earnGold(visit, rewardType) : buyGold(visit);
      return { ...paid, ...give({ gold: val + add }), ...waysToGold(visit) };
    },
    "/player/got-resource-pop-rewards": (visit, { id, rewardType }) => {
      const way = byId(videos, id);
      // Counted under the id from the table and not under the text of the request, so different
      // spellings share one counter.
      useToday(visit, counter(way.id), way.limit);
      const { paid, give } = earn(visit, rewardType, { share: "GetResourceViewShare" });
      return { ...paid, ...give(way.rewards), resourcePops: resourcePops(visit) };
    },
  },
} satisfies Feature;
