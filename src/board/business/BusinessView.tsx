/*
 * Lists the trader's goods and closes itself when his time is up. Goods and time both come from
 * `LoginData.passBusiness`, which a purchase replaces before its event triggers `draw`. The
 * trader's icon on the board is looked up at opening and handed to ViewManager then and again at
 * closing.
 */
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Dialog, Name } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { TimePill } from "#core/kit/values/TimePill.tsx";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { formatHours } from "#core/utils/times.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { Node, Sprite } from "#engine";
import { BusinessItem } from "./BusinessItem.tsx";
import type { BusinessGood } from "./wire.ts";

/**
 * A function, not a stored value, so that it also reads the record that a purchase puts in place.
 */
const remain = () => LoginData.passBusiness.endRemain;
/**
 * A rest below 1 counts as gone: 0.5 closes the view, 1 does not yet.
 */
const hasLeft = () => remain() < 1;

/** A passing trader sells a few goods, each once, for as long as he stays. */
export class BusinessView extends BaseView {
  override readonly hasBanner = true;
  private list!: BaseList<BusinessGood>;
  private gate: Node | undefined;

  override render() {
    return (
      <Dialog title="ui_business1" spacing={12} onClose={() => this.close()}>
        <Node size={[580, 230]}>
          <Sprite src="image/dice/stall" />
          <Name text="ui_dice123" x={92} y={30} fontSize={36} />
          <TimePill
            size={[230, 50]}
            x={92}
            y={-30}
            hasClock
            time={{ name: "timeLabel", format: formatHours, remain }}
          />
        </Node>
        <ListField ref={(list) => (this.list = list)} item={BusinessItem} size={[540, 592]} listName="baseList" />
      </Dialog>
    );
  }

  override readonly handlers = { [EventConst.RefreshBusinessItem]: this.draw };

  override onOpen() {
    this.schedule(() => hasLeft() && this.close(), 1);
    // Undefined without a board view; both icon actions are then skipped.
    this.gate = ComponentManager._ins.NewDiceView?.gate("eBusinessGate");
    if (this.gate) ViewManager._ins.limitGiftIconActionIn(this.gate);
  }

  override onClose() {
    // Asked anew at closing: false if the player closes early, true if the time ran out.
    if (this.gate) ViewManager._ins.limitGiftIconActionOut(this.gate, hasLeft());
  }

  override draw() {
    this.list.replaceAll(LoginData.passBusiness.list);
  }
}
