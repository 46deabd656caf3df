/*
 * Announces one cell kind by picture and text, then removes itself. Opening works in two steps:
 * `render` builds the row and keeps its sprite and text, and `onOpen` fills both from what
 * `getDropItemObj` makes of the view's data. A timer that is started there closes the view without
 * any tap.
 */
import { colours, Ground } from "#core/kit/index.ts";
import { panelTop } from "#core/kit/panels/Dialog.tsx";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { fill, Layout, Node, RichText, Sprite } from "#engine";
import { getDropItemObj } from "../model/DiceProxy.ts";
import type { DiceGridType } from "../wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    TipDrupItemView: DiceGridType;
  }
}

/** Says for a moment what has just dropped onto the board. It blocks no touches. */
export class TipDrupItemView extends BaseView<"TipDrupItemView"> {
  private icon!: Sprite;
  private des!: RichText;

  override render() {
    return (
      <Node margins={fill}>
        <Node name="effectNode" margins={{ top: panelTop() + 40, centerX: 0 }}>
          <Layout type="row" align="center" spacing={12} paddingLeft={24} paddingRight={34} height={92}>
            <Ground src="image/kit/toast_dark" />
            <Sprite ref={(icon) => (this.icon = icon)} fit={[72, 72]} />
            <RichText name="Des" ref={(des) => (this.des = des)} fontSize={30} color={colours.white} />
          </Layout>
        </Node>
      </Node>
    );
  }

  override onOpen() {
    // Both strings are empty for a kind that does not drop, which is also how `isDropItem` tells
    // such kinds.
    const { icon, des } = getDropItemObj(this.data);
    this.icon.src = icon;
    this.des.string = i18n.t(des);
    this.scheduleOnce(() => this.close(), 1.5);
  }
}
