import { Caption, colours, HudButton, IconButton, Line } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { openView } from "#core/view/ways.ts";
import { Component, type Label, Node, Sprite } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { GiftPackButton } from "../pieces/GiftPackButton.tsx";

/** The way out, the time left, the explanations and the gift pack. */
export class TopBar extends Component {
  onClose: () => void = () => {};
  private time!: Label;
  private protectNode!: Node;

  override render() {
    return (
      <Node size={[750, 116]}>
        <IconButton kind="back" name="closeBtn" x={-318} onClick={() => this.onClose()} />
        <Sprite src="image/kit/pill" size={[340, 54]} x={-76}>
          <Caption
            name="Time"
            ref={(label) => (this.time = label)}
            fontSize={28}
            outlineColor={colours.pillEdge}
            outlineWidth={3}
          />
        </Sprite>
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

  override onEnable() {
    this.drawTime();
    this.schedule(this.drawTime, 1);
  }

  private drawTime = () => {
    const left = ParkingProxy.activityData?.endRemain ?? 0;
    this.time.string = left > 0 ? i18n.t("park71") + formatTimeUnit(left * 1000) : i18n.t("park67");
  };

  private toggleTip() {
    this.protectNode.active = !this.protectNode.active;
  }
}
