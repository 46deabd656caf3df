/*
 * Shows a parked car with its owner, its time and its points, and offers one action: recall for
 * the player's own car, a duel for somebody else's. The view keeps the site it was opened with and
 * replaces it on each CAR_PROP_CHANGE for the same car, so the actions work on the latest record.
 * Both actions close the view.
 */
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { colours, Dialog, Field, Name, TextButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { formatTime } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { type Button, Layout, Node, RichText, Sprite } from "#engine";
import { recallCar } from "../model/requests.ts";
import { CarAndOwner, carAndOwnerSize } from "../pieces/cars.tsx";
import { pointsIcon } from "../pieces/PointsProgress.tsx";
import { PARKING_CAR_STATE } from "../rules/cars.ts";
import type { ParkingSite } from "../wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** "recycle" is the player's own car; "rob" is somebody else's, on a visited car park. */
    ParkingCarInfoView: { type: "rob" | "recycle"; data: ParkingSite };
  }
}

const { PROTECTED, MONEY_FULL } = PARKING_CAR_STATE;
/**
 * The site's times are in seconds, while formatTime is given milliseconds: 90 becomes 90000.
 */
const asClock = (seconds: number) => formatTime(seconds * 1000, true);

const fact = (y: number, icon: string, words: Node) => (
  <Layout type="row" align="center" spacing={12} height={52} x={-130} y={y} anchor={[0, 0.5]}>
    <Sprite src={icon} size={[44, 46]} />
    {words}
  </Layout>
);

/**
 * Gives two lines, a time above the points. A protected car shows how long its protection lasts,
 * another one its parking time.
 */
function factsOf({ status, money, protectRemain, endRemain, parkingTime }: ParkingSite) {
  const points = formatNum(money);
  if (status === PROTECTED) {
    return [
      fact(28, "image/parking/image/shield", <Name text="park45" values={{ 1: asClock(protectRemain) }} />),
      fact(-28, pointsIcon, <Name text="park46" values={{ 1: points }} />),
    ];
  }
  // A full car no longer counts down: it shows the time it has been parked, in the warning colour,
  // instead of the time that remains.
  const isFull = status === MONEY_FULL;
  const time = (
    <Name string={asClock(isFull ? parkingTime : endRemain)} color={isFull ? colours.short : colours.text} />
  );
  // The full case is a translated phrase around the points, the other the bare number. The const
  // keeps the key a literal type, as the text property needs.
  const words = isFull ? { text: "park42" as const, values: { 1: points } } : { string: points };
  return [
    fact(28, "image/parking/image/clock", time),
    fact(-28, pointsIcon, <RichText {...words} font="Title" fontSize={34} color={colours.text} isOnLight />),
  ];
}

/** A parked car and what it earns; the own one can be taken back, another one grabbed. */
export class ParkingCarInfoView extends BaseView<"ParkingCarInfoView"> {
  private portrait!: Node;
  private state!: Node;
  private recycleBtn!: Button;
  private robBtn!: Button;

  override render() {
    return (
      <Dialog title="park41" onClose={() => this.close()}>
        <Field>
          <Node size={carAndOwnerSize} ref={(node) => (this.portrait = node)} />
          <Node name="State" size={[520, 112]} ref={(node) => (this.state = node)} />
        </Field>
        <TextButton
          name="recycleNode"
          text="park44"
          refusal="park122"
          ref={(button) => (this.recycleBtn = button)}
          onClick={() => this.recall()}
        />
        <TextButton
          name="robNode"
          text="park127"
          refusal="park121"
          colour="red"
          ref={(button) => (this.robBtn = button)}
          onClick={() => this.grab()}
        />
      </Dialog>
    );
  }

  /**
   * The event's payload is passed to drawState as it is, so it has to be a whole site record.
   */
  override readonly handlers: Handlers = { CAR_PROP_CHANGE: this.drawState };

  override draw() {
    const { type, data } = this.data;
    this.recycleBtn.node.active = type === "recycle";
    this.robBtn.node.active = type === "rob";
    this.portrait.removeChildren();
    // Owner and car cannot change while the view is open, so the portrait is drawn here and not
    // with each change of state.
    this.portrait.add(<CarAndOwner site={data} nameUnits={12} />);
    // The site is compared with itself here and passes both checks, so the first drawing takes the
    // same path as later ones.
    this.drawState(data);
  }

  override onEffectComplete() {
    services.showGuide?.(GuideEventType.GuideParking, 2);
  }

  private drawState(site: ParkingSite) {
    const { siteId, fid, carId } = this.data.data;
    // The event is sent for other sites too; those leave this view as it is.
    if (site.siteId !== siteId) return;
    // Another car has taken the site, and the buttons must not act on that one.
    if (site.fid !== fid || site.carId !== carId) return this.close();
    // The ids are equal at this point, so the next event is still compared with the same car.
    this.data.data = site;
    // Sets both buttons, though draw has left just one of them active.
    this.recycleBtn.interactable = this.robBtn.interactable = site.status !== PROTECTED;
    this.state.removeChildren();
    this.state.add(<Node>{factsOf(site)}</Node>);
  }

  private recall() {
    // The callback may run after the view has closed, so it goes through an event and touches
    // nothing of the view.
    recallCar(this.data.data.carId, (points) => EventCenter.dispatchEvent("SHOW_MONEY_ANI", points));
    this.close();
  }

  private grab() {
    // The selection view gets the latest site record, against which it watches for a change of
    // car.
    openView(ViewType.ParkingPKSelectView, this.data.data);
    this.close();
  }
}
