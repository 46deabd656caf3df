import { fill, Node } from "#engine";
import type { Views } from "../../feature.ts";
import { BaseView } from "../../view/BaseView.ts";
import { Bubble } from "../panels/Bubble.tsx";

/** A bubble that points at a node. Any touch closes it and still reaches what lies below, such as a list that scrolls. */
export abstract class BubbleView<Name extends keyof Views = never> extends BaseView<Name> {
  protected bubble!: Bubble;

  override render() {
    const end = () => this.hide();
    return (
      <Node margins={fill} touch={{ end, cancel: end, wheel: end, swallow: false }}>
        <Bubble ref={(bubble) => (this.bubble = bubble)} />
      </Node>
    );
  }
}
