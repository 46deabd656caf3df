/*
 * Runs two rewards for paying players: a gift whose steps open with prestige, in a free and a
 * bought column, and a card that is earned by topping up and mails a gift each day. Claims and
 * card days live in the player's state, and the dots, records and lists are derived from it on
 * each call. Purchases, logins, midnights and deeds enter through the hooks of `welfare`, claims
 * through its handlers.
 */
import type { Flag, PaidBlock } from "#core/data/wire.ts";
import type { PrestigeGiftStep } from "#shop/welfare/wire.ts";
import type { Feature } from "../../core/feature.ts";
import { sendMail } from "../../core/mail.ts";
import { flag, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { grant, prestigeOf } from "../../core/wallet.ts";
import { scaledPrize } from "../../town/prizes.ts";
import { diamondPacks } from "../store/tables.ts";
import { monthlyCard, prestigeGift } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** The numbers of the claimed steps of each column. */
    prestigeGift: {
      normal: number[];
      luxury: number[];
      /** It was bought with today's needs. */
      isLong?: true;
    };
    /** `used` is the top-up that earlier cards took; `daysLeft` counts today. */
    monthlyCard: { used: number; daysLeft: number };
  }
}

/**
 * The key alone counts as bought, whatever value is stored under it.
 */
const isGiftBought = ({ player }: Visit) => prestigeGift.id in player.bought;

function giftSteps(visit: Visit): PrestigeGiftStep[] {
  const { normal, luxury, isLong } = visit.player.prestigeGift;
  // Buyers without `isLong` keep the lower `formerNeeds`: step 2 opens for them at 100 prestige
  // instead of 400. For everybody else the empty list makes each step fall back to its own
  // `prestige`.
  const needs = isGiftBought(visit) && !isLong ? prestigeGift.formerNeeds : [];
  return prestigeGift.steps.map(({ prestige, rewards, exRewards }, index) => ({
    prestige: needs[index] ?? prestige,
    rewards: scaledPrize(visit, rewards),
    exRewards: scaledPrize(visit, exRewards),
    got: flagOf(normal.includes(index + 1)),
    gotEx: flagOf(luxury.includes(index + 1)),
  }));
}

function shopPrestigeDot(visit: Visit): Flag {
  const reached = giftSteps(visit).filter(({ prestige }) => prestige <= prestigeOf(visit));
  // An unclaimed luxury reward lights the dot only for those who bought the gift, since nobody
  // else can claim it.
  return flagOf(reached.some(({ got, gotEx }) => !got || (!gotEx && isGiftBought(visit))));
}

const giftRecord = (visit: Visit): PaidBlock["prestigeGift"] => ({
  id: prestigeGift.id,
  costNum: prestigeGift.price,
  isPay: flagOf(isGiftBought(visit)),
});

const threshold = diamondPacks[monthlyCard.packIndex]!;

/**
 * What is left for the next card, rounded to cents because subtracting fractions can leave a tiny
 * remainder that would spoil the comparison with the price.
 */
const toppedUp = ({ player }: Visit) => Math.round((player.payments.totalPaid - player.monthlyCard.used) * 100) / 100;

const monthDiamondCardDot = (visit: Visit): Flag =>
  flagOf(!visit.player.monthlyCard.daysLeft && toppedUp(visit) >= threshold.price);

function cardRecord(visit: Visit): PaidBlock["monthlyCard"] {
  const { daysLeft } = visit.player.monthlyCard;
  return { id: threshold.id, isActive: flagOf(daysLeft), dot: monthDiamondCardDot(visit), remainDay: daysLeft };
}

const mailDailyGift = (visit: Visit) =>
  sendMail(visit, { title: "pay_cardMail", content: "pay_cardMailText", rewards: monthlyCard.dailyRewards });

