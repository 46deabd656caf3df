import { Dialog, Field } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { ExBaseList } from "#core/view/ExBaseList.tsx";
import { mergeData } from "../model/mergeData.ts";
import { mergeActionUpdate } from "../model/moveQueue.ts";
import { MergeAtlasList } from "./MergeAtlasList.tsx";

/** Every chain with the levels that the player has found. */
export class MergeAtlas extends BaseView {
  private list!: ExBaseList;

  override readonly handlers = { [EventConst.MergeRegreshData]: this.draw };

  override render() {
    return (
      <Dialog title="mergeDes165" width={690} onClose={() => this.close()}>
        <Field width={640}>
          <ExBaseList ref={(list) => (this.list = list)} item={MergeAtlasList} spacing={14} size={[600, 880]} />
        </Field>
      </Dialog>
    );
  }

  override onOpen() {
    // What was just merged counts as found once the server knows of it.
    mergeActionUpdate();
  }

  override draw() {
    this.list.replaceAll(mergeData.atlas);
  }
}
