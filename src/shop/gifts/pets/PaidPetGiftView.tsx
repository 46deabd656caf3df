/*
 * Binds PetOfferView to the petGift record, its title and gate.
 */
import { PetOfferView } from "./PetOfferView.tsx";

export class PaidPetGiftView extends PetOfferView {
  protected readonly gift = "petGift";
  protected readonly title = "PetGift2";
  protected readonly gate = "ePetGiftGate";
}
