import { secondsTo } from "../core/clock.ts";
import type { Feature } from "../core/feature.ts";
import { byId, whole } from "../core/params.ts";
import type { Visit } from "../core/visit.ts";
import { charge, grant } from "../core/wallet.ts";
import { shopDiamondItemConfigs } from "./tables/shop.ts";

declare module "../core/state.ts" {
  interface PlayerParts {
    /** When VIP ends; -1 is never. */
    vipUntil: number;
  }
}

const dayLength = 86_400_000;
const mostAtOnce = 99;

const vipRemain = ({ player: { vipUntil }, now }: Visit) => (vipUntil === -1 ? -1 : secondsTo(vipUntil, now));

const offer = { orderId: "", price: 0 };

/** What is sold. Payments are still switched off, and no offer runs. */
export const shop = {
  player: {
    vipUntil: () => 0,
  },

  login: (visit) => ({
    vipRemain: vipRemain(visit),
    totalPaid: 0,
    monthDiamondCardDot: 0,
    shopPrestigeDot: 0,
    shopDiamondItemConfigs,
    paid: {
      switch: 0,
      totalPaid: 0,
      hasPaidOrderIds: {},
      orderIds: [],
      midasOrders: [],
      ziJieMiniOrders: [],
      payNewGiftDot: 0,
      vipDot: 0,
      payFundPrestigeDot: 0,
      payFundPetDot: 0,
      payLuckRollDot: 0,
      payRechargeDot: 0,
      shopFreeRewardsDot: 0,
      newGift: { id: "", price: 0, isPay: 0, finish: 1, isDayShow: 0, isOpenShow: 0, userType: "A", list: [] },
      limitGift: {},
      coolGift: { prestigeLimit: 0, dot: 0, theme: 1, endRemain: 0, list: [] },
      sevenGiftLogin: { remainSecond: 0, dot: 0 },
      monthlyCard: { id: "", isActive: 0, dot: 0, remainDay: 0 },
      prestigeGift: { id: "", costNum: 0, isPay: 0 },
      parkGift: { id: "", money: 0, rewards: {} },
      specialStaff: { day: 0, list: [] },
      fundPrestige: { ...offer, isPay: 0 },
      fundPet: { ...offer, isPay: 0, score: 0 },
      vipLogin: {
        monthOrderId: "",
        allLifeOrderId: "",
        lifeOriginalOrderId: "",
        monthPrice: 0,
        lifePrice: 0,
        lifeOriginalPrice: 0,
        canBuyMonth: 0,
      },
      vipWeek: null,
      vip: { costNum: 0, oldCostNum: 0, diamond: 0, energy: 0, remainDay: 0, showItems: [] },
      piggyBank: null,
      superJackpot: null,
      trainingPetGift: null,
      petGift: null,
      petRollerGift: null,
      specialDiamond: null,
      boostCompetition: null,
      comeOnGift: null,
      supermarket: null,
      petFightGift: { ...offer, limit: 0, buyCnt: 0, rewardsList: [] },
      slingshotGift: { id: "", costNum: 0, rewards: {} },
      jigsawGift: { id: "", costNum: 0, rewards: {} },
      payShopGift: [],
    },
  }),

  rewards: {
    vipDay: ({ player, now }, days) => {
      if (player.vipUntil !== -1) player.vipUntil = Math.max(player.vipUntil, now) + days * dayLength;
    },
  },

  handlers: {
    "/player/sync-vip": (visit) => ({ vipRemain: vipRemain(visit) }),
    "/paid/limit-gift/show-super-jackpot": () => ({ superJackpot: null }),
    "/shop/buy-diamond-item": (visit, { id, buyCnt }) => {
      const item = byId(shopDiamondItemConfigs, id);
      const count = whole(buyCnt, 1, mostAtOnce);
      const paid = charge(visit, { diamond: item.money * count });
      return { ...paid, ...grant(visit, { [item.type]: item.num * count }) };
    },
  },
} satisfies Feature;
