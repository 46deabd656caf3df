import { EventCenter } from "#core/EventCenter.ts";
import type { Reply } from "#core/net/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { MAX_CAR_NUM, MAX_LV_NUM } from "../rules/cars.ts";
import type { OwnCarPark, ParkingActivity, ParkingSupplies } from "../wire.ts";

type Supplies = Partial<ParkingSupplies> | undefined;

/** What the server has said about the parking game, and what the player has selected. Its events are in `events.ts`. */
export class ParkingProxy {
  static readonly MAX_CAR_NUM = MAX_CAR_NUM;
  static readonly MAX_LV_NUM = MAX_LV_NUM;

  /** Loaded before the car park view opens. */
  static mineData: OwnCarPark | null = null;
  static mineCarData: Reply<"/park/show-car"> | null = null;
  static friendListData: Reply<"/park/show-friend-list"> | null = null;

  /** The visited car park (none or 0 at home), and the site chosen for parking. */
  static SelectParkInfo: { uid?: number; siteId?: number } = {};
  /** The car chosen for a grab. */
  static SelectCarId = 0;
  static SelectCarWeight = 0;
  static SelectCarLv = 0;
  /** The row chosen in the friend list. */
  static SelectUid = 0;

  static get activityData() {
    return LoginData.activity.park;
  }
  static set activityData(record: ParkingActivity | undefined) {
    LoginData.activity.park = record;
  }

  /** 0 while the own car park is on show. */
  static get visitedUid() {
    return ParkingProxy.SelectParkInfo.uid ?? 0;
  }

  static get expelCards() {
    return ParkingProxy.mineData?.expel.expelCard ?? 0;
  }

  static get parts() {
    return ParkingProxy.mineData?.parts ?? 0;
  }

  static get totalPoints() {
    return ParkingProxy.mineData?.money.totalMoney ?? 0;
  }

  static getCarSprite(level: number) {
    return `image/parking/image/cars/${String(level).padStart(2, "0")}`;
  }

  static clearData() {
    ParkingProxy.SelectCarId = ParkingProxy.SelectCarWeight = ParkingProxy.SelectCarLv = ParkingProxy.SelectUid = 0;
    ParkingProxy.SelectParkInfo = {};
  }

  static refreshExpel(reply: Supplies, notify = false) {
    store(reply, "expel");
    if (notify) EventCenter.dispatchEvent("UPDATE_EXPEL");
  }

  static refreshParts(reply: Supplies, notify = false) {
    store(reply, "parts");
    if (notify) EventCenter.dispatchEvent("UPDATE_PARK");
  }

  static refreshOil(reply: Supplies, notify = false) {
    store(reply, "gas");
    if (notify) EventCenter.dispatchEvent("UPDATE_OIL");
  }

  static refreshCarBack({ carBackRemain }: Pick<ParkingActivity, "carBackRemain">) {
    if (ParkingProxy.activityData) ParkingProxy.activityData.carBackRemain = carBackRemain;
    EventCenter.dispatchEvent(EventConst.RefreshParkBackDot);
  }
}

function store(reply: Supplies, field: keyof ParkingSupplies) {
  const value = reply?.[field];
  if (value != null && ParkingProxy.mineData) Object.assign(ParkingProxy.mineData, { [field]: value });
}
