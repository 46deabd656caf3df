import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { refreshIslandData } from "#town/model/IslandProxy.ts";
import type { Choices, PayDelivery } from "../pay/wire.ts";
import type { HotPackChoice, PackReward, ShopGift } from "./wire.ts";

/** A fixed reward has no options; a slot that is still to be chosen has no reward. */
export interface HotPackSlot {
  reward?: PackReward;
  options?: HotPackChoice[];
}

export const mostSlots = 3;

/** What the player has chosen while the shop is open, by product and slot. */
export const hotbagSelectLog = new Map<string, Map<number, HotPackChoice>>();

export function choose({ orderId }: ShopGift, slot: number, option: HotPackChoice) {
  hotbagSelectLog.set(orderId, (hotbagSelectLog.get(orderId) ?? new Map()).set(slot, option));
}

export const slotsOf = ({ orderId, rewards, chooses }: ShopGift): HotPackSlot[] => [
  ...rewards.map((reward) => ({ reward })),
  ...chooses.map((options, index) => ({ options, reward: hotbagSelectLog.get(orderId)?.get(rewards.length + index) })),
];

export function canBuy(pack: ShopGift): boolean {
  const slots = slotsOf(pack);
  return pack.cnt < pack.limit && slots.length <= mostSlots && slots.every(({ reward }) => reward);
}

export function choicesOf({ orderId }: ShopGift): Choices {
  const chosen = [...(hotbagSelectLog.get(orderId) ?? [])].sort(([one], [other]) => one - other);
  return Object.fromEntries(chosen.map(([slot, { id }]) => [`id${slot + 1}`, id]));
}

/** A pack may hold things for pets, and those change the shops that they work in. */
export function onPackBought(delivery: PayDelivery) {
  if ("islandBuilds" in delivery) refreshIslandData({ islandBuilds: delivery.islandBuilds });
  const { RefreshPetMark, RefreshPaidHotGiftList, RefreshPetNumTip } = EventConst;
  for (const event of [RefreshPetMark, RefreshPaidHotGiftList, RefreshPetNumTip]) EventCenter.dispatchEvent(event);
}
