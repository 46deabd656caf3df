/*
 * Draws a small panel with the time left and a diamond price, and passes a tap on its button to
 * the callback in `onSpeedUp`. It runs no clock of its own: both texts change only when
 * `showFlight` gets a record, so the owner has to call it again as the time runs down.
 */
import { Caption, colours, Line, TextButton } from "#core/kit/index.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { formatTime } from "#core/utils/times.ts";
import { Component, type Label, Sprite } from "#engine";
import { type FruitOrderRecord, speedUpPrice } from "./wire.ts";

/** The count-down of the plane's flight, with the button that cuts it short. */
export class AirportTime extends Component {
  onSpeedUp = () => {};
  private time!: Label;
  private price!: Label;

  override render() {
    return (
      <Sprite src="image/dice/note" size={[340, 190]}>
        <Line text="fruit15" x={-84} y={52} fontSize={28} color={colours.text} />
        <Caption name="Time" ref={(label) => (this.time = label)} x={68} y={52} fontSize={34} />
        <Sprite src="image/comIcon/comIcon_diamond" fit={[48, 48]} x={-128} y={-28} />
        <Caption name="AddSpeedDiamond" ref={(label) => (this.price = label)} x={-72} y={-28} />
        <TextButton
          name="BtnAddSpeed"
          text="fruit23"
          isSmall
          size={[180, 80]}
          x={60}
          y={-30}
          onClick={() => this.onSpeedUp()}
        />
      </Sprite>
    );
  }

  showFlight(order: FruitOrderRecord) {
    const text = formatTime(order.backRemain * 1000, true);
    // A text of five characters, such as 04:10, gets 00: in front and becomes 00:04:10. Any other
    // length is shown as it comes.
    this.time.string = text.length === 5 ? `00:${text}` : text;
    this.price.string = formatNum(speedUpPrice(order));
  }
}
