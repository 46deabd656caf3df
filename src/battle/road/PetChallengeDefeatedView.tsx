import { DefeatView } from "#core/flows/navigation/DefeatView.tsx";

/** A stage of the road is lost. */
export class PetChallengeDefeatedView extends DefeatView {
  override render() {
    return this.dialog("ui_pets394");
  }
}
