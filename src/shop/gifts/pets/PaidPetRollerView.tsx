/*
 * Binds PetOfferView to the petRollerGift record, its title and its gate.
 */
import { PetOfferView } from "./PetOfferView.tsx";

export class PaidPetRollerView extends PetOfferView {
  protected readonly gift = "petRollerGift";
  protected readonly title = "PetGift3";
  protected readonly gate = "ePetRollerGate";
}
