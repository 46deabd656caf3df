/*
 * Lists the places in `pet.Data.outings`, one `PetsEgressItem` for each. The view keeps no copy of
 * its own: `takeTrips` stores a reply and dispatches `RefreshEgressList`, and `draw` then hands
 * the list the current places.
 */
import { Panel } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { pet } from "../model/PetsProxy.ts";
import type { PetOuting } from "../wire.ts";
import { PetsEgressItem } from "./PetsEgressItem.tsx";

/** The places that pets can be sent to. */
export class PetsEgressView extends BaseView {
  private list!: BaseList<PetOuting>;

  override readonly handlers = { [EventConst.RefreshEgressList]: this.draw };

  override render() {
    return (
      <Panel title="ui_pets29" onBack={() => this.close()}>
        <BaseList<PetOuting>
          name="Places"
          ref={(list) => (this.list = list)}
          item={PetsEgressItem}
          spacing={16}
          top={20}
          bottom={30}
          margins={{ left: 0, right: 0, top: 0, bottom: 0 }}
        />
      </Panel>
    );
  }

  override draw() {
    this.list.replaceAll(pet.Data.outings);
  }
}
