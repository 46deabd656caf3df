import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { ParkingOwner, ParkingPoints, ParkingReply } from "../wire.ts";
import { ParkingProxy } from "./ParkingProxy.ts";

/** Stores the reply of an action, and has the dots redrawn. Sites and points are drawn by the action's own events. */
export function takeReply(reply: ParkingReply) {
  const { mineData, activityData } = ParkingProxy;
  const { cars, site, money, gasUpdateAt, dot, msgDot, carDot, recallDot, partDot } = reply;
  ParkingProxy.mineCarData = { cars };
  if (mineData) Object.assign(mineData, { site, money, gasUpdateAt, dot, msgDot, carDot, recallDot, partDot });
  if (activityData) activityData.dot = dot;
  ParkingProxy.refreshOil(reply);
  ParkingProxy.refreshExpel(reply);
  ParkingProxy.refreshParts(reply);
  ParkingProxy.refreshCarBack(reply);
  EventCenter.dispatchEvent("UPDATE_CARS_DOT");
  EventCenter.dispatchEvent("UPDATE_PARK_DOT");
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

export function loadCars(loaded: (reply: Reply<"/park/show-car">) => void) {
  HttpServer._ins.getReq(ServerMsg.park_show_car, { uid: LoginData.uid }, (reply) => {
    ParkingProxy.mineCarData = reply;
    loaded(reply);
  });
}

/** Takes a car back from wherever it stands; the caller says how the new points show. */
export function recallCar(carId: number, showPoints: (points: ParkingPoints) => void) {
  const onReply = (reply: Reply<"/park/recall">) => {
    takeReply(reply);
    EventCenter.dispatchEvent("RECALL_CAR", reply);
    showPoints(reply.money);
    EventCenter.dispatchEvent("REFRESH_PARKING_LIST");
  };
  submit(ServerMsg.park_recall, { uid: LoginData.uid, carId }, { onReply });
}

/** Leads from a list of cars to the car park on which one stands. */
export function goToCarPark(host: ParkingOwner) {
  if (host.uid === LoginData.uid) return EventCenter.dispatchEvent("CLICK_MY_HOME");
  EventCenter.dispatchEvent("CLICK_OTHER_HOME", host);
  EventCenter.dispatchEvent("SKIP_TO_OTHER");
}
