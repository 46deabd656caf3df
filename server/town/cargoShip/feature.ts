/*
 * Sells wood and shop goods from a ship that comes and goes by a timetable. No timer moves it:
 * `shipOf` works out from `arrivesAt` and the present time where it should be, and calls `load`
 * when a new stay has begun. Code that needs the current hold must therefore go through `shipOf`
 * first. A purchase is delivered to the island stored with the ship, and may send it off early.
 */
import type { Cargo, CargoShip } from "#core/data/wire.ts";
import { CargoStatus, ShipStatus } from "#town/rules/statuses.ts";
import { everyDay, roundAt } from "../../core/calendar.ts";
import { minute, secondsTo } from "../../core/clock.ts";
import type { Feature } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { leftToday, useToday } from "../../core/today.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant, prestigeOf } from "../../core/wallet.ts";
import { boostsOf, goodsIcon } from "../boosts.ts";
import { rollWorth } from "../income.ts";
import { newShop } from "../state.ts";
import { neat } from "../tables/shops.ts";
import { baseOf, openIn, planOf, shopPlan } from "../values.ts";
import { islandShown, workingIsland } from "../visit.ts";
import { crates, dailyPurchases, slotPrestige, timber, voyage } from "./tables.ts";

interface Ware {
  /** Its slot, from 1. */
  id: number;
  /** The shop that it is for; 0 for wood. */
  shop: number;
  cnt: number;
  /**
   * In gold, and fixed on loading, so income that grows during the stay does not change it.
   */
  price: number;
  isSold: boolean;
}

interface Ship {
  /** When the current stay began, or the next begins; 0 before the first. */
  arrivesAt: number;
  /** The island that the goods are for. */
  islandId: number;
  /** Empty while the ship is at sea. */
  hold: Ware[];
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    cargoShip: Ship;
  }
}

/**
 * A stay of 30 minutes and 60 at sea make a cycle of 90.
 */
const stay = voyage.dockedMinutes * minute;
const cycle = stay + voyage.awayMinutes * minute;
/**
 * Key of the day's purchases among the player's counters for today.
 */
const counter = "cargoShip";

/** Wood, and goods for some of the open shops and the next one. */
function load({ player: { town, cargoShip: ship }, random }: Visit) {
  const island = workingIsland(town);
  const roll = rollWorth(town);
  const slots = slotPrestige.length - 1;
  const open = openIn(island).length;
  // Draws three plans, one for each slot except the wood's. With five open shops it picks from the
  // first six plans; with one, it takes the first three, so goods can be aboard for a shop that is
  // not open.
  const plans = random.shuffle(planOf(island).shops.slice(0, Math.max(slots, open + 1))).slice(0, slots);
  const goods = plans
    .sort((one, other) => one.id - other.id)
    .map((plan) => {
      // Plan ids start at 1 and follow the order of building. A shop that does not stand yet is
      // priced as if it were new.
      const income = baseOf(plan, island.shops[plan.id - 1] ?? newShop(plan.id));
      return { shop: plan.id, cnt: crates.count, price: neat(income * crates.priceMinutes) };
    });
  // Wood comes first and so gets id 1, the slot that needs no prestige. It brings the wood of 8
  // average rolls for the gold of 6.
  const wood = { shop: 0, cnt: roll.wood * timber.woodRolls, price: neat(roll.gold * timber.goldRolls) };
  ship.islandId = island.id;
  ship.hold = [wood, ...goods].map((ware, index) => ({ ...ware, id: index + 1, isSold: false }));
}

/** The ship, brought up to date: stays that the player has missed are skipped. */
function shipOf(visit: Visit): Ship {
  const { player, now } = visit;
  const ship = player.cargoShip;
  if (!hasUnlocked(player, "cargoShip")) return ship;
  // Zero means that the ship has never come, so its first stay begins at the first look after
  // unlocking.
  ship.arrivesAt ||= now;
  const overdue = now - ship.arrivesAt - stay;
  if (overdue >= 0) {
    // Adds whole cycles, which keeps the rhythm through an absence. At 260 minutes after an
    // arrival, `overdue` is 230; two full cycles fit, plus one gives 270, and the ship is due in
    // 10 minutes.
    ship.arrivesAt += (Math.floor(overdue / cycle) + 1) * cycle;
    ship.hold = [];
  }
  // The empty hold is the condition that stops a second look in the same stay from drawing new
  // wares.
  if (now >= ship.arrivesAt && !ship.hold.length) load(visit);
  return ship;
}

