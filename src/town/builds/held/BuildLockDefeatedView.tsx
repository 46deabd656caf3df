import { DefeatView } from "#core/flows/navigation/DefeatView.tsx";
import { MenuCover } from "#core/view/MenuCover.ts";
import { Node, use } from "#engine";

/** Shown after a lost fight for a shop. */
export class BuildLockDefeatedView extends DefeatView {
  override render() {
    const dialog = this.dialog("ui_pets435");
    dialog.add(<Node components={[use(MenuCover)]} />);
    return dialog;
  }
}
