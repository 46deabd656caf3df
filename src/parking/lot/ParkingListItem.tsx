/*
 * Shows one car park's owner with a name and a mark for what can be done there, and starts the
 * visit on a tap. The selection lives in ParkingProxy rather than in the item: a tap stores the
 * uid there and announces it, and the enabled items then compare it with their own to choose their
 * background.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, colours, Fit, Line } from "#core/kit/index.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, type Label, Node, Sprite, use } from "#engine";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { DriverHead } from "../pieces/cars.tsx";
import { ParkingMark } from "../rules/codes.ts";
import type { ParkingFriendEntry } from "../wire.ts";

const takeBack = { text: "park75", src: "image/parking/image/markTake", edge: colours.greenEdge } as const;
/**
 * Keyed by the entry's status. Protected looks like TakeBack with a grey edge, and onData turns
 * its picture grey as well; None has no mark.
 */
const marks = {
  [ParkingMark.TakeBack]: takeBack,
  [ParkingMark.Protected]: { ...takeBack, edge: colours.greyEdge },
  [ParkingMark.FreeSite]: { text: "park74", src: "image/parking/image/markPark", edge: colours.blueEdge },
  [ParkingMark.None]: null,
} as const;

/** A car park to visit. */
export class ParkingListItem extends BaseItem<ParkingFriendEntry> {
  private ground!: Sprite;
  private face!: Node;
  private nameLab!: Label;

  override render() {
    return (
      <Node size={[150, 176]} components={[use(Button, { onClick: () => this.choose() })]}>
        <Sprite ref={(sprite) => (this.ground = sprite)} src="image/kit/row" size={[150, 176]} />
        <Node ref={(node) => (this.face = node)} y={22} />
        <Line
          ref={(label) => (this.nameLab = label)}
          y={-52}
          fontSize={24}
          color={colours.text}
          components={[use(Fit, { width: 130 })]}
        />
      </Node>
    );
  }

  override onEnable() {
    // Paired with onDisable, with the same method and target, so that a disabled item no longer
    // listens.
    EventCenter.onEvent("SELECT_USER_ID", this.drawSelection, this);
  }

  override onDisable() {
    EventCenter.offEvent("SELECT_USER_ID", this.drawSelection, this);
  }

  override onData() {
    const { data, face } = this;
    const mark = marks[data.status];
    DataProxy.setName(data, this.nameLab, 10);
    // The item may be given another entry later, so the former head and mark have to go first.
    face.removeChildren();
    face.add(<DriverHead of={data} scale={0.84} />);
    if (mark) {
      face.add(
        <Node name="Mark" x={44} y={34}>
          <Sprite src={mark.src} grey={data.status === ParkingMark.Protected} />
          <Caption text={mark.text} y={2} fontSize={24} outlineColor={mark.edge} outlineWidth={3} />
        </Node>,
      );
    }
    // A new entry brings another uid, so the background must be compared afresh.
    this.drawSelection();
  }

  private drawSelection() {
    // The event can arrive before the item has any data, hence the optional access.
    this.ground.src = this.data?.uid === ParkingProxy.SelectUid ? "image/kit/row_orange" : "image/kit/row";
  }

  private choose() {
    // Stored before the event, because drawSelection reads it from ParkingProxy. The second event
    // carries the whole entry, with which ParkingView starts the visit.
    ParkingProxy.SelectUid = this.data.uid;
    EventCenter.dispatchEvent("SELECT_USER_ID");
    EventCenter.dispatchEvent("CLICK_OTHER_HOME", this.data);
  }
}
