/*
 * Adds the action button to a car's row in the parking dialog. An idle car can be parked on the
 * site held in `ParkingProxy.SelectParkInfo`; a car that stands somewhere can be recalled. Parking
 * goes to the server first, and the row announces the arrival by event after the reply is stored.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { countGas } from "../model/counting.ts";
import { ParkingProxy } from "../model/ParkingProxy.ts";
import { recallCar, takeReply } from "../model/requests.ts";
import { CarRow } from "../pieces/CarRow.tsx";
import { PARKING_CAR_STATE } from "../rules/cars.ts";
import type { CarPark, ParkingReply } from "../wire.ts";

/** A car to park on the chosen site, or to take back first. */
export class ParkingParkItem extends CarRow {
  protected override renderAction() {
    const { status, carId } = this.data;
    const look = { isSmall: true, size: [140, 72] as [number, number] };
    if (status === PARKING_CAR_STATE.IDLE) {
      return (
        <TextButton
          name="parkBtn"
          text="park113"
          {...look}
          ref={(button) => (button.sound = null)}
          onClick={() => this.park()}
        />
      );
    }
    // The button is set once from the status, which is enough because `CarRow` builds the action
    // anew when the status changes. A protected car cannot be recalled.
    return (
      <TextButton
        name="recycleBtn"
        text="park48"
        refusal="park122"
        colour="orange"
        {...look}
        ref={(button) => (button.interactable = status > PARKING_CAR_STATE.PROTECTED)}
        onClick={() => recallCar(carId, (points) => EventCenter.dispatchEvent("UPDATE_MONEY", points))}
      />
    );
  }

  private park() {
    const { mineData, visitedUid: fid } = ParkingProxy;
    // `countGas` first adds the barrels that have come due, so a stale 0 does not send the player
    // to the oil view.
    if (!mineData || countGas(mineData.gas).gas <= 0) return openView(ViewType.ParkingAddOilView);
    const { siteId = 0 } = ParkingProxy.SelectParkInfo;
    const { carId, lvl } = this.data;
    const params = { carId, siteId, grab: false };
    // The reply is stored before the events go out, so listeners that read `ParkingProxy` find the
    // new state. At a friend's car park the site data comes from `friendParkSite`.
    const onReply = (reply: ParkingReply & { friendParkSite?: CarPark }) => {
      takeReply(reply);
      EventCenter.dispatchEvent("SHOW_CAR_ANI", { siteId, lvl, siteData: reply.friendParkSite ?? reply });
      if (fid) EventCenter.dispatchEvent("REFRESH_PARKING_LIST");
    };
    // A `fid` of 0 means the own car park, which has a request of its own.
    if (fid) submit(ServerMsg.park_parking_friend, { fid, ...params }, { onReply });
    else submit(ServerMsg.park_parking, { uid: LoginData.uid, ...params }, { onReply });
  }
}
