/*
 * Runs an island's harbour: its two upgrade tracks, the arrival of ships and the visitor record
 * sent to the client. `dispatch` sets how often ships come and `berths` how many visitors each
 * brings; together they give the flow, which is compared with what the open shops can serve. Each
 * handler answers with `visitorInfo`, read after its changes.
 */
import type { IslandBlock } from "#core/data/wire.ts";
import type { VisitorEntry } from "#town/wire.ts";
import { secondsTo } from "../core/clock.ts";
import type { Handlers } from "../core/feature.ts";
import { sumBy } from "../core/numbers.ts";
import { Refusal } from "../core/refusal.ts";
import { flagOf } from "../core/replies.ts";
import type { Visit } from "../core/visit.ts";
import { charge, grant } from "../core/wallet.ts";
import { grow } from "./growth.ts";
import { gainOf } from "./income.ts";
import type { Island } from "./state.ts";
import { isNight } from "./sun.ts";
import { harbour as table } from "./tables/services.ts";
import { capacity, neat, renovations, serviceSeconds } from "./tables/shops.ts";
import { levelsLeft } from "./upgrades.ts";
import { openIn, servedPerMinute, serviceOf, shopPlan, stageAt } from "./values.ts";
import { islandNamed } from "./visit.ts";

const maxLevel = table.stages.at(-1)!;

/**
 * The visitors per minute of a shop with every renovation and full capacity, the yardstick for
 * `servedShare`.
 */
const finishedRoom = servedPerMinute({
  seconds: serviceSeconds + sumBy(renovations, ({ seconds }) => seconds),
  places: capacity.places(capacity.max),
});

/** Visitors who already walk about when the island is shown. */
const idle = 6;

const plain = 1;
/**
 * Each visitor is a list holding one pair: `entries(2, 1)` gives [[[0, 1]], [[1, 1]]].
 */
const entries = (count: number, type: number): VisitorEntry[] => Array.from({ length: count }, (_, id) => [[id, type]]);

/**
 * Levels count from 1, so the first upgrade has a growth factor of 1.
 */
const costOf = (island: Island, level: number) =>
  level === maxLevel ? 0 : neat(shopPlan(island, 1).worth * table.cost * table.growth ** (level - 1));

/**
 * Counts the stage ends reached, leaving out the last so that the final level stays in the final
 * stage. With ends 10, 20 and 30, level 9 gives 0, level 10 gives 1 and level 30 gives 2.
 */
const stageOf = (level: number) =>
  stageAt(table.stages, table.stages.filter((end) => end <= level && end < maxLevel).length);

/**
 * Ships per minute times visitors per ship: one every 20 seconds with 5 aboard makes 15.
 */
const flowOf = ({ dispatch, berths }: Island) => Math.floor((60 / table.every(dispatch)) * table.brings(berths));

/** How many visitors each open shop can serve in a minute. */
function roomsOf(island: Island): number[] {
  return openIn(island).map((shop) => Math.floor(servedPerMinute(serviceOf(shopPlan(island, shop.id), shop))));
}

/**
 * The share of their visitors whom the open shops can serve, in percent; null while none is open. A harbour at its last
 * level asks of them as much as finished shops can do.
 */
export function servedShare(island: Island): number | null {
  // With both tracks at the last level this equals `finishedRoom`; at half the levels it is half.
  const asked = (finishedRoom * (island.dispatch + island.berths)) / (2 * maxLevel);
  const rooms = roomsOf(island);
  // Each shop counts for at most 1, so a fast one cannot make up for a slow one. If 10 are asked,
  // rooms of 5 and 20 give 75 percent.
  return rooms.length ? (100 * sumBy(rooms, (room) => Math.min(1, room / asked))) / rooms.length : null;
}

/**
 * Uses the present level, so an upgrade also changes the wait already under way.
 */
const shipDue = ({ shipAt, dispatch }: Island) => shipAt + table.every(dispatch) * 1000;

/** `arriving` says how many the ship brings right now. */
export function visitorInfo(visit: Visit, island: Island, arriving = 0, type = plain): IslandBlock["visitorInfo"] {
  const { player, now } = visit;
  // The paired arrays of the reply keep this order, dispatch before berths.
  const levels = [island.dispatch, island.berths];
  // At the last level the island is compared with itself, so the gain shown is 0.
  const nextLevel = (level: number) => Math.min(level + 1, maxLevel);
  const bonus = (level: number) => (Math.min(level, maxLevel) * table.bonus) / 100;
  // True as soon as one open shop could serve more than the ships bring. The tip then also needs
  // enough gold for the next dispatch level.
  const isQuiet = roomsOf(island).some((room) => room > flowOf(island));
  const cost = costOf(island, island.dispatch);
  return {
    lvl: island.dispatch,
    lvls: levels,
    costNum: levels.map((level) => costOf(island, level)),
    costType: ["gold", "gold"],
    addPrestige: [table.prestige, table.prestige],
    addSpeeds: [
      gainOf(island, { dispatch: nextLevel(island.dispatch) }, now),
      gainOf(island, { berths: nextLevel(island.berths) }, now),
    ],
    vals: levels.map(bonus),
    nextVals: [...levels.map((level) => bonus(level + 1)), table.needs(island.berths + 1)],
    stages: levels.map(stageOf),
    flow: Math.floor(flowOf(island) * (isNight(visit) ? table.atNight : 1)),
    remainTime: secondsTo(shipDue(island), now),
    buff: "",
    buffRemain: 0,
    listNew: entries(arriving, type),
    listOld: entries(idle, plain),
    hasTip: flagOf(isQuiet && cost > 0 && cost <= (player.bag.gold ?? 0)),
  };
}

/** Ships and their visitors. */
export const harbour = {
  "/island-visitor/show": (visit, { islandId }) => ({ visitorInfo: visitorInfo(visit, islandNamed(visit, islandId)) }),

  "/island-visitor/upgrade": (visit, { islandId, type, fromLvl }) => {
    if (type !== "stream" && type !== "capacity") throw new Refusal("tips16");
    const island = islandNamed(visit, islandId);
    const track = type === "stream" ? "dispatch" : "berths";
    return grow(visit, () => {
      if (levelsLeft(island[track], fromLvl, 1)) {
        const level = island[track];
        if (level === maxLevel) throw new Refusal("ui_build20");
        const need = table.needs(level + 1);
        // Berths may not run ahead of dispatch, while dispatch has no such condition.
        if (track === "berths" && island.dispatch < need) throw new Refusal("ui_build60", { 1: need });
        charge(visit, { gold: costOf(island, level) });
        island[track]++;
        grant(visit, { prestige: table.prestige });
        visit.did("upgradeHarbour");
      }
      return { visitorInfo: visitorInfo(visit, island) };
    });
  },

  "/island-visitor/add": (visit, { islandId }) => {
    const island = islandNamed(visit, islandId);
    const isDue = shipDue(island) <= visit.now;
    // Counts from now, not from when the ship was due, so missed ships are not made up: after 70
    // seconds at one per 20, a single ship arrives.
    if (isDue) island.shipAt = visit.now;
    return { visitorInfo: visitorInfo(visit, island, isDue ? table.brings(island.berths) : 0) };
  },
} satisfies Handlers;
