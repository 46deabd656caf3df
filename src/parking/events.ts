import type { SocketMessage } from "#core/net/wire.ts";
import type { CarPark, ParkingMessage, ParkingOwner, ParkingPoints, ParkingReply, ParkingSite } from "./wire.ts";

export interface CarArrival {
  siteId: number;
  lvl: number;
  siteData: CarPark;
}

/** The own car park and, if the car that was acted on is or was parked, its host's. */
export type OwnAndHost = CarPark & { friendParkSite?: CarPark };

declare module "#core/feature.ts" {
  interface Events {
    RefreshParkingSite: SocketMessage;
    PARKING_MESSAGE: ParkingMessage;
    SPEED_UP_START: undefined;
    BEGIN_REMIND_UPDATE: undefined;

    CLICK_OTHER_HOME: ParkingOwner;
    CLICK_MY_HOME: undefined;
    /** Opens the friend list. */
    SKIP_TO_OTHER: undefined;
    REFRESH_PARKING_LIST: undefined;
    SELECT_USER_ID: undefined;
    SELECT_PK_CAR: undefined;

    /** Of the car parks in these four, the car park view draws only the one on show. */
    RECALL_CAR: OwnAndHost;
    PARKING_CAR: CarPark;
    UPGRADE_CAR: OwnAndHost;
    EXPEL_CAR: CarPark;
    SHOW_CAR_ANI: CarArrival;
    UNLOCK_CAR: { unlock: true; data: ParkingReply };
    /** A parked car has counted another second, or its site was drawn without one. */
    CAR_PROP_CHANGE: ParkingSite;

    UPDATE_MONEY: ParkingPoints;
    UPDATE_MONEY_RWD: ParkingPoints;
    SHOW_MONEY_ANI: ParkingPoints;
    SHOW_MONEY_ANI_CARVIEW: ParkingPoints;

    /** The dots of the garage, of cars to take back, and of the parts task. */
    UPDATE_CARS_DOT: undefined;
    UPDATE_PARK_DOT: undefined;
    UPDATE_PARKS_DOT: undefined;

    UPDATE_OIL: undefined;
    UPDATE_EXPEL: undefined;
    UPDATE_CAR_PARTS: undefined;
    /** The count of parts has changed. */
    UPDATE_PARK: undefined;
  }
}
