import { EventCenter } from "#core/EventCenter.ts";
import { Glow, Twinkle } from "#core/kit/effects/Glow.tsx";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Component, Node, Sprite, tween, use } from "#engine";
import { lostThingPicture, markFound } from "./quest.ts";

/** The lost thing, where it lies on the island. It hops now and then, or nobody would see it among all the others. */
export class EventsLookingItem extends Component {
  override render() {
    const thing = <Sprite src={lostThingPicture()} fit={[72, 72]} angle={-14} />;
    tween(thing)
      .delay(1.5)
      .to(0.18, { y: 26, angle: 10 }, "quadOut")
      .to(0.18, { y: 0, angle: -14 }, "quadIn")
      .repeat()
      .start();
    return (
      <Node name="EventsLookingItem" size={[110, 110]} components={[use(Button, { onClick: pickUp })]}>
        <Glow side={130} />
        <Sprite src="image/kit/shadow" size={[66, 20]} y={-30} />
        {thing}
        <Twinkle x={28} y={28} />
      </Node>
    );
  }
}

function pickUp() {
  markFound();
  openView(ViewType.EventsLooking);
  EventCenter.dispatchEvent(EventConst.EventsLookingGateRefresh);
}
