/*
 * Moves gold from the shops' tills and from the offline income into the player's bag. Each route
 * takes the gold out of the state and hands the amount to `pay`, which grants it and puts the
 * bag's new total into the reply. Tills are emptied by `empty`: a single claim calls it for one
 * shop, and the common claim reaches it through `collect` for the open shops of each unlocked
 * island. The common claim has a cool-down that runs from `collectedAt`.
 */
import type { Ledger } from "#town/wire.ts";
import { isOver, minute, secondsTo } from "../core/clock.ts";
import { earn } from "../core/earn.ts";
import type { Handlers } from "../core/feature.ts";
import { sumBy } from "../core/numbers.ts";
import { byId } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";
import { grant } from "../core/wallet.ts";
import { shopSpeed } from "./income.ts";
import { shopRecord, shopRecords } from "./shopRecord.ts";
import type { Island, Shop, Town } from "./state.ts";
import { awayExtra, collectMinutes } from "./tables/income.ts";
import { planOf, shopPlan } from "./values.ts";
import { enterTown, islandNamed, islandShown } from "./visit.ts";

/** An empty till grants nothing, but the reply still carries the player's total. */
const pay = (visit: Visit, gold: number) => ({
  ...grant(visit, gold ? { gold } : {}),
  gold: visit.player.bag.gold ?? 0,
});

/** Takes the whole coins out of a till. */
function empty(shop: Shop): number {
  // A till of 12.7 gives 12 and keeps 0.7, so that fractions still add up to a coin later.
  const gold = Math.floor(shop.till);
  shop.till -= gold;
  return gold;
}

function collect(island: Island, now: number): Ledger {
  const builds = island.shops
    .filter(({ isOpen }) => isOpen)
    .map((shop) => {
      // Building the ledger is what empties the till, so `collect` must run once per island and
      // claim.
      const gold = empty(shop);
      // `second` is how long the shop took to earn this: 50 gold at a speed of 100 a minute gives
      // 30.
      return {
        id: shop.id,
        name: shopPlan(island, shop.id).name,
        gold,
        second: Math.round((gold / shopSpeed(island, shop, now)) * 60),
        goto: `upgrade${island.id}_${shop.id}`,
      };
    });
  return { island: island.id, islandName: planOf(island).name, gold: goldOf(builds), builds };
}

const goldOf = (entries: { gold: number }[]) => sumBy(entries, ({ gold }) => gold);

/** Seconds until all tills can be emptied at once again. */
export const collectCool = ({ collectedAt }: Town, now: number) =>
  secondsTo(collectedAt + collectMinutes * minute, now);

/** What lies in all tills. */
export const storedGold = ({ islands }: Town) =>
  sumBy(islands, ({ shops }) => sumBy(shops, ({ till }) => Math.floor(till)));

/** Collecting the town's income. */
export const takings = {
  "/island/got-build-gold": (visit, { islandId, buildId }) => {
    const island = islandNamed(visit, islandId);
    const shop = byId(island.shops, buildId);
    const taken = pay(visit, empty(shop));
    return { ...taken, build: shopRecord(visit, island, shop) };
  },

  "/island/got-all-build-gold": (visit, { islandId }) => {
    const { now } = visit;
    const town = enterTown(visit);
    if (!isOver(collectCool(town, now))) throw new Refusal("tips47");
    // Set before the reply is built, so that `gotAllBuildCool` starts at the full 600 seconds.
    town.collectedAt = now;
    const goldMap = town.islands.map((island) => collect(island, now));
    const taken = pay(visit, goldOf(goldMap));
    const island = islandShown(visit, islandId);
    return {
      ...taken,
      islandBuilds: shopRecords(visit, island),
      goldMap,
      gotAllBuildCool: collectCool(town, now),
    };
  },

  "/player/got-offline-reward": (visit, { rewardType }) => {
    const { away } = enterTown(visit);
    // Returns before `earn`, so that a repeated claim does not use up another video card.
    if (away.gold < 1) return pay(visit, 0);
    const { by, paid, factor } = earn(visit, rewardType, { free: true, share: "offlineViewShare" });
    // With 90.7 gold and a factor of 1, an advert adds 90 to the 90 that are paid anyway.
    const extra = by === "free" ? 0 : Math.floor(away.gold * awayExtra) * factor;
    const gold = Math.floor(away.gold) + extra;
    Object.assign(away, { gold: 0, seconds: 0 });
    return { ...paid, ...pay(visit, gold) };
  },
} satisfies Handlers;
