/*
 * Measures how content an island's visitors are and leads special visitors through their stages.
 * Satisfaction is the share of visitors served plus the island's goodwill, which quests and
 * special visitors change through addGoodwill. The duty moves each island's guest from announced
 * to onTheWay to arrived, then announces the next one whom the satisfaction attracts. Shopping
 * raises goodwill, so one visit can help to attract a more demanding guest.
 */
import type { IslandBlock } from "#core/data/wire.ts";
import { GuestStatus } from "#town/rules/statuses.ts";
import { minute, secondsTo } from "../../core/clock.ts";
import type { Feature } from "../../core/feature.ts";
import { clamp } from "../../core/numbers.ts";
import { hasUnlocked } from "../../core/unlocks.ts";
import type { Visit } from "../../core/visit.ts";
import { servedShare } from "../harbour.ts";
import { shopSpeed } from "../income.ts";
import type { Guest, Island } from "../state.ts";
import { servedPerMinute, serviceOf, shopPlan } from "../values.ts";
import { currentIsland, enterTown, islandNamed } from "../visit.ts";
import { goodwillLimit, specialVisitors, visitMinutes } from "./tables.ts";

/** In percent, with what is missing; both are 0 while no shop is open. */
function satisfactionOf(island: Island): [content: number, missing: number] {
  const served = servedShare(island);
  if (served === null) return [0, 0];
  // Served 85 with goodwill 20 gives 105, cut to 100. Rounding comes before the subtraction, so
  // both numbers are whole and add up to 100.
  const content = Math.round(clamp(served + (island.goodwill ?? 0), 0, 100));
  return [content, 100 - content];
}

export function addGoodwill(island: Island, amount: number) {
  // What exceeds the limit is lost: at 19, a gain of 3 gives 20, and a later loss of 2 gives 18.
  island.goodwill = clamp((island.goodwill ?? 0) + amount, -goodwillLimit, goodwillLimit);
}

/**
 * The happy field is the player's prestige, not the island's goodwill. The guest's id is sent only
 * once the announcement is over, and the remaining time only during it.
 */
export function moodRecord(
  { player, now }: Visit,
  island: Island,
): Pick<IslandBlock, "satisfaction" | "happy" | "specialVisitor"> {
  const { guest } = island;
  return {
    satisfaction: satisfactionOf(island),
    happy: player.bag.prestige ?? 0,
    specialVisitor: {
      status: guest?.status ?? GuestStatus.none,
      remain: guest?.status === GuestStatus.announced ? secondsTo(guest.until, now) : 0,
      arriveId: guest && guest.status !== GuestStatus.announced ? guest.id : 0,
      list: specialVisitors.map(({ about, ...visitor }) => ({ ...visitor, des: `${about}/ui_satisfy_effect` })),
    },
  };
}

const stage = (id: number, name: keyof typeof visitMinutes, now: number): Guest => ({
  id,
  status: GuestStatus[name],
  until: now + visitMinutes[name] * minute,
});

/** Announces the next special visitor; those whom the satisfaction attracts take turns. */
function announce(island: Island, now: number): Guest | undefined {
  const [content] = satisfactionOf(island);
  const willing = specialVisitors.filter(({ need }) => content >= need);
  // At 55 percent guests 1 and 2 are willing: after 1 comes 2, and after 2 no higher id is left,
  // so it starts again at 1. Below 30 percent nobody comes.
  const next = willing.find(({ id }) => id > (island.guest?.id ?? 0)) ?? willing[0];
  return next && stage(next.id, "announced", now);
}

/** A special visitor buys once in every working shop, for as much as `bet` others. */
function goShopping(island: Island, id: number, now: number) {
  // The lookup needs the table's ids to run from 1 without gaps, in order.
  const { bet, addHappy } = specialVisitors[id - 1]!;
  for (const shop of island.shops.filter(({ harm }) => !harm)) {
    const served = servedPerMinute(serviceOf(shopPlan(island, shop.id), shop));
    // Income per minute divided by customers per minute is what one customer spends: 600 / 30 =
    // 20, and with a bet of 20 the till gains 400.
    shop.till += (shopSpeed(island, shop, now) / served) * bet;
  }
  addGoodwill(island, addHappy);
}

/** Moves the visit on by one stage at most, so that the player sees each of them. */
function moveGuest(visit: Visit, island: Island) {
  const { now } = visit;
  const { guest } = island;
  if (guest && now < guest.until) return;
  // Each stage is timed from now and not from the end of the last one, so a late run delays the
  // visit but skips nothing.
  if (guest?.status === GuestStatus.announced) island.guest = stage(guest.id, "onTheWay", now);
  else if (guest?.status === GuestStatus.onTheWay) {
    // Paying at the change from onTheWay to arrived makes the guest shop once per visit.
    goShopping(island, guest.id, now);
    island.guest = stage(guest.id, "arrived", now);
  } else island.guest = announce(island, now);
  // Each stage is a new object, so comparing identities shows whether the guest moved. Guests on
  // other islands move without a message.
  if (island.guest !== guest && island.id === visit.player.town.islandId) visit.push("specialVisitor", "");
}

function moveGuests(visit: Visit) {
  if (!hasUnlocked(visit.player, "satisfaction")) return;
  for (const island of enterTown(visit).islands) moveGuest(visit, island);
}

/** How content an island's visitors are, and the special visitors who come for it. */
export const satisfaction = {
  veteran: ({ player, now }) => {
    const island = currentIsland(player.town);
    // Replaces any guest the island has, without waiting for the stage to end.
    island.guest = announce(island, now);
  },

  duties: { specialVisitor: { minutes: 0.5, run: moveGuests } },

  handlers: {
    "/island-visitor/got-reward": (visit, { islandId }) => moodRecord(visit, islandNamed(visit, islandId)),
  },
} satisfies Feature;
