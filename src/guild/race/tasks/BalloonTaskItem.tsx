/*
 * Draws one slot of the task board as a card that can be tapped. Its parent passes a slot to
 * refreshData, which starts the arrival deadline from the slot's remaining seconds and builds
 * either a countdown on that deadline or the offered task. A tap changes nothing here: it sends
 * the slot's id out as an event.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { colours, Ground, Name, TimeLabel } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { Button, Component, Node, Sprite, use } from "#engine";
import { balloon } from "../BalloonGuildProxy.ts";
import { racePicture, scoreIcon } from "../pictures.ts";
import type { RaceTaskSlot } from "../wire.ts";
import { LevelBadge } from "./TaskDetails.tsx";

/** A slot of the task board: a task, or the time until the next arrives. */
export class BalloonTaskItem extends Component {
  onArrival = () => {};
  /**
   * The arrow looks up onArrival when the time is up, so a handler assigned after construction
   * still runs.
   */
  readonly arrival = new Deadline({ owner: this, onEnd: () => this.onArrival() });
  private slot?: RaceTaskSlot;
  private face = <Node size={[144, 152]} />;
  private frame = <Sprite name="Check" src={racePicture("windows/task/check")} size={[156, 162]} y={1} />;

  override render() {
    const onClick = () => EventCenter.dispatchEvent(EventConst.BalloonCheckTaskItem, this.slot!.id);
    return (
      <Node size={[144, 152]} components={[use(Button, { onClick })]}>
        {[this.face, this.frame]}
      </Node>
    );
  }

  refreshData(slot: RaceTaskSlot, isSelected: boolean) {
    this.frame.active = isSelected;
    // A changed slot has to come as a new object, as TaskBoard.apply puts it in; the same object
    // is not drawn again. The frame is set before this check because the selection can change
    // while the slot stays.
    if (slot === this.slot) return;
    this.slot = slot;
    this.node.name = slot.remain > 0 ? "Waiting" : "Offer";
    this.arrival.set(slot.remain, slot);
    this.face.removeChildren();
    this.face.add(<Ground src={racePicture(`windows/task/list_bg${slot.remain > 0 ? 2 : 1}`)} />);
    this.face.add(slot.remain > 0 ? this.renderWait() : this.renderTask(slot));
  }

  private renderWait() {
    return (
      <Node>
        <Sprite src={racePicture("ui/time")} y={20} />
        <TimeLabel format={formatTimeUnit} deadline={this.arrival} y={-44} fontSize={24} color={colours.text} />
      </Node>
    );
  }

  private renderTask({ icon, round, score }: RaceTaskSlot) {
    return (
      <Node>
        <Sprite src={balloon.DataProxy.getTaskIcon(icon)} fit={[84, 84]} y={22} />
        <LevelBadge level={round} x={-50} y={52} />
        <Sprite src={scoreIcon} fit={[36, 36]} x={-30} y={-45} />
        <Name string={String(score)} fontSize={28} anchor={[0, 0.5]} x={-6} y={-45} />
      </Node>
    );
  }
}
