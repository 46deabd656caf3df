/*
 * Requests about a single pet are answered here: levelling, locking, renaming, resetting and
 * selling, along with moves in and out of the recycle bin. A handler first finds the pet by its id
 * and checks the input. Those that change levels, sell or bin then do so inside `changePets`,
 * whose callback returns the extra reply fields. Payments are charged before the state they buy is
 * changed, so a charge that throws leaves that state as it was.
 */
import type { Rewards } from "#core/data/wire.ts";
import { levelSteps } from "#pets/details/wire.ts";
import type { Feature, Handlers } from "../../core/feature.ts";
import { byId, flag, oneOf, text } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { isPlainName } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant, sumRewards } from "../../core/wallet.ts";
import { gradeOf, levelUp, rankOf } from "../attributes.ts";
import { changePets, rosterFields } from "../replies.ts";
import { binRecord, binSlotPrice, freeBinSlots, putInBin, release, restore } from "../roster.ts";
import type { Pet } from "../state.ts";
import { grades } from "../tables/grades.ts";
import { longestName, resetPrice } from "../tables/pets.ts";

const adultOrBinned = ({ player: { pets } }: Visit, id: string | undefined) => byId([...pets.adults, ...pets.bin], id);

/** What a pet's levels and trainings have cost, except the badges. */
function refundOf(pet: Pet): Rewards {
  // The rank already includes the trainings, so the grades paid for are the last ones up to it. At
  // rank 5 with 2 trainings, `slice(4, 6)` takes the prices of grades 4 and 5; with no trainings
  // the slice is empty.
  const rank = rankOf(pet);
  const prices = grades.slice(rank - pet.trainings + 1, rank + 1).map(({ price }) => price);
  // The food is found by levelling a copy from 1 up to the present level and reading the need, so
  // the real pet stays untouched.
  const spent = sumRewards([{ petFood: levelUp({ ...pet, level: 1 }, pet.level - 1).need }, ...prices]);
  return Object.fromEntries(Object.entries(spent).filter(([key, count]) => key !== "petTag" && count > 0));
}

function reset(visit: Visit, pet: Pet) {
  if (pet.level === 1 && pet.trainings === 0) throw new Refusal("ui_petNothingToReset");
  const { bag } = visit.player;
  const paid = charge(visit, { diamond: resetPrice });
  // Both the refund and the old prestige are read before level and trainings are cleared, since
  // both are derived from them. Afterwards the refund would come out empty.
  const refund = refundOf(pet);
  const { prestige } = gradeOf(pet);
  Object.assign(pet, { level: 1, trainings: 0 });
  // The old grade's prestige is swapped for that of the grade the pet falls back to. With 100 in
  // the bag and a grade worth 30 falling to one worth 10, 80 remain; with 15 in the bag the result
  // would be -5 and becomes 0.
  bag.prestige = Math.max(0, (bag.prestige ?? 0) - prestige + gradeOf(pet).prestige);
  return { ...paid, ...grant(visit, refund) };
}

const handlers = {
  "/pet/upgrade": (visit, { petId, bet }) => {
    const pet = byId(visit.player.pets.adults, petId);
    const step = oneOf(bet, levelSteps);
    // For a negative step the top level itself is asked for, which is more than can be left to
    // climb. `gain.bet` holds the levels really gained, and 0 means that the pet is at its top.
    const gain = levelUp(pet, step < 0 ? gradeOf(pet).topLevel : step);
    if (!gain.bet) throw new Refusal("ui_petTopLevel");
    return changePets(visit, () => {
      const paid = charge(visit, { petFood: gain.need });
      pet.level += gain.bet;
      visit.did("levelPet");
      return paid;
    });
  },

  "/pet/lock": (visit, { petId, lock }) => {
    adultOrBinned(visit, petId).isLocked = flag(lock);
    return { ...rosterFields(visit), ...binRecord(visit) };
  },

  "/pet/rename": (visit, { petId, name }) => {
    const typed = text(name, 1, longestName);
    if (!isPlainName(typed)) throw new Refusal("ui_set32");
    byId(visit.player.pets.adults, petId).name = typed;
    return {};
  },

  "/pet/reset": (visit, { petId }) => {
    const pet = byId(visit.player.pets.adults, petId);
    return changePets(visit, () => reset(visit, pet));
  },

  "/pet/sell": (visit, { petId }) => {
    const pet = adultOrBinned(visit, petId);
    return changePets(visit, () => ({ ...release(visit, pet), ...binRecord(visit) }));
  },

  "/pet/put-in-trask-can": (visit, { id }) => {
    const { pets } = visit.player;
    const pet = byId(pets.adults, id);
    return changePets(visit, () => {
      putInBin(pets, pet);
      return binRecord(visit);
    });
  },

  "/pet/take-out-from-trask-can": (visit, { id }) => {
    restore(visit, byId(visit.player.pets.bin, id));
    visit.did("grow");
    return { ...rosterFields(visit), ...binRecord(visit) };
  },

  "/pet/unlock-trash-can": (visit) => {
    const { pets } = visit.player;
    // The price is worked out from the slots bought so far, so it must be read before the counter
    // goes up.
    const paid = charge(visit, { diamond: binSlotPrice(pets) });
    pets.binSlotsBought++;
    return { ...paid, ...binRecord(visit), trashCanFree: freeBinSlots(pets) };
  },
} satisfies Handlers;

/** What a player does to one adult, and the recycle bin. */
export const petDetails = {
  handlers,
} satisfies Feature;
