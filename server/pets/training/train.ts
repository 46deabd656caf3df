import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, grant } from "../../core/wallet.ts";
import { gradeOf, nextGradeOf } from "../attributes.ts";
import { retakePhoto } from "../photo/feature.ts";
import { adultRecord, peersOf, trainingPrice } from "../records.ts";
import { changePets } from "../replies.ts";
import type { Pet } from "../state.ts";
import { training } from "../tables/pets.ts";

/** Raises a pet by one grade, for its price. A pet that becomes UR comes back as `showAdult`, to be presented. */
export function train(visit: Visit, pet: Pet) {
  const [before, next] = [gradeOf(pet), nextGradeOf(pet)];
  if (!next) throw new Refusal("ui_petTopQuality");
  const becomesUR = before.quality === "SSR";
  if (becomesUR && peersOf(visit.player.pets, pet.species) < training.peersForUR)
    throw new Refusal("ui_petNeedPeers", { 1: training.peersForUR });
  return changePets(visit, () => {
    charge(visit, trainingPrice(pet));
    pet.trainings++;
    grant(visit, { prestige: next.prestige - before.prestige });
    visit.did("train");
    if (!becomesUR) return {};
    retakePhoto(visit, pet);
    // Its presentation draws what is otherwise the pet's value without training and levels.
    const shown = adultRecord(visit, pet);
    return { showAdult: { ...shown, prop1: shown.prop, score1: shown.score } };
  });
}
