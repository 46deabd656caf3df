import { DefeatView } from "#core/kit/pets/DefeatView.tsx";

/** A stage of the road is lost. */
export class PetChallengeDefeatedView extends DefeatView {
  override render() {
    return this.dialog("ui_pets394");
  }
}
