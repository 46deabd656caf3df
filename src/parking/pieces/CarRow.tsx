/*
 * Draws a car's row with its place, earnings and badge, and keeps it current between replies.
 * `onData` counts the record on and builds the row; `update` counts again and changes just the
 * earnings text, or rebuilds the row if the status has moved on. The record is changed in place,
 * so the status of the last drawing is kept apart in `drawnStatus`. Subclasses supply the buttons.
 */
import { Caption, colours, Fit, Ground, Name, pointsOut } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { formatTime } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, Node, type PhraseValues, RichText, Sprite, use } from "#engine";
import { countCar } from "../model/counting.ts";
import { goToCarPark } from "../model/requests.ts";
import { PARKING_CAR_STATE } from "../rules/cars.ts";
import type { ParkingCarRecord } from "../wire.ts";
import { CarTile } from "./cars.tsx";

const { IDLE, PROTECTED, MAKE_MONEY, MONEY_FULL } = PARKING_CAR_STATE;

type Phrase = { text: TextKey; values?: PhraseValues };
const phrase = (text: TextKey, value: string | number): Phrase => ({ text, values: { 1: value } });

/**
 * An idle car stands nowhere, so its line gives the configured protection time instead of a host.
 */
function firstLine({ status, fid, name, configProtectTime }: ParkingCarRecord): Phrase {
  if (status === IDLE) return phrase("park56", formatTime(configProtectTime * 1000, true));
  return phrase("park55", fid === LoginData.uid ? i18n.t("park66") : ReplaceCharEx(name, 8, "..."));
}

/**
 * An idle car shows its output times 60: a `configOutput` of 2 appears as 120. The times are in
 * seconds and the formatter is given milliseconds.
 */
function secondLine({ status, configOutput, protectRemain, money }: ParkingCarRecord): Phrase {
  if (status === IDLE) return phrase("park57", formatNum(60 * configOutput));
  if (status === PROTECTED) return phrase("park54", formatTime(protectRemain * 1000, true));
  return status === MAKE_MONEY ? phrase("park58", formatNum(money)) : { text: "park59" };
}

function badgeOf({ status, pasteCnt }: ParkingCarRecord): { src: string; edge: number; words: Phrase } {
  // A full car is handled first because its badge ignores the tickets.
  if (status === MONEY_FULL)
    return { src: "image/parking/image/lvUpRed", edge: colours.redEdge, words: { text: "park61" } };
  // With a `pasteCnt` of 2 the badge reads park63 with the value 2, whether the car is protected
  // or earning; with 0 it takes the given text.
  const ticketsOr = (text: TextKey) => (pasteCnt > 0 ? phrase("park63", pasteCnt) : { text });
  return status === PROTECTED
    ? { src: "image/parking/image/lvUpBlue", edge: colours.blueEdge, words: ticketsOr("park62") }
    : { src: "image/parking/image/lvUpGreen", edge: colours.greenEdge, words: ticketsOr("park60") };
}

/** One of the player's unlocked cars in a list: where it stands and what it earns, counted on. */
export abstract class CarRow extends BaseItem<ParkingCarRecord> {
  private second!: RichText;
  private drawnStatus?: PARKING_CAR_STATE;

  /** The buttons at the right; called again when the car's status changes. */
  protected abstract renderAction(): Node;

  override render() {
    return <Node size={[620, 164]} />;
  }

  /**
   * The result of `countCar` does not matter here, since a new record needs a full drawing anyway.
   */
  override onData() {
    this.node.subject = this.data.carId;
    countCar(this.data);
    this.draw();
  }

  override update() {
    // Idle and full cars stop here, as does a frame in which no new second is due.
    if (!this.data || !countCar(this.data)) return;
    // The status picks the phrase, so under the same status just the number differs. A change from
    // protected to earning also affects the badge and the buttons, and needs the full drawing.
    if (this.data.status === this.drawnStatus) Object.assign(this.second, secondLine(this.data));
    else this.draw();
  }

  /**
   * Replaces all children, so `second` is set anew by the ref below and an open badge tip is lost.
   */
  protected draw() {
    const { data } = this;
    const { fid: uid, name, headImg } = data;
    const left = { x: -150, anchor: [0, 0.5] as [number, number] };
    const line = { ...left, fontSize: 24, isOnLight: true };
    // Attached to the place line when there is a host; an idle car's line is not a link.
    const link = use(Button, { onClick: () => goToCarPark({ uid, name, headImg }), pressedScale: 1 });
    const action = <Node x={222}>{this.renderAction()}</Node>;
    this.drawnStatus = data.status;
    this.node.removeChildren();
    this.node.add(
      <Node size={[620, 164]} components={action.findComponent(Button) ? [pointsOut(action)] : []}>
        <Ground src="image/kit/row" />
        <CarTile lvl={data.lvl} x={-230} y={4} />
        <Name text={data.carName} {...left} y={46} fontSize={30} components={[use(Fit, { width: 160 })]} />
        <RichText name="Place" {...firstLine(data)} {...line} y={2} components={uid ? [link] : []} />
        <RichText name="Earnings" {...secondLine(data)} {...line} y={-38} ref={(text) => (this.second = text)} />
        {action}
        {data.status !== IDLE && this.renderBadge()}
      </Node>,
    );
  }

  private renderBadge() {
    const { status, pasteCnt } = this.data;
    const { src, edge, words } = badgeOf(this.data);
    const tip = (
      <Sprite name="StateTip" src="image/kit/row_orange" size={[330, 68]} x={-60} y={-56} active={false}>
        <RichText text="park51" y={3} fontSize={24} color={colours.text} isOnLight />
      </Sprite>
    );
    const toggleTip = () => {
      // The tip opens for an earning car with tickets; on other badges a tap does nothing.
      if (status === MAKE_MONEY && pasteCnt > 0) tip.active = !tip.active;
    };
    return (
      <Node x={80} y={46}>
        <Sprite name="Badge" src={src} components={[use(Button, { onClick: toggleTip })]}>
          <Caption {...words} y={1} fontSize={22} outlineColor={edge} outlineWidth={3} />
        </Sprite>
        {tip}
      </Node>
    );
  }
}
