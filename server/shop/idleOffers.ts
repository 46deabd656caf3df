import type { PaidBlock } from "#core/data/wire.ts";

/** The pieces of the paid record that no feature fills. The client expects every key. */
export const idleOffers = {
  payNewGiftDot: 0,
  newGift: { id: "", price: 0, isPay: 0, finish: 1, isDayShow: 0, isOpenShow: 0, userType: "A", list: [] },
  limitGift: {},
  coolGift: { prestigeLimit: 0, dot: 0, theme: 1, endRemain: 0, list: [] },
  sevenGiftLogin: { remainSecond: 0, dot: 0 },
  parkGift: { id: "", money: 0, rewards: {} },
  supermarket: null,
  slingshotGift: { id: "", costNum: 0, rewards: {} },
  jigsawGift: { id: "", costNum: 0, rewards: {} },
} satisfies Partial<PaidBlock>;
