/*
 * Binds PetOfferView to the trainingPetGift record, its title and its gate.
 */
import { PetOfferView } from "./PetOfferView.tsx";

export class PaidPetTrainingView extends PetOfferView {
  protected readonly gift = "trainingPetGift";
  protected readonly title = "PetGift1";
  protected readonly gate = "ePetTrainingGate";
}
