/*
 * Shows islands, moves the player between them and unlocks the next one. `islandRecord` gathers
 * the parts of an island's reply from their own modules, for real islands as well as for a
 * finished preview that is not stored. Islands are unlocked strictly in order, so the length of
 * `town.islands` tells which are open, and island `id` sits at index `id - 1`.
 */
import type { IslandBlock } from "#core/data/wire.ts";
import { videoNew } from "../board/free/feature.ts";
import type { Handlers } from "../core/feature.ts";
import { harmsWhileAway } from "../core/news.ts";
import { sumBy } from "../core/numbers.ts";
import { whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import type { TextKey } from "../core/texts.ts";
import type { Visit } from "../core/visit.ts";
import { totalScore } from "../pets/attributes.ts";
import { lifeCardFactor } from "../shop/privileges/perks.ts";
import { buffRecords, goodsRecord } from "./boosts.ts";
import { shipRecord } from "./cargoShip/feature.ts";
import { facilityRecords, publicRewards } from "./facilities.ts";
import { visitorInfo } from "./harbour.ts";
import { finishedIsland, prestigeOf } from "./heyday.ts";
import { longestAwaySeconds } from "./income.ts";
import { questRecord } from "./lostItem/feature.ts";
import { moodRecord } from "./satisfaction/feature.ts";
import { petScoreNeeded, sitesRecord, statusOf } from "./sites.ts";
import { type Island, newIsland, type Town } from "./state.ts";
import { awayExtra } from "./tables/income.ts";
import { islandPlans } from "./tables/shops.ts";
import { enterTown, islandNamed } from "./visit.ts";

/** What burning shops have missed counts as lost to attacks. */
function offlineInfo(visit: Visit) {
  const { town } = visit.player;
  // Without a recorded absence, the paid seconds stand in for it.
  const { gold, seconds, absence = seconds, burnt = {} } = town.away;
  const { attack, ...harms } = harmsWhileAway(visit);
  // Each shop is rounded down before adding up, so the loss counted under `attack` equals the sum
  // of the rows listed: 10.7 and 5.6 count as 15, not 16.
  const closed = Object.entries(burnt).map(([name, missed]) => ({ name: name as TextKey, gold: Math.floor(missed) }));
  return {
    ...harms,
    attack: attack + sumBy(closed, ({ gold }) => gold),
    burnt: closed,
    gold: Math.floor(gold),
    extraGold: Math.floor(gold * awayExtra) * lifeCardFactor(visit.player),
    time: seconds ? Math.floor(absence) : 0,
    maxTime: longestAwaySeconds(town),
  };
}

/**
 * Sites, publics, visitors, buffs and mood belong to the given island; offline income, cargo ship
 * and lost item come from the visit and are the same for any island.
 */
export function islandRecord(visit: Visit, island: Island): IslandBlock {
  const { now } = visit;
  return {
    ...sitesRecord(visit, island),
    publics: facilityRecords(island, now),
    publicRewards: publicRewards(island, now),
    visitorInfo: visitorInfo(visit, island),
    offlineInfo: offlineInfo(visit),
    islandBuffs: buffRecords(island, now),
    beAd: island.ads,
    ...moodRecord(visit, island),
    cargoShip: shipRecord(visit),
    lostItem: questRecord(visit),
    unlockIslandPrestige: 0,
  };
}

/** 0 locked, 1 can be unlocked, 2 open. */
export function mapStatus(visit: Visit, id: number): number {
  const { town } = visit.player;
  // Covers every unlocked island, since their ids run from 1 without gaps.
  if (id <= town.islands.length) return 2;
  return isNext(town, id) && hasPetScore(visit) ? 1 : 0;
}

/**
 * Goes by the last unlocked island, so the score needed rises or falls with how far the town has
 * come, not with the island asked about. The town must have at least one island.
 */
const hasPetScore = ({ player: { pets, town } }: Visit) => totalScore(pets) >= petScoreNeeded(town.islands.at(-1)!);

/** Whether this island follows the last unlocked one, and all shops there are open. */
const isNext = (town: Town, id: number) =>
  id === town.islands.length + 1 && id <= islandPlans.length && statusOf(town, town.islands.at(-1)!) === 3;

/** Unlocking islands and travelling between them. */
export const islands = {
  "/island/show": (visit, { islandId }) => {
    const island = islandNamed(visit, islandId);
    const { town } = visit.player;
    // Showing an island also makes it the current one, which later replies such as the one for
    // unlocking go by.
    town.islandId = island.id;
    return {
      ...islandRecord(visit, island),
      unlockIsland: town.islands.length,
      goods: goodsRecord(visit, island),
    };
  },

  "/island/show-tmp": (visit, { islandId }) =>
    islandRecord(visit, finishedIsland(whole(islandId, 1, islandPlans.length))),

  "/island/show-map": (visit) => {
    const town = enterTown(visit);
    const list = islandPlans.map(({ id, name }) => {
      // Undefined while the island is locked; its prestige then shows as 0 beside the most it
      // could bring.
      const island = town.islands[id - 1];
      return {
        name,
        status: mapStatus(visit, id),
        prestige: island ? prestigeOf(island) : 0,
        maxPrestige: prestigeOf(finishedIsland(id)),
      };
    });
    return { list };
  },

  "/island/unlock-island": (visit, { islandId }) => {
    const town = enterTown(visit);
    const id = whole(islandId, 1, islandPlans.length);
    // An island already open is neither refused nor added twice; the reply just gives the present
    // figures.
    if (id > town.islands.length) {
      // These are the same two conditions as in `mapStatus`, checked apart so that each has its
      // own message. This one also keeps ids and list positions in step, because nothing but the
      // next island gets through to the push.
      if (!isNext(town, id)) throw new Refusal("tips1");
      if (!hasPetScore(visit)) throw new Refusal("ui_pets528");
      town.islands.push(newIsland(id, visit.now));
      visit.did("unlockIsland");
    }
    // Unlocking does not move the player, so the status is that of the island they are still on.
    return {
      unlockIsland: town.islands.length,
      status: statusOf(town, town.islands[town.islandId - 1]!),
      videoNew: videoNew(visit),
    };
  },
} satisfies Handlers;
