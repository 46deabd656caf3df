import { Node } from "#engine";
import type { RewardObj } from "../../utils/rewards.ts";
import { Utils } from "../../utils/Utils.ts";
import { BaseView } from "../../view/BaseView.ts";
import { Bubble } from "../Bubble.tsx";
import { Line, Name } from "../labels.tsx";

export interface IconBubbleData {
  /** What the bubble points at. */
  node: Node;
  obj: Pick<RewardObj, "name" | "desc"> & { qqDesc?: string };
}

const fill = { left: 0, right: 0, top: 0, bottom: 0 };

/** Says what a thing is and what it is for. The next touch, wherever it is meant to go, ends it. */
export class ComIconBubble extends BaseView<IconBubbleData> {
  private bubble!: Bubble;

  override render() {
    return (
      <Node margins={fill} touch={{ end: () => this.hide(), swallow: false }}>
        <Bubble ref={(bubble) => (this.bubble = bubble)} />
      </Node>
    );
  }

  override onOpen() {
    const { node, obj } = this.data;
    const words = (Utils.isQQ() && obj.qqDesc) || obj.desc;
    this.bubble.show(node, [
      obj.name && <Name string={obj.name} fontSize={30} />,
      words && <Line string={words} align="center" maxWidth={380} />,
    ]);
  }
}
