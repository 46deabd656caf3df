import type { PaidBlock } from "#core/data/wire.ts";

const offer = { orderId: "", price: 0 };

/** The pieces of the paid record that no feature fills. The client expects every key. */
export const idleOffers = {
  payNewGiftDot: 0,
  vipDot: 0,
  payFundPrestigeDot: 0,
  payFundPetDot: 0,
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
  superJackpot: null,
  supermarket: null,
  slingshotGift: { id: "", costNum: 0, rewards: {} },
  jigsawGift: { id: "", costNum: 0, rewards: {} },
} satisfies Partial<PaidBlock>;
