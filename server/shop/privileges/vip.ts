/*
 * Sells the VIP cards, gives out their daily rewards and offers the week's trial. All of it turns
 * on `player.vipUntil`, which the `vipDay` reward extends and the life card sets to -1; prices,
 * dots, offers and claims are derived from it through `vipRemain`. Daily rewards come by hand
 * through a handler or by letter through the leftovers, and both use the same daily counter.
 * Watched videos lead up to the trial.
 */
import type { PaidBlock, Rewards } from "#core/data/wire.ts";
import type { VipReply } from "#shop/privileges/wire.ts";
import { avatarFrameDot } from "../../account/frames.ts";
import { everyDay } from "../../core/calendar.ts";
import { dayLength, dayOf, hour, secondsTo } from "../../core/clock.ts";
import type { Feature } from "../../core/feature.ts";
import { loginDots } from "../../core/join.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import { leftToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { enterTown } from "../../town/visit.ts";
import type { Product } from "../products.ts";
import { fundRecords } from "./funds.ts";
import { specialStaff } from "./staff.ts";
import { vip } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** When VIP ends; -1 is never. */
    vipUntil: number;
    /** `endsAt` is 0 until the week's trial has been offered. */
    vipTrial: { videos: number; endsAt: number; isFrameSeen: boolean };
  }
}

const { month, life, upgrade, week, dayRewards } = vip;

/**
 * Three cases in one number: -1 for life, 0 for no VIP, otherwise the seconds left. Callers must
 * test for -1 before treating it as a duration.
 */
export const vipRemain = ({ player: { vipUntil }, now }: Visit) => (vipUntil === -1 ? -1 : secondsTo(vipUntil, now));

/**
 * A day that has begun counts whole, so 86,401 seconds are 2 days. The life card's -1 becomes 0
 * here, which is why `canBuyMonth` tests for it separately.
 */
const daysLeft = (visit: Visit) => Math.ceil(Math.max(0, vipRemain(visit)) / 86_400);
/**
 * Exactly 60 days left still allows a purchase, which then brings the total to 90.
 */
const canBuyMonth = (visit: Visit) => vipRemain(visit) !== -1 && daysLeft(visit) <= vip.mostDaysAhead;
const isClaimed = (visit: Visit) => leftToday(visit, "vipRewards", 1) === 0;
const vipDot = (visit: Visit) => flagOf(vipRemain(visit) !== 0 && !isClaimed(visit));

function prices(visit: Visit): PaidBlock["vipLogin"] {
  // Only a card that runs out gets the upgrade's price of 98. Both 0 and -1 fall to the full life
  // card at 128.
  const lifeCard = vipRemain(visit) > 0 ? upgrade : life;
  return {
    monthOrderId: month.id,
    monthPrice: month.price,
    allLifeOrderId: lifeCard.id,
    lifePrice: lifeCard.price,
    lifeOriginalOrderId: life.id,
    lifeOriginalPrice: life.price,
    canBuyMonth: flagOf(canBuyMonth(visit)),
  };
}

const offerPanel = (visit: Visit): PaidBlock["vip"] => ({
  ...month.rewards,
  costNum: month.price,
  oldCostNum: month.oldPrice,
  remainDay: daysLeft(visit),
  showItems: vip.showItems,
});

function vipWeek(visit: Visit): PaidBlock["vipWeek"] {
  const remainSecond = secondsTo(visit.player.vipTrial.endsAt, visit.now);
  // A player with any VIP sees no trial, even while its hours are still running.
  if (!remainSecond || vipRemain(visit) !== 0) return null;
  return { orderId: week.id, monthPrice: week.price, remainSecond, dayRewards };
}

const vipReply = (visit: Visit): VipReply => ({
  vipRemain: vipRemain(visit),
  vipDot: vipDot(visit),
  vipLogin: prices(visit),
  vipWeek: vipWeek(visit),
  vip: {
    ...prices(visit),
    ...offerPanel(visit),
    dayRewards,
    offlineHour: vip.offlineHour,
    todayGot: flagOf(isClaimed(visit)),
    monthRewards: month.rewards,
    lifeRewards: life.rewards,
  },
});

/**
 * The grant is spread first because it may move the end of VIP, and the reply after it must show
 * the new state.
 */
const delivery = (visit: Visit, rewards: Rewards) => ({ ...grant(visit, rewards), ...vipReply(visit) });

/** A first card also unlocks an avatar frame. */
function deliverCard(visit: Visit, rewards: Rewards) {
  const reply = delivery(visit, rewards);
  visit.did("vip");
  if (avatarFrameDot(visit)) visit.push("avatarFrame:dot", "");
  return reply;
}

