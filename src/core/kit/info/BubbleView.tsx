import { Node } from "#engine";
import { BaseView } from "../../view/BaseView.ts";
import { Bubble } from "../Bubble.tsx";

const fill = { left: 0, right: 0, top: 0, bottom: 0 };

/** A bubble that tells something about a node. The next touch, wherever it is meant to go, ends it. */
export abstract class BubbleView<Data> extends BaseView<Data> {
  protected bubble!: Bubble;

  override render() {
    return (
      <Node margins={fill} touch={{ end: () => this.hide(), swallow: false }}>
        <Bubble ref={(bubble) => (this.bubble = bubble)} />
      </Node>
    );
  }
}
