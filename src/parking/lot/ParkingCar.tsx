/*
 * Draws one parked car and keeps its numbers running. Each update lets countCar advance the site's
 * data, then redraws either the texts alone or, after a change of status, all the decorations.
 * Which buttons, sign and dialogs are offered depends on whose car it is, whether the player is
 * visiting, the protection and the number of expel cards. Open car dialogs hear of changes through
 * an event.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { type ButtonColour, Caption, colours, Fit, Line, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { genderUrl } from "#core/utils/ResourceUrl.ts";
import { formatTime } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, type Label, Layout, Node, Sprite, use } from "#engine";
import { countCar } from "../model/counting.ts";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { recallCar } from "../model/requests.ts";
import { DriverHead } from "../pieces/cars.tsx";
import { PARKING_CAR_STATE } from "../rules/cars.ts";
import type { ParkingSite } from "../wire.ts";

const { PROTECTED, MAKE_MONEY, MONEY_FULL } = PARKING_CAR_STATE;
const fullColour = 0x2ee620;
/**
 * Dialogs that may be showing a car's data while it changes; report stays silent unless one of
 * them is open.
 */
const followers = [
  ViewType.ParkingCarInfoView,
  ViewType.ParkingExpelView,
  ViewType.ParkingStickView,
  ViewType.ParkingPKSelectView,
];

/** A car on a site, with its owner, its count-down or points, and what the player can do with it. */
export class ParkingCar extends BaseItem<ParkingSite> {
  private carSpr!: Sprite;
  private decorations!: Node;
  private caption!: Label;
  private timeLab: Label | null = null;
  /**
   * The status that the decorations were built for. A difference from the data tells update to
   * build them anew.
   */
  private drawnStatus?: PARKING_CAR_STATE;

  override render() {
    return (
      <Node name="car">
        <Sprite name="carSpr" ref={(sprite) => (this.carSpr = sprite)} components={[this.opens()]} />
        <Node ref={(node) => (this.decorations = node)} />
      </Node>
    );
  }

  override onData() {
    this.carSpr.src = ParkingProxy.getCarSprite(this.data.lvl);
    // Counted before drawing, so that the first picture already has the current status and
    // numbers.
    countCar(this.data);
    this.drawState();
    this.report();
  }

  override update() {
    // A false result from countCar ends the update here, without drawing or reporting.
    if (!countCar(this.data)) return;
    if (this.data.status === this.drawnStatus) this.drawNumbers();
    else this.drawState();
    this.report();
  }

  /** Leaves only the car itself, for driving off. */
  hideAll() {
    this.decorations.active = false;
  }

  /**
   * Builds everything around the car anew, since buttons, sign and caption colour hang on the
   * status. ParkingView also calls it on UPDATE_EXPEL, because the number of expel cards decides
   * on the expel button and the ticket hint.
   */
  drawState() {
    const { data } = this;
    this.drawnStatus = data.status;
    // Cleared before the rebuild. renderSign sets it again if the clock is shown; otherwise
    // drawNumbers would go on writing to a label that has been removed.
    this.timeLab = null;
    this.decorations.removeChildren();
    this.decorations.add(
      <Node>
        {data.status === PROTECTED && <Sprite src="image/parking/image/shield" x={126} y={-10} />}
        <DriverHead name="headImg" of={data} x={-136} y={36} scale={0.62} components={[this.opens()]} />
        <Sprite name="sexImg" src={genderUrl(data.gender)} x={-108} y={8} fit={[28, 28]} />
        <Sprite name="nameNode" src="image/kit/pill" size={[240, 50]} x={-60} y={-84}>
          <Caption
            name="nameLab"
            ref={(label) => (this.caption = label)}
            fontSize={26}
            color={data.status === MONEY_FULL ? fullColour : colours.white}
            outlineColor={colours.pillEdge}
            outlineWidth={3}
            components={[use(Fit, { width: 214 })]}
          />
        </Sprite>
        <Layout type="row" spacing={8} anchor={[0, 0.5]} x={68} y={-84}>
          {this.renderButtons()}
        </Layout>
        {this.renderSign()}
      </Node>,
    );
    // Comes last, because the caption and the clock's label exist only after the tree above is
    // built.
    this.drawNumbers();
  }

