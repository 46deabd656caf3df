import type { Visit } from "../core/visit.ts";
import { totals } from "../core/wallet.ts";
import { zoneRivals } from "../core/zones.ts";
import { speedOf } from "../town/income.ts";
import { shopRecords } from "../town/shopRecord.ts";
import { currentIsland } from "../town/visit.ts";
import { revealSteps, totalScore } from "./attributes.ts";
import { newPet } from "./breeding.ts";
import { petDots } from "./dots.ts";
import { updateGoldPets } from "./gold/workplaces.ts";
import { adultRecord } from "./records.ts";
import { adopt, bestFirst, freeBinSlots } from "./roster.ts";
import type { Genes, Pet } from "./state.ts";

export function rosterFields(visit: Visit) {
  const { pets } = visit.player;
  return {
    adultList: bestFirst(pets, pets.adults).map((pet) => adultRecord(visit, pet)),
    petDot: petDots(visit),
    totalPetScore: totalScore(pets),
    trashCanFree: freeBinSlots(pets),
  };
}

export const petGoods = (visit: Visit) => totals(visit, ["petFood", "petTag"]);

/** What a reply tells when a gold pet has left its shop or changed its grade. */
function shopFields(visit: Visit) {
  const { town } = visit.player;
  const island = currentIsland(town);
  return { speed: speedOf(town, visit.now), islandBuilds: shopRecords(visit, island) };
}

/** Runs a change of the player's pets, and adds to its reply the roster, the goods, and how the score has risen. */
export function changePets<T extends object>(visit: Visit, change: () => T) {
  const { pets, bag } = visit.player;
  const before = totalScore(pets);
  const reply = change();
  const shops = updateGoldPets(visit) ? shopFields(visit) : {};
  const roster = rosterFields(visit);
  const addPetScore = Math.max(0, roster.totalPetScore - before);
  const overtaken = () =>
    zoneRivals(visit).filter(({ petScore }) => petScore >= before && petScore < roster.totalPetScore).length;
  return {
    ...reply,
    ...shops,
    ...roster,
    ...petGoods(visit),
    prestige: bag.prestige ?? 0,
    gotCnt: pets.gotCount,
    addPetScore,
    addPetScoreRank: addPetScore ? overtaken() : 0,
  };
}

/** Adopts a pet, and returns what its reveal needs. */
export function welcome(visit: Visit, pet: Pet) {
  const departure = adopt(visit, pet);
  return { addAdult: adultRecord(visit, pet), ...revealSteps(pet), ...departure };
}

/**
 * Gives pets as a reward; the client's `showGotReward` reveals them one by one. `rewardType` is the reward key of the
 * box that each comes out of, if any.
 */
export const givePets = (visit: Visit, litter: Genes[], rewardType?: string) =>
  changePets(visit, () => ({
    rollPets: litter.map((genes) => ({ ...welcome(visit, newPet(visit.player.pets, genes)), rewardType })),
  }));
