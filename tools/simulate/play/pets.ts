/*
 * Raises and uses the player's pets: breeding, boxes, training, feeding and posting them to shops.
 * The rankings at the top serve the other activities as well, which take their teams and parents
 * from here. They are computed from the player's current state on each call, so a list taken
 * before a request does not show what that request changed.
 */
import { gradeOf, isAtLeast, nextGradeOf } from "../../../server/pets/attributes.ts";
import { keyBoxes, stoneBoxes } from "../../../server/pets/box/tables.ts";
import { beds } from "../../../server/pets/nursery/tables.ts";
import { peersOf, trainingPrice } from "../../../server/pets/records.ts";
import { bestFirst } from "../../../server/pets/roster.ts";
import type { Pet } from "../../../server/pets/state.ts";
import { training } from "../../../server/pets/tables/pets.ts";
import type { Mayor } from "../Mayor.ts";
import { stockUp } from "./shop.ts";

export const bestPets = ({ player: { pets } }: Mayor) => bestFirst(pets, pets.adults);

export const bestTeam = (mayor: Mayor) =>
  bestPets(mayor)
    .slice(0, 6)
    .map(({ id }) => id);

/** Pet food that is kept for the nursery. */
const foodKept = 600;
const worthTraining = "S";

/**
 * A pet is free once its rest is over and it is in no pairing; the best ones come first.
 */
export const freeParents = (mayor: Mayor) =>
  bestPets(mayor).filter(({ restsUntil, pairing }) => restsUntil <= mayor.now && !pairing);

/** Leaves one bed for the pairings with others. */
export function nursery(mayor: Mayor) {
  const parents = freeParents(mayor);
  // Each round takes the two best parents left, even if the request fails, so the loop runs out of
  // parents at the latest. The children are counted anew: with 4 beds it stops at 3.
  while (parents.length >= 2 && mayor.player.pets.children.length < beds - 1)
    mayor.tries("raid", "/pet/mate/by-self", { petId1: parents.shift()!.id, petId2: parents.shift()!.id });
  // Feeding everything at once is tried first; plain feeding follows only when that gives no
  // result.
  for (const { pet } of mayor.player.pets.children)
    mayor.tries("petReveal", "/pet/feed-all", { petId: pet.id }) ??
      mayor.tries("claim", "/pet/feed", { petId: pet.id });
  if (!mayor.look("/pet/boost/show").finish) mayor.tries("petReveal", "/pet/boost/got");
}

export function petBoxes(mayor: Mayor) {
  const { id } = keyBoxes[0]!;
  if (mayor.onceToday("petBox")) mayor.tries("petReveal", "/pet-box/open", { id, rewardType: 0 });
  mayor.watches("/pet-box/open", { id });
  for (const box of [...keyBoxes, stoneBoxes[0]!]) mayor.repeats("petReveal", "/pet-box/open", { id: box.id });
  const { endsAt, offers } = mayor.player.petBusiness;
  // Offers are tested from the last to the first until a treat allows one. An offer without a
  // diamond price is put to the test at 0, and outside the business hours the result is false.
  const offer = endsAt > mayor.now && offers.findLast(({ price }) => mayor.treats("merchant", price.diamond ?? 0));
  if (offer) mayor.tries("petReveal", "/pet/business/exchange", { id: offer.id });
}

export const petWheel = (mayor: Mayor) => mayor.repeats("wheel", "/pet/roll/roll", { bet: 1 });

/** Trains a pet for which there are badges and medicine, and buys the toys that are missing. */
function train(mayor: Mayor, pet: Pet) {
  if (!nextGradeOf(pet) || !isAtLeast(pet, worthTraining)) return;
  // Toys are split off because they can be bought. Everything else must already be in stock, so 19
  // of 20 badges end the attempt before diamonds are spent.
  const { petToy = 0, ...others } = trainingPrice(pet);
  if (Object.entries(others).some(([key, count]) => mayor.has(key) < count)) return;
  // An SSR pet waits until the player has enough peers of its species.
  if (gradeOf(pet).quality === "SSR" && peersOf(mayor.player.pets, pet.species) < training.peersForUR) return;
  // A price without toys counts as 0, for which stockUp buys nothing and returns true.
  if (stockUp(mayor, "petToy", petToy)) mayor.tries("petReveal", "/pet/train/train", { id: pet.id });
}

/** Sells the pets in the bin, trains the good ones, and feeds the best six. */
export function petCare(mayor: Mayor) {
  // Selling comes first, so whatever the sales bring in is there for the training and feeding
  // below.
  for (const { id } of mayor.player.pets.bin) mayor.tries("claim", "/pet/sell", { petId: id });
  if (!mayor.player.petTraining.isUnlocked && mayor.tries("choice", "/pet/train/unlock")) mayor.reach("pet training");
  for (const pet of bestPets(mayor)) train(mayor, pet);
  for (const petId of bestTeam(mayor))
    if (mayor.has("petFood") > foodKept) mayor.tries("claim", "/pet/upgrade", { petId, bet: 10 });
  // Shops on the last islands are served first, so they get the best idle pets. Each pet is
  // removed from the list as it is assigned, which keeps it from being sent to two shops.
  const idle = bestPets(mayor).filter(({ shop }) => !shop);
  for (const { id: islandId, shops } of [...mayor.player.town.islands].reverse())
    for (const { id: buildId, isOpen, goldPet } of shops)
      if (isOpen && !goldPet && idle.length)
        mayor.tries("choice", "/island/set-gold-pet", { islandId, buildId, petId: idle.shift()!.id });
}

export function littlePets(mayor: Mayor) {
  // The rest depends on a successful exchange: without hearts, or when the exchange is refused,
  // neither upgrades nor the team are touched.
  if (!mayor.has("heart") || !mayor.tries("wheel", "/little-pet/exchange", { costType: "heart", gotCnt: 2 })) return;
  mayor.tries("claim", "/little-pet/upgrade-all");
  const { owned, team } = mayor.player.pets.followers;
  // Numeric keys come in ascending order, so findLast gives the highest id that is not yet in the
  // team.
  const best = Object.keys(owned)
    .map(Number)
    .findLast((id) => !team.includes(id));
  if (best) mayor.tries("tap", "/little-pet/set-on-team", { id: best, up: 1 });
}
