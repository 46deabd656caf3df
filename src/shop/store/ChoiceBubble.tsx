import type { Views } from "#core/feature.ts";
import { Ground, Name, RewardCell } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Button, clamp, fill, Node, Sprite, use, type Vec2 } from "#engine";

const columns = 3;
const pitch = 104;
export const bubbleWidth = 400;

interface Placing {
  /** The slot that the bubble points at, seen from the middle of the screen. */
  slot: Vec2;
  /** How far the bubble may move sideways. */
  room: number;
  /** From the slot's middle to the bubble's edge. */
  gap: number;
}

/** A bubble at a slot in which the player picks one of some rewards. A tap beside it closes it. */
export abstract class ChoiceBubble<Name extends keyof Views> extends BaseView<Name> {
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

  protected offer<T extends { type: string; cnt: number }>(
    options: T[],
    { slot, room, gap }: Placing,
    onPick: (option: T) => void,
  ) {
    const { panel } = this;
    const height = 94 + pitch * Math.ceil(options.length / columns);
    const side = slot.y > 0 ? -1 : 1;
    panel.removeChildren();
    panel.resize(bubbleWidth, height);
    panel.position = { x: clamp(slot.x, -room, room), y: slot.y + side * (height / 2 + gap) };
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
      const onClick = () => {
        onPick(option);
        this.close();
      };
      panel.add(
        <Node {...place} scale={0.85}>
          <RewardCell data={option} />
          <Node name={`Option${index}`} size={[112, 117]} components={[use(Button, { onClick })]} />
        </Node>,
      );
    }
  }
}
