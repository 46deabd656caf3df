import { EventCenter } from "#core/EventCenter.ts";
import { Twinkle } from "#core/kit/effects/Glow.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Component, Node, Sprite, use } from "#engine";
import { lostThingPicture, markFound } from "./quest.ts";

/** The lost thing, where it lies on the island. */
export class EventsLookingItem extends Component {
  override render() {
    return (
      <Node name="EventsLookingItem" size={[90, 90]} components={[use(Button, { onClick: pickUp })]}>
        <Sprite src="image/kit/shadow" size={[56, 18]} y={-22} />
        <Sprite src={lostThingPicture()} fit={[56, 56]} angle={-14} />
        <Twinkle x={22} y={22} />
      </Node>
    );
  }
}

function pickUp() {
  markFound();
  openView(ViewType.EventsLooking);
  EventCenter.dispatchEvent(EventConst.EventsLookingGateRefresh);
}
