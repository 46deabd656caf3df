import { DefeatView } from "#core/kit/pets/DefeatView.tsx";
import { MenuCover } from "#core/view/MenuCover.ts";
import { Node, use } from "#engine";

/** The shop's holders were stronger. */
export class BuildLockDefeatedView extends DefeatView {
  override render() {
    const dialog = this.dialog("ui_pets435");
    dialog.add(<Node components={[use(MenuCover)]} />);
    return dialog;
  }
}
