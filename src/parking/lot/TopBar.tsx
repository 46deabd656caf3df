/*
 * Builds the top strip of the parking screen and the tip that hangs below it. The owner assigns
 * `onClose`. Help opens a view of its own, while the shield button shows a node that is already
 * here but inactive. The time pill gets a function instead of a number, so it can ask again for
 * the time left.
 */
import { colours, HudButton, IconButton, Line } from "#core/kit/index.ts";
import { TimePill } from "#core/kit/values/TimePill.tsx";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatTimeLeft, timeOr } from "#core/utils/times.ts";
import { openView } from "#core/view/openView.ts";
import { Component, Node, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { GiftPackButton } from "../pieces/GiftPackButton.tsx";

/**
 * Reads the record at the call, because the one in `LoginData` can be replaced; without a record
 * the result is 0.
 */
const remain = () => ParkingProxy.activityData?.endRemain ?? 0;

/** The way out, the time left, the explanations and the gift pack. */
export class TopBar extends Component {
  onClose: () => void = () => {};
  private protectNode!: Node;

  override render() {
    return (
      <Node size={[750, 116]}>
        <IconButton kind="back" name="closeBtn" x={-318} onClick={() => this.onClose()} />
        <TimePill
          size={[340, 54]}
          x={-76}
          time={{ name: "Time", fontSize: 28, outlineWidth: 3, format: timeOr("park67", formatTimeLeft), remain }}
        />
        <HudButton
          name="BtnProtect"
          icon="image/parking/image/shield"
          text="park141"
          x={206}
          scale={0.86}
          onClick={() => this.toggleTip()}
        />
        <HudButton
          name="BtnHelp"
          icon="image/parking/image/help"
          text="park5"
          x={312}
          scale={0.86}
          onClick={() => openView(ViewType.ParkingHelpView)}
        />
        <GiftPackButton name="BtnParkGift" x={300} y={-262} />
        <Sprite
          name="protectNode"
          src="image/kit/row_orange"
          size={[480, 132]}
          x={105}
          y={-126}
          active={false}
          touch={{ end: () => this.toggleTip() }}
          ref={({ node }) => (this.protectNode = node)}
        >
          <Line text="park142" maxWidth={430} y={3} color={colours.text} />
        </Sprite>
      </Node>
    );
  }

  /**
   * Both the shield button and a touch on the tip lead here, so either one closes an open tip.
   */
  private toggleTip() {
    this.protectNode.active = !this.protectNode.active;
  }
}
