/*
 * Shows the car covered or open by the time left in ParkingProxy.activityData, and takes the cover
 * off when that time runs out. Loading asks the server for the times and subscribes to the events
 * that may change them; both lead to drawStatus, which picks the picture and restarts the
 * one-second tick. The tick writes to the same shared record that drawStatus reads.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Component, Node, Sprite } from "#engine";
import { ParkingProxy } from "./model/ParkingProxy.ts";
import { ParkingStatus } from "./rules/codes.ts";

const open = "image/island1/car_1";
const covered = "image/island1/car_2";

/** The car on the first island: under a cover until the event opens. It counts the opening time down. */
export class ParkingEntrance extends Component {
  private carSpr!: Sprite;
  private opening = new Deadline();
  /**
   * The methods are unbound here, so onEvents gets the component as well. offEvents needs this
   * same object again.
   */
  private handlers: Handlers = {
    SPEED_UP_START: this.drawStatus,
    // The state was re-read.
    [EventConst.initDayAndNight]: this.drawStatus,
  };

  override render() {
    return (
      <Node name="ParkingEntrance">
        <Sprite name="carSpr" src={open} ref={(sprite) => (this.carSpr = sprite)} />
      </Node>
    );
  }

  override onLoad() {
    HttpServer._ins.getReq(ServerMsg.park_get_time, {}, ({ beginRemain, endRemain, status }) => {
      if (ParkingProxy.activityData) Object.assign(ParkingProxy.activityData, { beginRemain, endRemain, status });
      // The reply may come after the car has been destroyed; the shared record is still updated,
      // but there is no sprite to draw.
      if (this.isValid) this.drawStatus();
    });
    // Not only while enabled: the island is hidden behind the views that change the time.
    EventCenter.onEvents(this.handlers, this);
  }

  override onDestroy() {
    EventCenter.offEvents(this.handlers, this);
  }

  private drawStatus() {
    // Without a record the time counts as 0, which shows the car open.
    const { beginRemain = 0, status } = ParkingProxy.activityData ?? {};
    this.carSpr.src = beginRemain > 0 ? covered : open;
    // Each redraw drops the running tick first, so repeated events don't stack up several.
    this.unschedule(this.count);
    // A covered car whose status is not Waiting keeps its cover and gets no countdown.
    if (beginRemain <= 0 || status !== ParkingStatus.Waiting) return;
    this.opening.set(beginRemain);
    this.schedule(this.count, 1);
    this.count();
  }

  private count = () => {
    const { activityData } = ParkingProxy;
    if (activityData) activityData.beginRemain = Math.max(0, this.opening.left - 1);
    if (UIView._ins.isShow(ViewType.ParkingUpSpeedView)) EventCenter.dispatchEvent("BEGIN_REMIND_UPDATE");
    if (!this.opening.isOver) return;
    this.unschedule(this.count);
    this.carSpr.src = open;
  };
}
