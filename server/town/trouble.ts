/*
 * Handles harm done to a town by others and its removal. A raid brings the income up to date,
 * picks a random building that this kind can still hit on the working island, takes part of the
 * repair cost from the offline income and stores the rest as `fixGold` on the ad, heap or harm.
 * The repair handlers later charge exactly that stored sum, so later changes in income do not
 * alter it. Fires and leaks pass through a timed repair, while ads and rubbish vanish as soon as
 * they are paid for.
 */
import type { Head } from "#core/data/wire.ts";
import type { NewsEntry } from "#hud/news/wire.ts";
import { constConfig } from "../account/tables/settings.ts";
import { minute } from "../core/clock.ts";
import { headOf } from "../core/directory.ts";
import type { Handlers } from "../core/feature.ts";
import { sumBy } from "../core/numbers.ts";
import { byId, whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";
import { charge } from "../core/wallet.ts";
import { loweredBy } from "../games/cards/effects.ts";
import { facilityRecords } from "./facilities.ts";
import { countIncome, speedOf } from "./income.ts";
import { shopRecords } from "./shopRecord.ts";
import type { Facility, Harm, Island, Shop, Town } from "./state.ts";
import { burnMinutes, cleanUp, heaps, type mischief, repairMinutes } from "./tables/trouble.ts";
import { openIn, shopPlan } from "./values.ts";
import { islandNamed, islandShown, workingIsland } from "./visit.ts";

/**
 * The union follows the table. A kind added there without its own branch in `targets` would be
 * treated as an ad.
 */
export type Mischief = (typeof mischief.kinds)[number]["kind"];

/**
 * The id of the one facility that a leak can hit.
 */
const toilet = 102;
/**
 * These three numbers are what clients send as `attackType`; the first two are also stored as the
 * `status` of a harm. Fire and rubbish double as the bounds of the accepted range, so they must
 * stay the lowest and the highest.
 */
const fire = 1;
const leak = 2;
const rubbish = 3;

/** Clears up all that others have done. */
export function putInOrder({ islands }: Town) {
  for (const island of islands) {
    island.ads = [];
    for (const shop of island.shops) shop.rubbishes = [];
    // This covers fires and leaks, with or without a repair under way. Nothing is charged, and
    // gold that raids took from the offline income is not given back.
    for (const building of buildingsOf(island)) building.harm = null;
  }
}

/**
 * The array is new but holds the island's own objects, so setting `harm` on an element changes the
 * town.
 */
const buildingsOf = ({ shops, facilities }: Island): (Shop | Facility)[] => [...shops, ...facilities];

/** The buildings that a kind of raid can still damage. */
function targets(island: Island, kind: Mischief): (Shop | Facility)[] {
  if (kind === "leak") return island.facilities.filter(({ id, harm }) => id === toilet && !harm);
  const shops = openIn(island);
  if (kind === "fire") return shops.filter(({ harm }) => !harm);
  if (kind === "rubbish") return shops.filter(({ rubbishes }) => rubbishes.length < heaps);
  // What remains is the ad. It carries the id of the shop it covers, so a shop has one at most.
  return shops.filter(({ id }) => !island.ads.some((ad) => ad.id === id));
}

/** Whether one of these kinds of raid can still damage something. */
export const canSpoil = (town: Town, ...kinds: Mischief[]) =>
  kinds.some((kind) => targets(workingIsland(town), kind).length > 0);

/**
 * Damages the owner's working island and notifies the owner. Returns the building, what its repair still costs, and what
 * the raid has taken of the offline income, which counts towards the repair; null when there was nothing left to damage.
 * The notice requests its details by `msgId`.
 * What was set on fire so long ago that it is over by now burns no more.
 */
export function spoil(owner: Visit, culprit: Head, kind: Mischief, msgId = 0, at = owner.now) {
  const { player, now, random } = owner;
  const { town } = player;
  // Must come before `away.gold` is read below, or the raid would take its share from an outdated
  // sum.
  countIncome(town, now);
  const island = workingIsland(town);
  const found = targets(island, kind);
  if (!found.length) return null;
  const target = random.pick(found);
  const by = headOf(culprit);
  // The flat sum is the floor for slow towns. If it were 300 and the town earned 200 a minute over
  // 5 minutes, the cost before any reduction would be 1000.
  const cost = loweredBy(player, "cheaperRepairs", Math.max(cleanUp.gold, speedOf(town, now) * cleanUp.minutes));
  // Only whole gold is taken. With 120.7 away and a cost of 500, 120 is lost, 0.7 stays and
  // `fixGold` becomes 380. With 900 away the cost is covered in full and the repair is free.
  const lost = Math.min(Math.floor(town.away.gold), cost);
  town.away.gold -= lost;
  const fixGold = cost - lost;
  const place = { islandId: island.id, buildId: target.id };
  const hit = { ...place, fixGold, lost, isOver: false };
  if (kind === "ad") {
    const ad = { ...by, id: target.id, fixGold };
    island.ads.push(ad);
    owner.push("ad:success", { ...ad, islandId: island.id, msgId }, by.uid);
    return hit;
  }
  if (kind === "rubbish" && "rubbishes" in target) {
    // The new heap gets whichever of 1 and 2 is free: if heap 1 was swept and heap 2 remains, the
    // next is 1 again. `sweep` finds heaps by this id.
    const id = target.rubbishes.some((heap) => heap.id === 1) ? 2 : 1;
    target.rubbishes.push({ ...by, id, fixGold });
  } else {
    // Counted from when the raid happened, not from now. A fire set 10 minutes ago that burns for
    // 30 has 20 left.
    const endsAt = at + burnMinutes * minute;
    // The building stays unharmed and no notice goes out, but the gold taken above stays taken.
    if (endsAt <= now) return { ...hit, isOver: true };
    target.harm = { status: kind === "leak" ? leak : fire, by, fixGold, fixedAt: 0, endsAt };
  }
  // The notice describes the whole building, not just this raid. Rubbish thrown at a burning shop
  // is reported with the status, price and culprit of the fire; without a harm the status is 0 and
  // the culprit is this one.
  const { harm } = target;
  owner.push(
    "attack:success",
    {
      ...place,
      status: harm?.status ?? 0,
      fixGold: harm?.fixGold ?? 0,
      attackPlayer: harm?.by ?? by,
      rubbishes: "rubbishes" in target ? target.rubbishes : [],
      msgId,
    },
    by.uid,
  );
  return hit;
}

/**
 * A building under repair still counts, and so does each heap: two ads and one burning shop with
 * two heaps make 5.
 */
export const troublesOf = (island: Island) =>
  island.ads.length +
  buildingsOf(island).filter(({ harm }) => harm).length +
  sumBy(island.shops, ({ rubbishes }) => rubbishes.length);

/** Whether a line of news tells of a fire that still burns. */
export const isBurning = ({ islands }: Town, { uid, params }: NewsEntry) =>
  islands.some((island) =>
    island.shops.some(
      ({ id, harm }) =>
        harm && !harm.fixedAt && harm.by.uid === uid && params.some(({ val }) => val === shopPlan(island, id).name),
    ),
  );

function sweep(visit: Visit, shop: Shop, rubbishId: string | undefined) {
  const heap = shop.rubbishes.find(({ id }) => id === whole(rubbishId, 1, heaps));
  // A repeated request finds the heap gone and is charged nothing.
  if (!heap) return {};
  const paid = charge(visit, { gold: heap.fixGold });
  shop.rubbishes = shop.rubbishes.filter((one) => one !== heap);
  return paid;
}

/**
 * Starts the repair but leaves the harm in place. A `fixedAt` of 0 means not begun; any other
 * value makes a second request free and keeps the finishing time.
 */
function beginRepair(visit: Visit, harm: Harm | null) {
  if (!harm || harm.fixedAt) return {};
  const paid = charge(visit, { gold: harm.fixGold });
  // A repair never outlasts the harm itself: if it takes 10 minutes and the fire ends in 4, it is
  // done in 4. A harm without an end gets the full repair time.
  harm.fixedAt = Math.min(visit.now + repairMinutes * minute, harm.endsAt ?? Number.POSITIVE_INFINITY);
  return paid;
}

export const buildings = (visit: Visit, island: Island) => ({
  islandBuilds: shopRecords(visit, island),
  publics: facilityRecords(island, visit.now),
});

/** Repairs and clean-ups. What is already in order costs nothing. */
export const repairs = {
  "/island/fix-island": (visit, { islandId, attackType, attackBuildId, rubbishId }) => {
    const island = islandNamed(visit, islandId);
    const paid =
      whole(attackType, fire, rubbish) === rubbish
        ? sweep(visit, byId(island.shops, attackBuildId), rubbishId)
        : beginRepair(visit, byId(buildingsOf(island), attackBuildId).harm);
    return { ...paid, ...buildings(visit, island) };
  },

  "/island/fix-island-speed-up": (visit, { islandId, buildId }) => {
    const island = islandNamed(visit, islandId);
    const building = byId(buildingsOf(island), buildId);
    const { harm } = building;
    // Only a repair that has begun can be hurried, since before that `fixedAt` is 0 and its gold
    // is still unpaid.
    if (harm && !harm.fixedAt) throw new Refusal("tips11");
    const seconds = harm ? (harm.fixedAt - visit.now) / 1000 : 0;
    // Started units are charged in full: 90 seconds left at 60 per diamond cost 2. Without a harm
    // the price is 0.
    const paid = charge(visit, { diamond: Math.ceil(seconds / constConfig.fixSpeedUpPerSecond) });
    building.harm = null;
    return { ...paid, ...buildings(visit, island) };
  },

  "/island/clean-ad": (visit, { id, islandId }) => {
    const island = islandShown(visit, islandId);
    const ad = island.ads.find((one) => one.id === whole(id));
    // Someone whose ad is already gone still gets the current list, so the client can catch up.
    if (!ad) return { beAd: island.ads };
    const paid = charge(visit, { gold: ad.fixGold });
    island.ads = island.ads.filter((one) => one !== ad);
    return { ...paid, beAd: island.ads };
  },
} satisfies Handlers;
