import { DefeatView } from "#core/kit/pets/DefeatView.tsx";

/** The shop's holders were stronger. */
export class BuildLockDefeatedView extends DefeatView {
  override render() {
    return this.dialog("ui_pets435");
  }
}
