/*
 * Sells two one-time funds and pays out their rungs as the player's prestige or pet score grows. A
 * purchase is known by its entry in `player.bought`, and claimed rung ids are kept in
 * `player.funds`. Deeds raise the pet score and push a dot when a rung is newly reached; the claim
 * handlers check the same needs again before paying. Every path gets its needs from `rungsOf` or
 * the plans, so what is shown, announced and claimed agrees.
 */
import type { Quality } from "#pets/wire.ts";
import type { PetFundData, PrestigeFundData } from "#shop/privileges/wire.ts";
import type { Feature } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { openBoxes } from "../../pets/box/feature.ts";
import { type BoxType, boxContents } from "../../pets/box/tables.ts";
import type { Product } from "../products.ts";
import { petFund, petFundScores, prestigeFund, type Rung } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** The ids of the claimed rungs of each fund, and the points for new pets. */
    funds: {
      prestige: number[];
      pet: number[];
      petScore: number;
      /** The prestige fund was bought with today's needs. */
      isLong?: true;
    };
  }
}

const plans = {
  prestige: { ...prestigeFund, refusal: "ui_shop195", push: "pay:fundPrestigeDot" },
  pet: { ...petFund, refusal: "ui_shop208", push: "pay:fundPetDot" },
} as const;
type Fund = keyof typeof plans;

/**
 * The key alone counts, so ownership lasts as long as the record in `bought`, whatever its numbers
 * are.
 */
const isBought = ({ player }: Visit, fund: Fund) => plans[fund].orderId in player.bought;
/**
 * The pet score is kept by the fund itself, while prestige is read from the bag, where a missing
 * entry counts as 0.
 */
const progress = ({ player }: Visit, fund: Fund) =>
  fund === "pet" ? player.funds.petScore : (player.bag.prestige ?? 0);
const isGot = ({ player }: Visit, fund: Fund, { id }: Rung) => player.funds[fund].includes(id);

/** The rungs of a fund, with the needs that hold for this player. */
const rungsOf = (visit: Visit, fund: Fund): Rung[] =>
  fund === "prestige" && isBought(visit, fund) && !visit.player.funds.isLong
    ? prestigeFund.rungs.map((rung, index) => ({ ...rung, need: prestigeFund.formerNeeds[index]! }))
    : plans[fund].rungs;

/**
 * A rung counts from the moment its need is met exactly, and stops counting once its id is stored
 * as claimed.
 */
const hasReady = (visit: Visit, fund: Fund) =>
  isBought(visit, fund) &&
  rungsOf(visit, fund).some((rung) => rung.need <= progress(visit, fund) && !isGot(visit, fund, rung));

const boxIn = ({ rewards }: Rung) => Object.keys(rewards).find((key): key is BoxType => key in boxContents);

export function fundRecords(visit: Visit) {
  const offer = (fund: Fund) => {
    const { orderId, price } = plans[fund];
    return { orderId, price, isPay: flagOf(isBought(visit, fund)) };
  };
  return {
    fundPrestige: offer("prestige"),
    fundPet: { ...offer("pet"), score: progress(visit, "pet") },
    payFundPrestigeDot: flagOf(hasReady(visit, "prestige")),
    payFundPetDot: flagOf(hasReady(visit, "pet")),
  };
}

const rowOf = (visit: Visit, fund: Fund, rung: Rung) => ({
  id: rung.id,
  rewards: rung.rewards,
  got: flagOf(isGot(visit, fund, rung)),
});

const showPrestige = (visit: Visit): PrestigeFundData => ({
  ...fundRecords(visit),
  list: rungsOf(visit, "prestige").map((rung) => ({ ...rowOf(visit, "prestige", rung), prestige: rung.need })),
});

const showPet = (visit: Visit): PetFundData => ({
  ...fundRecords(visit),
  scoreConfigs: Object.values(petFundScores),
  list: petFund.rungs.map((rung) => ({
    ...rowOf(visit, "pet", rung),
    score: rung.need,
    size: boxIn(rung) ? "large" : "normal",
  })),
});

/**
 * The refusals come before any change, so a refused claim leaves the rung open.
 */
function claimRung(visit: Visit, fund: Fund, id: string | undefined) {
  const rung = byId(rungsOf(visit, fund), id);
  if (!isBought(visit, fund)) throw new Refusal(plans[fund].refusal);
  if (isGot(visit, fund, rung)) throw new Refusal("ui_shop198");
  if (rung.need > progress(visit, fund)) throw new Refusal("pay_rungLocked");
  visit.player.funds[fund].push(rung.id);
  // A box is opened at once instead of going into the bag. Only the box's count is passed on, so a
  // rung with a box must hold no other reward.
  const box = boxIn(rung);
  return box ? openBoxes(visit, box, rung.rewards[box]) : grant(visit, rung.rewards);
}

/** Lights the fund's dot when this gain has reached a rung. */
function announce(visit: Visit, fund: Fund, gain: number) {
  const now = progress(visit, fund);
  // Looks for a need inside the step just made, so `gain` must already be part of the progress. A
  // pet score going from 45 to 56 by a gain of 11 passes the need of 50; the next gain starts
  // above it and does not announce it again.
  const isNew = rungsOf(visit, fund).some(({ need }) => need > now - gain && need <= now);
  if (isNew && isBought(visit, fund)) visit.push(plans[fund].push, "");
}

const product = (fund: Fund): Product => ({
  id: plans[fund].orderId,
  price: plans[fund].price,
  isOwned: (visit) => isBought(visit, fund),
  deliver: (visit) => {
    // Must be set before the records are built: without it `rungsOf` falls back to the former
    // needs, and the dot in this reply would be worked out from those.
    if (fund === "prestige") visit.player.funds.isLong = true;
    return fundRecords(visit);
  },
});

/** Bought once, a fund pays out as the player's prestige or pets grow. */
export const growthFunds = {
  player: { funds: () => ({ prestige: [], pet: [], petScore: 0 }) },
  products: [product("prestige"), product("pet")],
  login: (visit) => ({ paid: fundRecords(visit) }),

  // Between the third and the fourth rung.
  veteran: ({ player }) => {
    // That is 50 + 20 = 70, short of the 100 that the fourth rung needs.
    player.funds.petScore = petFund.rungs[2]!.need + 20;
  },

  deed: (visit, deed, count) => {
    if (deed === "gain:prestige") announce(visit, "prestige", count);
    if (!deed.startsWith("getPet:")) return;
    // The rest of the deed's name must be a quality in the score table. Two SR pets, for example,
    // bring 11 * 2 = 22 points.
    const gain = petFundScores[deed.slice("getPet:".length) as Quality] * count;
    // Added whether or not the fund is bought, so pets gained earlier count after a purchase. It
    // has to precede the announcement, which reads the new total.
    visit.player.funds.petScore += gain;
    announce(visit, "pet", gain);
  },

  handlers: {
    "/pay-fund/prestige-show": showPrestige,
    "/pay-fund/pet-show": showPet,
    "/pay-fund/got-prestige-reward": (visit, { id }) => ({
      ...claimRung(visit, "prestige", id),
      ...showPrestige(visit),
    }),
    "/pay-fund/got-pet-reward": (visit, { id }) => ({ ...claimRung(visit, "pet", id), ...showPet(visit) }),
  },
} satisfies Feature;
