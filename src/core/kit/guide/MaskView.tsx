import { Node } from "#engine";
import { BaseView } from "../../view/BaseView.ts";

/** Takes all touches for as long as it is shown. */
export class MaskView extends BaseView {
  override render() {
    return <Node margins={{ left: 0, right: 0, top: 0, bottom: 0 }} touch={{}} />;
  }
}
