import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { MainScreenHooks } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ParkingProxy } from "./model/ParkingProxy.ts";
import { ParkingStatus } from "./rules/codes.ts";

const clockParkBack = new Deadline({ onEnd: lightDots });

function lightDots() {
  // An open car park hands its own record over when it closes.
  if (ParkingProxy.mineData) Object.assign(ParkingProxy.mineData, { dot: 1, recallDot: 1 });
  EventCenter.dispatchEvent("UPDATE_PARK_DOT");
  DataProxy.light(LoginData.activity.park, "dot");
}

const carBackRemain = () => LoginData.activity.park?.carBackRemain ?? -1;

/** Lights the parking dot when the player's first car is due back. */
function refreshParkCarBackDot() {
  const remain = carBackRemain();
  clockParkBack.set(remain);
  if (remain === 0) EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

let canUnlockPark = false;
const timeParkUnlock = new Deadline({ onEnd: updateParkUnlockTime });

/** Asks when the car park opens, and again at that time, until it is open. */
function updateParkUnlockTime() {
  if (canUnlockPark) return;
  HttpServer._ins.getReq(ServerMsg.park_get_time, {}, ({ status, beginRemain }) => {
    timeParkUnlock.stop();
    if (status === ParkingStatus.Closed) return;
    if (beginRemain > 0) timeParkUnlock.set(beginRemain);
    else canUnlockPark = true;
  });
}

export const parkingClocks: MainScreenHooks = {
  onOpen: refreshParkCarBackDot,
  handlers: {
    SPEED_UP_START: updateParkUnlockTime,
    [EventConst.RefreshParkBackDot]: () => clockParkBack.set(carBackRemain()),
  },
};
