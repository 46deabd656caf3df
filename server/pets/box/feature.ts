/*
 * Opens pet boxes, paid for with keys, colour stones or, for the first box, a daily free or video
 * turn. Both open requests look up a box, take the payment and then go through `open`, which
 * grants the box's stones, draws the pets and reports the state that results. `openBoxes` is the
 * part without payment or stones, for callers that have charged the player themselves. The
 * displayed status and the payment read the same daily counters, so their keys and limits must
 * stay in step.
 */
import type { BoxState } from "#pets/box/wire.ts";
import { PetDot } from "#pets/wire.ts";
import { earn } from "../../core/earn.ts";
import type { Feature, Handlers } from "../../core/feature.ts";
import { byId, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { asList, flagOf } from "../../core/replies.ts";
import { leftToday, usedToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant, sumRewards, totals } from "../../core/wallet.ts";
import { drawGenes } from "../breeding.ts";
import { givePets } from "../replies.ts";
import { speciesLimit } from "../roster.ts";
import { type Box, type BoxType, boxContents, keyBoxes, opensPerDay, stoneBoxes, stoneFlights } from "./tables.ts";

/**
 * The spread keeps the same box objects, which lets `payForOne` recognise the first box by
 * identity. Ids must be unique across both lists.
 */
const allBoxes = [...keyBoxes, ...stoneBoxes];

/** How the first box opens now. A copper key goes before a video: it opens nothing else. */
function firstStatus(visit: Visit) {
  if (leftToday(visit, "petBox:free", opensPerDay.free)) return "free";
  // "key" is also the answer when the player has no key and the day's three videos are used up.
  return !visit.player.bag.petBoxKey1 && leftToday(visit, "petBox:video", opensPerDay.video) ? "video" : "key";
}

const boxDot = (visit: Visit) => flagOf(firstStatus(visit) === "free");

const boxState = (visit: Visit): BoxState => ({
  ...totals(visit, ["petBoxKey1"]),
  colorStone: visit.player.bag.colorStone ?? 0,
  firstStatus: firstStatus(visit),
  videoOpens: usedToday(visit, "petBox:video"),
  enterDot: boxDot(visit),
});

/** Draws the pets of some boxes of one kind and gives them to the player. */
export function openBoxes(visit: Visit, type: BoxType, count = 1) {
  visit.did("openPetBox", count);
  // One independent draw for each box, weighted by that box's own table.
  const litter = Array.from({ length: count }, () => drawGenes(visit.random, boxContents[type]));
  return givePets(visit, litter, type);
}

function open(visit: Visit, box: Box, count: number) {
  const stones = box.colorStone * count;
  grant(visit, { colorStone: stones });
  // The largest flight that the stones reach: three of box 2 give 12 stones and so the flight of
  // 10. Boxes bought with stones give 0, which reaches none.
  const addColorStone = stoneFlights.findLast((amount) => amount <= stones) ?? 0;
  return { ...openBoxes(visit, box.type, count), ...boxState(visit), addColorStone };
}

/** Only a request with a `rewardType` may use the day's free or video opens. */
function payForOne(visit: Visit, box: Box, rewardType: string | undefined) {
  // Without a `rewardType` nothing is earned, and the code goes straight to the price.
  const earned = rewardType === undefined ? undefined : earn(visit, rewardType, { free: true });
  const way = earned?.by === "video" ? "video" : "free";
  // Also for a video that began before a key or the next day's free open came.
  if (earned && box === keyBoxes[0] && leftToday(visit, `petBox:${way}`, opensPerDay[way])) {
    // The turn is used up in place of the price, so nothing is charged on this path.
    useToday(visit, `petBox:${way}`, opensPerDay[way]);
    return earned.paid;
  }
  // A video used for another box, or after the day's video turns are gone, is refused instead of
  // costing a key. A claim that is not a video falls through to the normal price.
  if (earned?.by === "video") throw new Refusal("tips25");
  return charge(visit, { [box.costType]: box.costNum });
}

const handlers = {
  "/pet-box/show": (visit) => ({
    ...boxState(visit),
    list1: keyBoxes,
    list2: stoneBoxes,
    samePetLimit: speciesLimit(visit),
  }),

  "/pet-box/open": (visit, { id, rewardType }) => {
    const box = byId(allBoxes, id);
    // The spreads also run in this order: payment comes before opening, and the later totals from
    // `open` replace fields of the same name.
    return { ...payForOne(visit, box, rewardType), ...open(visit, box, 1) };
  },

  "/pet-box/open-v2": (visit, { id, openCnt }) => {
    const box = byId(allBoxes, id);
    const count = whole(openCnt, 2, 10);
    // One charge covers the lot: ten of box 5 cost 3000 stones. Daily free and video turns play no
    // part here.
    charge(visit, { [box.costType]: box.costNum * count });
    // `rollPets` is held back from the reply and split below into pets added, pets removed and one
    // merged list of rewards.
    const { rollPets, ...reply } = open(visit, box, count);
    const sales = sumRewards(rollPets.map(({ rewards }) => rewards));
    return {
      ...reply,
      addPetList: rollPets.map(({ addAdult }) => ({ ...addAdult, uuid: addAdult.species })),
      delPetList: rollPets.flatMap(({ delAdult }) => (delAdult ? [{ ...delAdult, uuid: delAdult.species }] : [])),
      rewardsList: asList(sales),
    };
  },
} satisfies Handlers;

/** The boxes that hold pets. */
export const petBoxes = {
  petDots: { [PetDot.box]: boxDot },
  places: { openPetBox: "petBoxView" },
  handlers,
} satisfies Feature;
