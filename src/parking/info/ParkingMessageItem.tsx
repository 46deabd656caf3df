/*
 * Draws one row of the parking messages: the car, a sentence for the kind of message and its time.
 * phraseOf picks the sentence from the message's type, and a ticket given on another car park also
 * gets a button that sends CLICK_OTHER_HOME to go there.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { colours, Ground, Line, pointsOut, TextButton } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { ReplaceCharEx } from "#core/utils/texts.ts";
import { showNowTime } from "#core/utils/times.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Layout, Node, type PhraseValues, RichText } from "#engine";
import { CarTile } from "../pieces/cars.tsx";
import { PARKING_MSG_TYPE } from "../rules/codes.ts";
import type { ParkingMessage } from "../wire.ts";

const { ROB_CAR_MINE, ROB_CAR_OTHER, STICK_CAR_OTHER, STICK_THREE, EXPEL_CAR, EXPEL_CAR_END } = PARKING_MSG_TYPE;
const size: [number, number] = [590, 164];

/**
 * Gives undefined for a type without a phrase; the row then shows the car and the time alone.
 */
export function phraseOf({ type, name1, name2, money }: ParkingMessage) {
  // The second name may be absent, and just one phrase uses it.
  const [actor, host] = [ReplaceCharEx(name1, 10, "..."), ReplaceCharEx(name2 ?? "", 10, "...")];
  const points = formatNum(money);
  // Shared by two types, of which STICK_CAR_OTHER alone also gets the button.
  const ticket = { text: "park108" as const, values: { 1: actor } };
  const phrases: Partial<Record<PARKING_MSG_TYPE, { text: TextKey; values: PhraseValues }>> = {
    [ROB_CAR_MINE]: { text: "park106", values: { 1: actor, 2: points } },
    [ROB_CAR_OTHER]: { text: "park107", values: { 1: actor, 2: host, 3: points } },
    [STICK_CAR_OTHER]: ticket,
    [STICK_THREE]: { text: "park109", values: { 1: points } },
    [EXPEL_CAR]: { text: "park110", values: { 1: points } },
    [EXPEL_CAR_END]: ticket,
  };
  return phrases[type];
}

/** One message. That of a ticket leads to the car park on which the car stands. */
export class ParkingMessageItem extends BaseItem<ParkingMessage> {
  override render() {
    return <Node size={size} />;
  }

  override onData() {
    const { type, at, lvl, fid1: uid, name1: name, headImg1: headImg } = this.data;
    const canMove = type === STICK_CAR_OTHER;
    // The text starts at -134. With 260 it ends at 126, short of the button, whose left edge is at
    // 208 - 68 = 140. Without a button, 400 takes it to 266, inside the row's edge at 295.
    const width = canMove ? 260 : 400;
    const phrase = phraseOf(this.data);
    // The first person of the message is the host to visit, so the numbered fields are sent under
    // the plain names uid, name and headImg.
    const visit = () => EventCenter.dispatchEvent("CLICK_OTHER_HOME", { uid, name, headImg });
    // A row can be given another message, so the old content goes first, or the two would overlap.
    this.node.removeChildren();
    this.node.add(
      <Node size={size} components={canMove ? [pointsOut()] : []}>
        <Ground src="image/kit/row" />
        <CarTile lvl={lvl} x={-215} y={4} />
        <Layout type="column" align="start" spacing={4} x={-134} y={2} anchor={[0, 0.5]} width={width}>
          {phrase && (
            <RichText
              name="Text"
              {...phrase}
              maxWidth={width}
              align="left"
              fontSize={24}
              lineHeight={32}
              color={colours.text}
              isOnLight
            />
          )}
          <Line name="Time" string={showNowTime(at)} fontSize={22} />
        </Layout>
        {canMove && (
          <TextButton name="BtnMove" text="park105" colour="orange" isSmall size={[136, 72]} x={208} onClick={visit} />
        )}
      </Node>,
    );
  }
}
