import { fill, Node } from "#engine";
import { BaseView } from "../../view/BaseView.ts";

/** Blocks all touches for as long as it is shown. */
export class MaskView extends BaseView {
  override render() {
    return <Node margins={fill} touch={{}} />;
  }
}
