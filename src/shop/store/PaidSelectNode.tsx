import { Ground, Name, RewardCell } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Button, clamp, fill, Node, Sprite, stage, use, type Vec2 } from "#engine";
import type { HotPackChoice } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** `pos` is the slot's place on the stage. `onSelect` is not called when the player closes it without a choice. */
    PaidSelectNode: { options: HotPackChoice[]; pos: Vec2; onSelect: (option: HotPackChoice) => void };
  }
}

const columns = 3;
const pitch = 104;
const width = 400;

/** Lets the player pick a reward for a slot of a hot pack, in a bubble at that slot. */
export class PaidSelectNode extends BaseView<"PaidSelectNode"> {
  private panel!: Node;

  override render() {
    const close = use(Button, { onClick: () => this.close(), sound: "normal_close_btn", pressedScale: 1 });
    return (
      <Node margins={fill}>
        <Ground name="BtnClose" src="image/kit/item_mask" opacity={110} components={[close]} />
        <Node name="effectNode" ref={(node) => (this.panel = node)} touch={{}} />
      </Node>
    );
  }

  override onOpen() {
    const { panel } = this;
    const { options, pos } = this.data;
    const slot = this.node.toLocal(pos);
    const height = 94 + pitch * Math.ceil(options.length / columns);
    const side = slot.y > 0 ? -1 : 1;
    const room = (stage.width - width) / 2 - 10;
    panel.removeChildren();
    panel.resize(width, height);
    panel.position = { x: clamp(slot.x, -room, room), y: slot.y + side * (height / 2 + 74) };
    panel.add(<Ground src="image/paid/shop/bubble" />);
    panel.add(
      <Sprite
        name="arrow"
        src="image/paid/shop/bubble_tail"
        x={slot.x - panel.x}
        y={-side * (height / 2 + 5)}
        scaleY={-side}
      />,
    );
    panel.add(<Name text="pay_pickOne" fontSize={28} y={height / 2 - 40} align="center" />);
    for (const [index, option] of options.entries()) {
      const place = { x: ((index % columns) - 1) * 116, y: height / 2 - 124 - pitch * Math.floor(index / columns) };
      panel.add(
        <Node {...place} scale={0.85}>
          <RewardCell data={{ type: option.rewardType, cnt: option.rewardVal }} />
          <Node
            name={`Option${index}`}
            size={[112, 117]}
            components={[use(Button, { onClick: () => this.onNodeClick(option) })]}
          />
        </Node>,
      );
    }
  }

  private onNodeClick(option: HotPackChoice) {
    this.data.onSelect(option);
    this.close();
  }
}