/**
 * The island that the goods were loaded for, which may differ from the one named in a request.
 */
const islandOf = ({ player }: Visit) => player.town.islands[player.cargoShip.islandId - 1]!;

/**
 * The order decides which reason is shown: sold wares stay sold, and missing prestige outranks a
 * missing shop. Wood has shop 0 and skips the last test.
 */
function statusOf(visit: Visit, { id, shop, isSold }: Ware): CargoStatus {
  if (isSold) return CargoStatus.bought;
  if (prestigeOf(visit) < slotPrestige[id - 1]!) return CargoStatus.needsPrestige;
  return shop && !islandOf(visit).shops[shop - 1]?.isOpen ? CargoStatus.needsShop : CargoStatus.onSale;
}

function wareRecord(visit: Visit, ware: Ware): Cargo {
  const { id, shop, cnt, price } = ware;
  const island = islandOf(visit);
  return {
    id,
    name: shop ? shopPlan(island, shop).name : "",
    rewardType: shop ? `goods${island.id}_${shop}` : "wood",
    cnt,
    minutes: shop ? cnt * crates.minutesEach : 0,
    status: statusOf(visit, ware),
    costType: "tGold",
    costNum: price,
    icon: shop ? goodsIcon(shop) : timber.icon,
    unlockNeed: slotPrestige[id - 1]!,
  };
}

export function shipRecord(visit: Visit): CargoShip {
  const { arrivesAt, islandId, hold } = shipOf(visit);
  const isDocked = hold.length > 0;
  return {
    status: isDocked ? ShipStatus.docked : ShipStatus.away,
    islandId,
    showRemain: isDocked ? 0 : secondsTo(arrivesAt, visit.now),
    hideRemain: isDocked ? secondsTo(arrivesAt + stay, visit.now) : 0,
    cnt: dailyPurchases - leftToday(visit, counter, dailyPurchases),
    limit: dailyPurchases,
    list: hold.map((ware) => wareRecord(visit, ware)),
  };
}

function deliver(visit: Visit, { shop: id, cnt }: Ware) {
  if (!id) return grant(visit, { wood: cnt });
  const shop = islandOf(visit).shops[id - 1]!;
  // Goods add up. If the shop is supplied until 12:20 and six more crates of five minutes arrive
  // at 12:00, they last until 12:50; without the maximum, an end long past would swallow the new
  // time.
  shop.goodsUntil = Math.max(shop.goodsUntil ?? 0, visit.now) + cnt * crates.minutesEach * minute;
  return {};
}

/** The ship leaves early when it is sold out, or when the day's purchases are used up. */
function leaveIfDone(visit: Visit, ship: Ship) {
  const isDayOver = !leftToday(visit, counter, dailyPurchases);
  if (!isDayOver && ship.hold.some(({ isSold }) => !isSold)) return;
  ship.hold = [];
  // Either way the arrival lies ahead, so `shipOf` does not reload at once. A ship that sells out
  // early starts a new timetable, counted from now; after the last purchase even unsold wares are
  // gone.
  ship.arrivesAt = isDayOver ? roundAt(everyDay, visit.now).ends : visit.now + voyage.awayMinutes * minute;
}

/** The ship that sells wood, and goods that double a shop's income. */
export const cargoShip = {
  player: { cargoShip: (): Ship => ({ arrivesAt: 0, islandId: 1, hold: [] }) },

  handlers: {
    "/cargo-ship/show": (visit) => ({ cargoShip: shipRecord(visit) }),

    "/cargo-ship/got": (visit, { id, islandId }) => {
      const island = islandShown(visit, islandId);
      const ship = shipOf(visit);
      if (!ship.hold.length) throw new Refusal("tips9");
      const ware = byId(ship.hold, id);
      if (statusOf(visit, ware) !== CargoStatus.onSale) throw new Refusal(ware.isSold ? "ui_ship7" : "tips16");
      // Counted before `leaveIfDone`, which reads the counter to see whether this was the day's
      // last purchase. `isSold` must be set before it too, or a sold-out ship would stay.
      useToday(visit, counter, dailyPurchases);
      const totals = { ...charge(visit, { gold: ware.price }), ...deliver(visit, ware) };
      ware.isSold = true;
      leaveIfDone(visit, ship);
      // Built last, so that the boosts show the new goods and the ship's record a possible
      // departure.
      return { ...totals, ...boostsOf(visit, island), cargoShip: shipRecord(visit) };
    },
  },
} satisfies Feature;