/** The prestige gift, and the monthly card that top-ups earn. */
export const welfare = {
  player: {
    // Made anew for each player, because claims are pushed into these arrays.
    prestigeGift: () => ({ normal: [], luxury: [] }),
    monthlyCard: () => ({ used: 0, daysLeft: 0 }),
  },

  products: [
    {
      id: prestigeGift.id,
      price: prestigeGift.price,
      limit: { count: 1 },
      deliver: (visit) => {
        // Set before the dot is worked out, as `giftSteps` would otherwise measure this buyer by
        // `formerNeeds`.
        visit.player.prestigeGift.isLong = true;
        if (shopPrestigeDot(visit)) visit.push("shop:prestigeDot", "");
        return { ...grant(visit, prestigeGift.gotRewards), prestigeGift: giftRecord(visit) };
      },
    },
  ],

  login: (visit) => ({
    shopPrestigeDot: shopPrestigeDot(visit),
    monthDiamondCardDot: monthDiamondCardDot(visit),
    paid: { prestigeGift: giftRecord(visit), monthlyCard: cardRecord(visit) },
  }),

  // The days of an absence are made up for.
  midnight: (visit, days) => {
    const card = visit.player.monthlyCard;
    // The day on which the count reaches 0 brings no mail. With 2 days left and 3 days gone by,
    // one gift is sent and the loop stops at 0. Activation mails the first gift itself, so a card
    // of 30 days gives 30.
    for (let day = 0; day < days && card.daysLeft > 0; day++) if (--card.daysLeft > 0) mailDailyGift(visit);
  },

  deed: (visit, deed, count) => {
    if (deed === "pay" && monthDiamondCardDot(visit)) visit.push("shop:monthDiamondCardDot", "");
    if (deed !== "gain:prestige") return;
    const now = prestigeOf(visit);
    // Expects `count` to be in the prestige already. A gain of 20 that ends at 410 passes the step
    // at 400, since 390 < 400 <= 410; a step reached earlier is not announced again.
    const isNew = giftSteps(visit).some(({ prestige }) => prestige > now - count && prestige <= now);
    if (isNew) visit.push("shop:prestigeDot", "");
  },

  handlers: {
    "/paid/prestige-gift/show": (visit) => ({
      list: giftSteps(visit),
      gotRewards: prestigeGift.gotRewards,
      money: prestigeGift.price,
    }),

    "/paid/prestige-gift/got": (visit, { idx, gotHigh }) => {
      const number = whole(idx, 1, prestigeGift.steps.length);
      const step = giftSteps(visit)[number - 1]!;
      const isLuxury = flag(gotHigh);
      // This is the stored array itself, so the push below records the claim. Step numbers in it
      // count from 1.
      const claimed = visit.player.prestigeGift[isLuxury ? "luxury" : "normal"];
      if (step.prestige > prestigeOf(visit)) throw new Refusal("pay_rungLocked");
      if (isLuxury && !isGiftBought(visit)) throw new Refusal("ui_shop90");
      if (claimed.includes(number)) throw new Refusal("ui_shop198");
      claimed.push(number);
      const granted = grant(visit, isLuxury ? step.exRewards : step.rewards);
      return { ...granted, list: giftSteps(visit), shopPrestigeDot: shopPrestigeDot(visit) };
    },

    "/paid/monthly-card/show": (visit) => ({
      monthlyCard: cardRecord(visit),
      monthDiamondCard: { money: threshold.price, total: toppedUp(visit), dailyRewards: monthlyCard.dailyRewards },
    }),

    "/paid/monthly-card/activation": (visit) => {
      const card = visit.player.monthlyCard;
      if (!monthDiamondCardDot(visit)) throw new Refusal(card.daysLeft ? "ui_shop84" : "pay_notReached");
      // Takes only the price of one card, 128, so a surplus counts towards the next: of 300 paid,
      // 172 remain, enough for another card once this one has run out.
      card.used += threshold.price;
      card.daysLeft = monthlyCard.days;
      mailDailyGift(visit);
      return { monthlyCard: cardRecord(visit), monthDiamondCardDot: monthDiamondCardDot(visit) };
    },
  },
} satisfies Feature;