function deliverLifeCard(visit: Visit) {
  // Set before the reply is built, so that it already shows a life card; `life.rewards` holds no
  // `vipDay` that would do it.
  visit.player.vipUntil = -1;
  enterTown(visit).extraAwayMinutes = vip.offlineHour * 60;
  return deliverCard(visit, life.rewards);
}

const products: Product[] = [
  {
    id: month.id,
    price: month.price,
    isOnSale: canBuyMonth,
    // The card's 30 days travel as a reward, which the `vipDay` entry below turns into time.
    deliver: (visit) => deliverCard(visit, { ...month.rewards, vipDay: month.days }),
  },
  { id: life.id, price: life.price, isOnSale: (visit) => vipRemain(visit) !== -1, deliver: deliverLifeCard },
  { ...upgrade, isOnSale: (visit) => vipRemain(visit) > 0, deliver: deliverLifeCard },
  {
    id: week.id,
    price: week.price,
    limit: { count: 1 },
    isOnSale: (visit) => vipWeek(visit) !== null,
    deliver: (visit) => ({ ...deliverCard(visit, { vipDay: week.days }), loginDot: loginDots(visit) }),
  },
];

const wasThere = ({ player, now }: Visit) => dayOf(player.presence.seenAt) === dayOf(now);

/** The days of an absence count too, unless the card is for life: the others are sold with their total. */
function takeDay(visit: Visit): Rewards {
  // On a day when the player was seen, the reward is due if it was not claimed by hand. On a day
  // of absence it is due only for a card that runs out.
  const isDue = wasThere(visit) ? !isClaimed(visit) : visit.player.vipUntil !== -1;
  if (!isDue || vipRemain(visit) === 0) return {};
  // Marks the day as claimed, so that the other leftover or a claim by hand does not find it open
  // again.
  if (wasThere(visit)) useToday(visit, "vipRewards", 1);
  return dayRewards;
}

const dayLetter = { title: "mail_vipDays1", content: "mail_vipDays2" } as const;

/** The month card, the life card and the week's trial, with their daily rewards. */
export const vipCards = {
  player: { vipUntil: () => 0, vipTrial: () => ({ videos: 0, endsAt: 0, isFrameSeen: false }) },
  products,
  leftovers: [
    { until: everyDay, whileAway: true, take: takeDay, letter: dayLetter },
    // The card ends within a day, which is one more than it was sold for.
    {
      until: ({ player }) => player.vipUntil,
      // Leaves days of absence to the daily leftover above.
      take: (visit) => (wasThere(visit) ? takeDay(visit) : {}),
      letter: dayLetter,
    },
  ],

  login: (visit) => ({
    vipRemain: vipRemain(visit),
    paid: { vipDot: vipDot(visit), vipLogin: prices(visit), vip: offerPanel(visit), vipWeek: vipWeek(visit) },
  }),

  deed: (visit, deed, count) => {
    if (deed !== "video") return;
    const { vipTrial } = visit.player;
    // A set `endsAt` means that the trial was offered before, so it is not offered twice. Videos
    // watched as a VIP or while sales are closed are not counted.
    if (vipTrial.endsAt || vipRemain(visit) !== 0 || !visit.world.sales.isOpen) return;
    vipTrial.videos += count;
    // With 19 videos counted, one more makes 20 and opens the offer for 48 hours.
    if (vipTrial.videos < week.videos) return;
    vipTrial.endsAt = visit.now + week.hours * hour;
    visit.push("weekVip:show", "");
  },

  rewards: {
    vipDay: ({ player, now }, days) => {
      // Without the test for -1, a life card would become one that ends. Otherwise days are added
      // to the later of now and the present end: 10 days left and a month card make 40.
      if (player.vipUntil !== -1) player.vipUntil = Math.max(player.vipUntil, now) + days * dayLength;
    },
  },

  handlers: {
    "/player/sync-vip": (visit) => ({ vipRemain: vipRemain(visit), nowAvatarFrame: visit.player.account.frame }),
    "/pay-have-fun/show": (visit) => ({ ...vipReply(visit), ...fundRecords(visit), specialStaff: specialStaff(visit) }),
    "/pay/show-vip-week": (visit) => ({ vipWeek: vipWeek(visit) }),
    "/pay-vip/got-day-rewawrds": (visit) => {
      // Comes before the daily use is spent, so a player without VIP keeps it for a card bought
      // later the same day.
      if (vipRemain(visit) === 0) throw new Refusal("ui_shop124");
      useToday(visit, "vipRewards", 1);
      return delivery(visit, dayRewards);
    },
  },
} satisfies Feature;
