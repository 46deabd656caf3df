import { LoginData } from "#core/data/LoginData.ts";
import { Caption, colours, Dialog, Name } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { ViewManager } from "#core/view/ViewManager.ts";
import { type Label, Node, Sprite } from "#engine";
import type { BusinessGood } from "../wire.ts";
import { BusinessItem } from "./BusinessItem.tsx";
import { timeLeft } from "./timeLeft.ts";

const hasLeft = () => LoginData.passBusiness.endRemain < 1;

/** A passing trader sells a few goods, each once, for as long as he stays. */
export class BusinessView extends BaseView {
  private timeLabel!: Label;
  private list!: BaseList<BusinessGood>;
  private gate: Node | undefined;

  override render() {
    return (
      <Dialog title="ui_business1" spacing={12} onClose={() => this.close()}>
        <Node size={[580, 170]}>
          <Sprite src="image/dice/trader" size={[170, 170]} x={-190} />
          <Name text="ui_dice123" x={90} y={36} fontSize={38} />
          <Sprite src="image/kit/pill" size={[250, 56]} x={90} y={-36}>
            <Sprite src="image/dice/trader_clock" x={-94} />
            <Caption
              name="timeLabel"
              ref={(label) => (this.timeLabel = label)}
              x={20}
              outlineColor={colours.pillEdge}
            />
          </Sprite>
        </Node>
        <ListField ref={(list) => (this.list = list)} item={BusinessItem} size={[540, 592]} listName="baseList" />
      </Dialog>
    );
  }

  override readonly handlers = { [EventConst.RefreshBusinessItem]: this.showGoods };

  override onOpen() {
    this.showGoods();
    this.timeLabel.string = timeLeft();
    this.schedule(() => {
      if (hasLeft()) this.close();
      else this.timeLabel.string = timeLeft();
    }, 1);
    this.gate = ComponentManager._ins.NewDiceView?.gate("eBusinessGate");
    if (this.gate) ViewManager._ins.limitGiftIconActionIn(this.gate);
    services.showBanner?.();
  }

  override onClose() {
    if (this.gate) ViewManager._ins.limitGiftIconActionOut(this.gate, hasLeft());
    services.destroyBanner?.();
  }

  private showGoods() {
    this.list.replaceAll(LoginData.passBusiness.list);
  }
}
