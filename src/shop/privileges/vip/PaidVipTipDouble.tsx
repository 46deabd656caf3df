/*
 * Shows a tilted mark to holders of the life card, checked each time the component is enabled.
 */
import { Caption, colours, Fit } from "#core/kit/index.ts";
import { isForeverVip } from "#core/utils/vip.ts";
import { Component, Node, Sprite, use } from "#engine";

/** Tells the holder of the life card that this view's reward is doubled. */
export class PaidVipTipDouble extends Component {
  private mark!: Node;

  override render() {
    this.mark = (
      <Sprite name="VipDouble" src="image/kit/btn_purple_small" size={[200, 56]} angle={8} y={40}>
        <Caption
          text="ui_video44"
          fontSize={24}
          outlineColor={colours.purpleEdge}
          outlineWidth={3}
          y={4}
          components={[use(Fit, { width: 176 })]}
        />
      </Sprite>
    );
    return <Node>{this.mark}</Node>;
  }

  override onEnable() {
    // Switches the mark alone and leaves the component's own node active. A card bought meanwhile
    // shows at the next enabling.
    this.mark.active = isForeverVip();
  }
}
