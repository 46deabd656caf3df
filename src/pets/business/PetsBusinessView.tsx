/*
 * Lists the merchant's offers from the pet model under a countdown, and closes when the time is
 * up. Opening starts a tick each second and runs an icon action on the pet home's gate, and
 * closing undoes both. When the offers change, an event swings the old boards out, redraws the
 * list and swings the new ones in.
 */
import { ViewManager } from "#core/flows/ViewManager.ts";
import { colours, Dialog, Line } from "#core/kit/index.ts";
import { TimePill } from "#core/kit/values/TimePill.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { formatHours } from "#core/utils/times.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, Sprite } from "#engine";
import { petHome } from "../home/petHome.ts";
import { pet } from "../model/PetsProxy.ts";
import { checkBusiness } from "./businessTime.ts";
import { PetsBusinessItem } from "./PetsBusinessItem.tsx";
import type { PetBusinessOffer } from "./wire.ts";

/** The pet merchant's shop: boxes for goods, for a limited time. */
export class PetsBusinessView extends BaseView {
  override readonly hasBanner = true;
  private list!: BaseList<PetBusinessOffer>;
  private gate?: Node;

  override readonly handlers = { [EventConst.RefreshPetBusinessItem]: this.refreshBusinessItem };

  override render() {
    return (
      <Dialog title="ui_pets355" spacing={18} onClose={() => this.close()}>
        <Node size={[580, 230]}>
          <Sprite src="image/pets/scenes/stall" />
          <Line text="ui_pets356" x={92} y={28} maxWidth={390} color={colours.text} />
          <TimePill
            size={[200, 50]}
            x={86}
            y={-30}
            time={{ name: "Time", format: formatHours, remain: () => pet.Data.petBusiness?.remain }}
          />
        </Node>
        <BaseList<PetBusinessOffer>
          ref={(list) => (this.list = list)}
          item={PetsBusinessItem}
          layoutType="vertical"
          spacing={12}
          size={[580, 510]}
        />
        <Line text="ui_pets357" />
      </Dialog>
    );
  }

  override draw() {
    this.list.replaceAll(pet.Data.petBusiness?.list ?? []);
  }

  override onOpen() {
    this.schedule(this.tick, 1);
    // The node is kept so that `onClose` acts on the same gate as `onOpen`. Without a pet home
    // there is none, and both skip the action.
    this.gate = petHome()?.gates.ePetBusinessGate.node;
    if (this.gate) ViewManager._ins.limitGiftIconActionIn(this.gate);
  }

  override onClose() {
    this.unschedule(this.tick);
    if (this.gate) ViewManager._ins.limitGiftIconActionOut(this.gate);
  }

  private tick = () => {
    if (!checkBusiness()) this.close();
  };

  /**
   * An index for which the list has no row gives an empty array, which `flatMap` drops, so callers
   * get only rows that exist.
   */
  private get rows() {
    return this.list.listData.flatMap(
      (_, index) => this.list.getItemByIndex(index)?.getComponent(PetsBusinessItem) ?? [],
    );
  }

  /** The boards swing out from the last row up, and the new ones in from the first row down. */
  private refreshBusinessItem() {
    const refill = () => {
      this.draw();
      for (const [index, row] of this.rows.entries()) row.actBroad(true, 0.1 * index);
    };
    // `rows` builds a new array at each call, so reversing it leaves the list alone. Turn 0 is the
    // last row: it has no delay and carries `refill`, which therefore runs after about 0.5
    // seconds.
    for (const [turn, row] of this.rows.reverse().entries())
      row.actBroad(false, 0.1 * turn, turn === 0 ? refill : undefined);
  }
}
