/*
 * Sells gifts that run for a limited time and shows each to the client while it runs. Counted
 * deeds start a run, the records are built from its remaining time, and a delivery ends it. The
 * order's terms hold both the run and the rewards, so a delivery does not depend on what the
 * player's state has become since.
 */
import type { Rewards } from "#core/data/wire.ts";
import type { Feature } from "../../core/feature.ts";
import { asPreview } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import type { Product } from "../products.ts";
import { countTowardsGifts, endGift, giftNames, piggyBankRecord, runningGift, runOf, secondsLeft } from "./runs.ts";
import { type Gift, gifts, petPacks, specialDiamonds } from "./tables.ts";

/**
 * Null while the gift does not run, as `gift &&` passes that null on.
 */
function petPack(visit: Visit, name: keyof typeof petPacks) {
  const gift = runningGift(visit, name);
  const { originalPrice, rewards } = petPacks[name];
  const rewardsPre = asPreview(rewards);
  return gift && { ...gift, originalPrice, rewardsPre };
}

function specialOffer(visit: Visit) {
  const gift = runningGift(visit, "specialDiamond");
  return gift && { ...gift, ...specialDiamonds };
}

/**
 * The keys must match the names in `gifts`, because `deliver` picks the record of its gift by
 * name.
 */
const records = (visit: Visit) => ({
  petGift: petPack(visit, "petGift"),
  petRollerGift: petPack(visit, "petRollerGift"),
  trainingPetGift: petPack(visit, "trainingPetGift"),
  specialDiamond: specialOffer(visit),
  piggyBank: piggyBankRecord(visit),
});

/**
 * The piggy bank is the only gift here whose contents vary by player: 120 saved dice give 120
 * energy.
 */
function contents({ player }: Visit, gift: Gift): Rewards {
  if (gift === "piggyBank") return { energy: player.savedDice };
  return gift === "specialDiamond" ? { diamond: specialDiamonds.rewardDiamond } : petPacks[gift].rewards;
}

const product = (gift: Gift): Product<{ run: number; rewards: Rewards }> => ({
  id: gifts[gift].orderId,
  price: gifts[gift].price,
  isOnSale: (visit) => secondsLeft(visit, gift) > 0,
  // A new run resets the saved dice, so the rewards are kept with the order and not read at
  // delivery.
  terms: (visit) => ({ run: runOf(visit, gift), rewards: contents(visit, gift) }),
  deliver: (visit, { run, rewards }) => {
    // This leaves a later run alone, while the rewards are granted either way. It comes before the
    // record is built, so that the reply no longer offers the gift.
    endGift(visit, gift, run);
    return { ...grant(visit, rewards), [gift]: records(visit)[gift] };
  },
});

/** Gifts that play unlocks for some hours, each sold once in a run. */
export const timedGifts = {
  player: { giftRuns: () => ({}), savedDice: () => 0 },
  products: giftNames.map(product),
  deed: countTowardsGifts,

  login: (visit) => ({ paid: records(visit) }),

  handlers: {
    "/paid/limit-gift/show-pet-gift": (visit) => ({ petGift: petPack(visit, "petGift") }),
    "/paid/limit-gift/show-pet-roller-gift": (visit) => ({ petRollerGift: petPack(visit, "petRollerGift") }),
    "/paid/limit-gift/show-training-pet-gift": (visit) => ({ trainingPetGift: petPack(visit, "trainingPetGift") }),
    "/paid/limit-gift/show-special-diamond": (visit) => ({ specialDiamond: specialOffer(visit) }),
    "/paid/limit-gift/show-piggy-bank": (visit) => ({ piggyBank: piggyBankRecord(visit) }),
  },
} satisfies Feature;
