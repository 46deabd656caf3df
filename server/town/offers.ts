/*
 * Turns watched adverts into gold, visitors and timed buffs for an island. The duty stores an
 * offer in town.offer and notifies the client, "/video/get" shows it, and "/video/watch" pays it
 * out and clears it. A town holds one offer at a time, so a new one takes the place of one that
 * was not watched. The gold is fixed when the offer is made, so later changes in income do not
 * alter it.
 */
import type { VideoOffer } from "#core/data/wire.ts";
import { secondsTo } from "../core/clock.ts";
import { earn } from "../core/earn.ts";
import type { Duty, Handlers } from "../core/feature.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";
import { grant } from "../core/wallet.ts";
import { advertRewards } from "../shop/privileges/perks.ts";
import { visitorInfo } from "./harbour.ts";
import { islandSpeed, speedOf } from "./income.ts";
import type { BuffType, Island, Town } from "./state.ts";
import { offerMinutes, offerSeconds, offers as table } from "./tables/offers.ts";
import { currentIsland, enterTown, islandNamed } from "./visit.ts";

const minute = 60_000;

const isBuff = (type: string): type is BuffType => type === "output" || type === "serverTime";

export const buffRecords = ({ buffs }: Island, now: number) =>
  buffs.map(({ type, until }) => ({ islandBuff: type, islandBuffRemain: secondsTo(until, now) }));

/**
 * Without an offer the plan's fields fall back to 0 or an empty string. The videoNum is the plan's
 * own number, or the offered gold where that number is 0.
 */
export function offerRecord({ offer, offersTaken }: Town): VideoOffer {
  const plan = table.find(({ type }) => type === offer?.type);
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

/** Lets an advert offer something for the island that the player is on. */
function makeOffer(visit: Visit) {
  const town = enterTown(visit);
  const island = currentIsland(town);
  const speed = islandSpeed(island, visit.now);
  // An island that earns nothing gets no new offer, and an earlier one stays as it is.
  if (!speed) return;
  const { type, goldMinutes } = visit.random.pickBy(table, ({ weight }) => weight);
  // At a speed of 200, a plan with 10 goldMinutes offers 2000 gold; one with 0 offers none, and
  // the watch then grants nothing here.
  town.offer = { type, gold: speed * goldMinutes };
  visit.push("video:buff", "");
}

/** An advert that is watched while another still works prolongs it. */
function startBuff({ buffs }: Island, type: BuffType, ms: number, now: number) {
  const running = buffs.find((buff) => buff.type === type);
  // With 4 minutes left, another 10 make 14, and the list keeps a single entry per type.
  if (running) running.until += ms;
  else buffs.push({ type, until: now + ms });
}

export const offerDuty: Duty = { minutes: offerMinutes, run: makeOffer };

export const offers = {
  "/video/get": ({ player: { town } }) => ({ video: offerRecord(town) }),

  "/video/watch": (visit, { islandId, type, rewardType }) => {
    const island = islandNamed(visit, islandId);
    const { now, player } = visit;
    const { town } = player;
    const { offer } = town;
    const plan = table.find((one) => one.type === offer?.type);
    // Refuses before anything is earned or granted if the offer is gone or another type has
    // replaced it.
    if (!offer || !plan || type !== offer.type) throw new Refusal("tips20");
    // Only the very first one is free.
    const { paid } = earn(visit, rewardType, { free: !town.offersTaken, share: "VideoViewShare" });
    // The buff has to start before the reply reads the speed and the buff list, or they would lack
    // it.
    if (isBuff(plan.type)) startBuff(island, plan.type, plan.buffMinutes * minute, now);
    // A repeated request now finds no offer and is refused. The local `offer` still holds the gold
    // for the grant below.
    town.offer = null;
    town.offersTaken++;
    return {
      ...paid,
      ...grant(visit, offer.gold ? advertRewards(player, { gold: offer.gold }) : {}),
      speed: speedOf(town, now),
      islandBuffs: buffRecords(island, now),
      visitorInfo: visitorInfo(visit, island, plan.visitors, generous),
      video: offerRecord(town),
    };
  },
} satisfies Handlers;

/** The look of visitors who spend thrice as much. */
const generous = 3;