  private get isOwn() {
    return this.data.fid === LoginData.uid;
  }

  private get isProtected() {
    // Relies on the numeric order of the states: PROTECTED and whatever lies below it count as
    // protected.
    return this.data.status <= PROTECTED;
  }

  /**
   * The player's own car can be taken back, wherever it stands. On a visited car park another's
   * car can be robbed; at home a guest can be ticketed and, with at least one expel card and no
   * protection, expelled.
   */
  private renderButtons() {
    const { isProtected, data } = this;
    const action = (name: string, text: TextKey, colour: ButtonColour, refusal: TextKey, onClick: () => void) => (
      <TextButton
        {...{ name, text, colour, refusal, onClick }}
        isSmall
        size={[96, 66]}
        ref={(button) => (button.interactable = !isProtected)}
      />
    );
    if (this.isOwn) return action("recycleNode", "park75", "green", "park122", () => this.takeBack());
    if (ParkingProxy.visitedUid)
      return action("robNode", "park86", "red", "park121", () => openView(ViewType.ParkingPKSelectView, data));
    return [
      action("stickNode", "park85", "blue", "park137", () => openView(ViewType.ParkingStickView, data)),
      !isProtected &&
        ParkingProxy.expelCards > 0 &&
        action("expelNode", "park43", "red", "park137", () => openView(ViewType.ParkingExpelView, data)),
    ];
  }

  /** What stands above the car: the own car's clock, or the hint to ticket a guest. */
  private renderSign() {
    if (this.isOwn && this.data.status === MAKE_MONEY) {
      return (
        <Sprite name="timeNode" src="image/kit/white_24" size={[164, 48]} x={190} y={40}>
          <Sprite src="image/parking/image/clock" x={-58} />
          <Line name="timeLab" ref={(label) => (this.timeLab = label)} x={18} fontSize={24} color={colours.text} />
        </Sprite>
      );
    }
    // The hint is left for one case: an unprotected guest on the player's own car park while there
    // are no expel cards.
    if (this.isOwn || this.isProtected || ParkingProxy.visitedUid || ParkingProxy.expelCards > 0) return null;
    return (
      <Sprite name="stickTipNode" src="image/kit/white_24" size={[164, 78]} x={190} y={44}>
        <Line text="park87" fontSize={22} color={colours.text} maxWidth={140} align="center" />
      </Sprite>
    );
  }

  private drawNumbers() {
    const { protectRemain, endRemain, money } = this.data;
    // A protected car shows its remaining protection, and any other its points. The remains are
    // multiplied by 1000 for formatTime, so 90 is passed as 90000.
    this.caption.string = this.isProtected
      ? i18n.t("park10", { 1: formatTime(protectRemain * 1000, true) })
      : i18n.t("park124", { 1: formatNum(money) });
    if (this.timeLab) this.timeLab.string = formatTime(endRemain * 1000, true);
  }

  private report() {
    if (followers.some((view) => UIView._ins.isShow(view))) EventCenter.dispatchEvent("CAR_PROP_CHANGE", this.data);
  }

  /**
   * Makes a new Button at each call, as both the car and the driver's head need one.
   */
  private opens = () => use(Button, { onClick: () => this.onTap() });

  /**
   * Chooses in the same order as renderButtons: own car, then visited car park, then guest at
   * home. Protection plays no part here, so a tap opens the dialog for a protected car too.
   */
  private onTap() {
    const { data } = this;
    if (this.isOwn) openView(ViewType.ParkingCarInfoView, { type: "recycle", data });
    else if (ParkingProxy.visitedUid) openView(ViewType.ParkingCarInfoView, { type: "rob", data });
    else openView(ParkingProxy.expelCards > 0 ? ViewType.ParkingExpelView : ViewType.ParkingStickView, data);
  }

  private takeBack() {
    // The points from the reply go out as an event, and ParkingView makes the coins fly.
    recallCar(this.data.carId, (points) => EventCenter.dispatchEvent("SHOW_MONEY_ANI", points));
  }
}
