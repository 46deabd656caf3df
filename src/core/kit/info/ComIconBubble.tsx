import type { Node } from "#engine";
import { isQQ } from "../../utils/channel.ts";
import type { RewardObj } from "../../utils/rewards.ts";
import { Line, Name } from "../values/labels.tsx";
import { BubbleView } from "./BubbleView.tsx";

export interface IconBubbleData {
  /** What the bubble points at. */
  node: Node;
  obj: Pick<RewardObj, "name" | "desc"> & { qqDesc?: string };
}

declare module "#core/feature.ts" {
  interface Views {
    ComIconBubble: IconBubbleData;
  }
}

/** A tooltip with an item's name and description. */
export class ComIconBubble extends BubbleView<"ComIconBubble"> {
  override onOpen() {
    const { node, obj } = this.data;
    const description = (isQQ() && obj.qqDesc) || obj.desc;
    // Some only repeat the name, with a place for a count that nobody knows here.
    const words = description.includes("%s") ? "" : description;
    this.bubble.show(node, [
      obj.name && <Name string={obj.name} fontSize={30} />,
      words && <Line string={words} align="center" maxWidth={380} />,
    ]);
  }
}
