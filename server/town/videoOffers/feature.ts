/*
 * Makes a town timed offers and pays them out once the player has watched a video or shared. A
 * recurring duty draws an offer by weight, fixes its gold and keeps the one before it; the watch
 * handler accepts either, gives the reward and clears both. `offersTaken` decides when the first
 * offer may come and whether it is free. What clients see is built from the town's current offer
 * alone.
 */
import type { VideoOffer } from "#core/data/wire.ts";
import { earn } from "../../core/earn.ts";
import type { Feature } from "../../core/feature.ts";
import { Refusal } from "../../core/refusal.ts";
import { leftToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { boostsOf, startBuff } from "../boosts.ts";
import { visitorInfo } from "../harbour.ts";
import { lastingSpeed } from "../income.ts";
import type { BuffType, Town } from "../state.ts";
import { dayNight, isNight, skipNight } from "../sun.ts";
import { enterTown, islandNamed, openShops } from "../visit.ts";
import { firstOfferShops, offerMinutes, offerSeconds, offers, videoBuffNum } from "./tables.ts";

/**
 * Narrows the type, so that only the kinds with a buff reach `startBuff`.
 */
const isBuff = (type: string): type is BuffType => type === "output" || type === "serverTime";

/**
 * Without an offer, the record has id 0 and empty texts instead of being absent. Kinds whose `num`
 * is 0 show their gold amount in its place, and buff minutes become seconds: 15 give 900.
 */
function offerRecord({ offer, offersTaken }: Town): VideoOffer {
  const plan = offers.find(({ type }) => type === offer?.type);
  const gold = offer?.gold ?? 0;
  return {
    id: plan?.id ?? 0,
    type: plan?.type ?? "",
    videoName: plan?.name ?? "",
    videoNum: plan?.num || gold,
    videoEffect: "",
    showTime: offerSeconds,
    rewardCnt: offersTaken,
    preGold: gold,
    buffTime: (plan?.buffMinutes ?? 0) * 60,
    coolTime: 0,
    group: 0,
    nextRemain: 0,
    weights: 0,
  };
}

function makeOffer(visit: Visit) {
  const town = enterTown(visit);
  if (openShops(town).length < (town.offersTaken ? 1 : firstOfferShops)) return;
  // Another kind than the last: who missed the push would take an equal record for the offer already seen.
  const others = offers.filter(({ type }) => type !== town.offer?.type);
  // A day's first visit begins with a sunrise.
  const isDark = isNight(visit) && !leftToday(visit, "sunrise", 1);
  // Skipping the night is offered only while it is dark and the day's sunrise has been used up.
  const fitting = others.filter(({ type }) => type !== "passNight" || isDark);
  const { type, goldMinutes } = visit.random.pickBy(fitting, ({ weight }) => weight);
  // A player may still be watching the video for the previous offer when a new one arrives, so
  // that one stays valid for one more round.
  town.formerOffer = town.offer;
  // The gold is fixed here, so income gained before the video ends does not change it. At 50.5 a
  // minute, 18 minutes give 909; kinds with 0 minutes give none.
  town.offer = { type, gold: Math.round(lastingSpeed(town) * goldMinutes) };
  visit.push("video:buff", "");
}

/** The look of visitors who spend thrice as much. */
const generous = 3;

/** Boosts, visitors and gold, for a video or a share. */
export const videoOffers = {
  login: ({ player: { town } }) => ({ video: offerRecord(town), videoBuffNum }),

  settled: ({ player: { town } }) => {
    // The first offer would start its guide.
    town.offersTaken = 1;
  },

  duties: { offer: { minutes: offerMinutes, whileAway: 1, run: makeOffer } },

  places: { "video:VideoViewShare": "home" },

  handlers: {
    "/video/get": ({ player: { town } }) => ({ video: offerRecord(town) }),

    "/video/watch": (visit, { islandId, type, rewardType }) => {
      const island = islandNamed(visit, islandId);
      const { now, player } = visit;
      const { town } = player;
      // The type is enough to tell the two apart, because a new offer is always of another kind
      // than the one it replaces.
      const offer = [town.offer, town.formerOffer].find((one) => one && one.type === type);
      const plan = offers.find((one) => one.type === offer?.type);
      if (!offer || !plan) throw new Refusal("tips20");
      // Only the very first one is free.
      const { paid, factor, give } = earn(visit, rewardType, { free: !town.offersTaken, share: "VideoViewShare" });
      // The factor from `earn` lengthens the buff: 15 minutes at a factor of 2 last 30. The gold
      // is passed to `give` unmultiplied.
      if (isBuff(plan.type)) startBuff(town, plan.type, plan.buffMinutes * factor, now);
      if (plan.type === "passNight") skipNight(visit);
      // Both go, so one video cannot be followed by a claim on the other offer, and a repeated
      // request is refused.
      town.offer = town.formerOffer = null;
      // Must follow `earn`, which reads the count to see whether this offer is free.
      town.offersTaken++;
      return {
        ...paid,
        ...give(offer.gold ? { gold: offer.gold } : {}),
        ...boostsOf(visit, island),
        ...(plan.type === "passNight" && { dayNight: dayNight(visit) }),
        visitorInfo: visitorInfo(visit, island, plan.visitors, generous),
        video: offerRecord(town),
      };
    },
  },
} satisfies Feature;
