/*
 * Sells two gifts and pays them out day by day, with all progress kept in the player's newGift and
 * sevenGift parts. A purchase goes through deliver, which sets paidAt or isPaid; the claim
 * handlers then derive the due days from the stored dates, add them to got and grant the rewards.
 * Replies are built from the same state, so a change has to be made before the records are read.
 * The form decides what follows: A starts comeOnGift on delivery, B starts the seven-day window
 * when the gift is first shown.
 */
import type { PaidBlock, Rewards } from "#core/data/wire.ts";
import type { SevenGift } from "#shop/gifts/wire.ts";
import { dayLength, dayOf, secondsTo } from "../../core/clock.ts";
import type { Feature } from "../../core/feature.ts";
import { whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { grant, sumRewards } from "../../core/wallet.ts";
import { openBoxes } from "../../pets/box/feature.ts";
import type { Product } from "../products.ts";
import { secondsLeft, startGift } from "./runs.ts";
import { comeOnGift } from "./series.ts";
import { newGift, sevenGift } from "./tables.ts";

/**
 * Adds both parts to the shared PlayerParts type by module augmentation; their starting values
 * stand in starterGifts.player.
 */
declare module "../../core/state.ts" {
  interface PlayerParts {
    /** `got` lists the claimed days, counted from 1. `form` overrides the form that the player's id gives. */
    newGift: { paidAt: number; got: number[]; form?: "A" | "B" };
    /**
     * A startsAt of 0 means that the window has not begun, which keeps the product off sale.
     */
    sevenGift: { startsAt: number; isPaid: boolean; got: number[] };
  }
}

/**
 * The box becomes a third entry here, while newGift.days keeps two. The claim handler relies on
 * that difference.
 */
const newGiftDays: Rewards[] = [...newGift.days, { [newGift.lastDayBox]: 1 }];

/**
 * Compares day numbers rather than elapsed hours, and a moment that lies ahead counts as 0 days.
 */
const daysSince = ({ now }: Visit, moment: number) => Math.max(0, dayOf(now) - dayOf(moment));

/** Form A leads on to the come-on gift, form B to the seven-day gift. */
const formOf = ({ player }: Visit) => player.newGift.form ?? (player.uid % 2 ? "A" : "B");

/**
 * A purchase on day 100 makes days 1 and 2 claimable on day 101. Missed days stay claimable, in
 * whatever order the player takes them.
 */
function canClaim(visit: Visit, day: number) {
  const { paidAt, got } = visit.player.newGift;
  return paidAt > 0 && !got.includes(day) && day <= daysSince(visit, paidAt) + 1;
}

/** Once bought, the seven-day gift stays until all of it is collected. */
function sevenSeconds({ player, now }: Visit) {
  const { startsAt, isPaid, got } = player.sevenGift;
  if (got.length >= sevenGift.days.length) return 0;
  // A paid gift shows at least one day's worth of seconds, so it outlives its sale window. Unpaid,
  // the second value is 0, which keeps the result from going negative.
  return Math.max(secondsTo(startsAt + sevenGift.saleDays * dayLength, now), isPaid ? dayLength / 1000 : 0);
}

/** The boat waits for the purchase: what it has passed can be collected. The days before the purchase count, too. */
function sevenDay(visit: Visit) {
  const { startsAt, isPaid } = visit.player.sevenGift;
  // First shown on day 100 and bought on day 103, it gives 4, so four days can be collected at
  // once. The cap stops the count at the last reward.
  return isPaid ? Math.min(sevenGift.days.length, daysSince(visit, startsAt) + 1) : 0;
}

function dueSevenDays(visit: Visit) {
  const { got } = visit.player.sevenGift;
  // Before the purchase sevenDay is 0, so this list is empty and nothing is due.
  const reached = Array.from({ length: sevenDay(visit) }, (_, index) => index + 1);
  return reached.filter((day) => !got.includes(day));
}

/**
 * Gives undefined when the window has closed unpaid or all days are collected. In the list, remain
 * is the number of days still to wait: with day at 3, the fifth entry has 2.
 */
function sevenRecord(visit: Visit): SevenGift | undefined {
  const remainSecond = sevenSeconds(visit);
  if (!remainSecond) return undefined;
  const { isPaid, got } = visit.player.sevenGift;
  const day = sevenDay(visit);
  return {
    orderId: sevenGift.orderId,
    price: sevenGift.price,
    remainSecond,
    day,
    hasBuy: flagOf(isPaid),
    dot: flagOf(dueSevenDays(visit).length),
    rewards: sevenGift.days.map((rewards, index) => ({
      id: index + 1,
      rewards,
      got: flagOf(got.includes(index + 1)),
      remain: Math.max(0, index + 1 - day),
    })),
  };
}

/**
 * Builds the part of the reply that login sends too. It changes nothing, so a login does not start
 * the seven-day window.
 */
function records(visit: Visit): Pick<PaidBlock, "newGift" | "payNewGiftDot" | "sevenGiftLogin"> {
  const { paidAt, got } = visit.player.newGift;
  const seven = sevenRecord(visit);
  const list: PaidBlock["newGift"]["list"] = newGiftDays.map((rewards, index) => ({
    rewards,
    canGot: flagOf(canClaim(visit, index + 1)),
    got: flagOf(got.includes(index + 1)),
  }));
  // The new-player gift's button is the only way to the seven-day gift, so it stays as long as that one.
  const isOver = got.length >= list.length && !seven;
  return {
    newGift: {
      id: newGift.id,
      price: newGift.price,
      isPay: flagOf(paidAt),
      finish: flagOf(isOver),
      isDayShow: 0,
      isOpenShow: 0,
      userType: formOf(visit),
      list,
    },
    payNewGiftDot: flagOf(seven?.dot || list.some(({ canGot }) => canGot)),
    sevenGiftLogin: { remainSecond: seven?.remainSecond ?? 0, dot: seven?.dot ?? 0 },
  };
}

const withSeven = (visit: Visit) => ({ ...records(visit), sevenGift: sevenRecord(visit) });

/**
 * Both refusals come before the first change. The days come from dueSevenDays, so each is a valid,
 * unclaimed number; they are recorded before withSeven reads the state for the reply.
 */
function collectSeven(visit: Visit, days: number[]) {
  if (!visit.player.sevenGift.isPaid) throw new Refusal("gift_buyFirst");
  if (!days.length) throw new Refusal("gift_notDue");
  visit.player.sevenGift.got.push(...days);
  return { ...grant(visit, sumRewards(days.map((day) => sevenGift.days[day - 1]!))), ...withSeven(visit) };
}

const products: Product[] = [
  {
    id: newGift.id,
    price: newGift.price,
    // placeOrder refuses a product that is owned. If an older order is delivered all the same,
    // deliverOrder adds diamonds, and the `||=` below keeps the first purchase date.
    isOwned: ({ player }) => player.newGift.paidAt > 0,
    deliver: (visit) => {
      visit.player.newGift.paidAt ||= visit.now;
      if (formOf(visit) === "A" && !secondsLeft(visit, "comeOnGift")) startGift(visit, "comeOnGift");
      return { ...records(visit), comeOnGift: comeOnGift(visit) };
    },
  },
  {
    id: sevenGift.orderId,
    price: sevenGift.price,
    isOwned: ({ player }) => player.sevenGift.isPaid,
    // This stays true after the purchase until all is collected, so a second order is refused as
    // sold out, not as ended.
    isOnSale: (visit) => sevenSeconds(visit) > 0,
    deliver: (visit) => {
      visit.player.sevenGift.isPaid = true;
      return withSeven(visit);
    },
  },
];

/** The new-player gift and the seven-day gift: each is bought once and then claimed day by day. */
export const starterGifts = {
  player: {
    newGift: () => ({ paidAt: 0, got: [] }),
    sevenGift: () => ({ startsAt: 0, isPaid: false, got: [] }),
  },
  products,

  // A gift that is still on sale would pop up at every start.
  settled: ({ player, now }) => {
    // Three days back with days 1 to 3 claimed: nothing is left to buy or collect.
    player.newGift = { paidAt: now - newGiftDays.length * dayLength, got: newGiftDays.map((_, index) => index + 1) };
  },

  veteran: ({ player, now }) => {
    // Bought a day ago with day 1 taken, so day 2 can be claimed at once.
    player.newGift = { paidAt: now - dayLength, got: [1] };
  },

  login: (visit) => ({ paid: records(visit) }),

  handlers: {
    "/new-gift/show": (visit) => {
      // Only the first showing sets the start; later ones must not prolong the sale.
      if (formOf(visit) === "B") visit.player.sevenGift.startsAt ||= visit.now;
      return records(visit);
    },
    "/new-gift/got-rewards": (visit, { id }) => {
      const day = whole(id, 1, newGiftDays.length);
      if (!canClaim(visit, day)) throw new Refusal("gift_notDue");
      visit.player.newGift.got.push(day);
      // Days 1 and 2 find their rewards here. Day 3 finds none, and the box is opened instead.
      const rewards = newGift.days[day - 1];
      return { ...(rewards ? grant(visit, rewards) : openBoxes(visit, newGift.lastDayBox)), ...withSeven(visit) };
    },
    "/paid/seven/show": (visit) => ({ sevenGift: sevenRecord(visit) }),
    "/paid/seven/got": (visit, { id }) => {
      const day = whole(id, 1, sevenGift.days.length);
      // A day that is not due becomes an empty list, which collectSeven refuses.
      return collectSeven(visit, dueSevenDays(visit).includes(day) ? [day] : []);
    },
    "/paid/seven/got-all": (visit) => collectSeven(visit, dueSevenDays(visit)),
  },
} satisfies Feature;
