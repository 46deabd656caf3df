import type { Flag, Head, Rewards } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import type { PARKING_CAR_STATE } from "./rules/cars.ts";
import type { PARKING_MSG_TYPE, ParkingMark, ParkingStatus } from "./rules/codes.ts";

interface ParkingTimes {
  beginRemain: number;
  endRemain: number;
  status?: ParkingStatus;
}

export interface ParkingActivity extends ParkingTimes {
  dot: Flag;
  /** Seconds until the first of the player's cars is full; 0 when one is, -1 when none is parked. */
  carBackRemain: number;
}

/** What sites and cars both say about a parked car. Times are seconds. */
export interface ParkedCar {
  carId: number;
  lvl: number;
  status: PARKING_CAR_STATE;
  parkingTime: number;
  protectRemain: number;
  endRemain: number;
  /** The points earned so far; every `dhDuration` seconds add `dhOutput`. */
  money: number;
  dhDuration: number;
  dhOutput: number;
  /** Tickets. */
  pasteCnt: number;
}

export interface ParkingSite extends ParkedCar, Pick<Head, "name" | "headImg" | "gender"> {
  siteId: number;
  /** The car's owner; 0 on a free site. */
  fid: number;
  nowAvatarFrame?: number;
}

export interface ParkingCarRecord extends ParkedCar, Pick<Head, "name" | "headImg"> {
  /** On whose car park it stands; 0 when it is not parked. */
  fid: number;
  /** A text key. */
  carName: TextKey;
  configProtectTime: number;
  /** Points a minute. */
  configOutput: number;
  needParts: number;
  /** The `totalMoney` that unlocks it. */
  needMoney: number;
}

export interface CarPark {
  ownerUid: number;
  site: ParkingSite[];
}

export interface ParkingMilestone {
  needMoney: number;
  levelRewards: Rewards;
  got: Flag;
}

export interface ParkingPoints {
  /** Points towards the current milestone, and how many it takes. */
  money: number;
  needMoney: number;
  isFull: Flag;
  gotAll: Flag;
  levelRewards: Rewards;
  totalMoney: number;
  rewardsList: ParkingMilestone[];
}

export interface ParkingGas {
  gas: number;
  /** Barrels refill by themselves up to this count. */
  max: number;
  remain: number;
  refreshSecond: number;
}

export interface ParkingPartsTask {
  useDice: number;
  need: number;
  rewardParts: number;
  rewardGas: number;
}

export interface ParkingDots {
  dot: Flag;
  msgDot: number;
  carDot: number;
  recallDot: number;
  partDot: number;
  carBackRemain: number;
}

export interface ParkingSupplies {
  gas: ParkingGas;
  gasUpdateAt: number;
  expel: { expelCard: number };
  parts: number;
}

export interface OwnCarPark extends CarPark, ParkingDots, ParkingSupplies {
  money: ParkingPoints;
  partsGift: ParkingPartsTask;
  /** The shares of a car's points that a ticket and an expulsion yield. */
  configPastePer: number;
  configExpelPer: number;
  showOpenAnimation: Flag;
}

/** Every action answers with all that it may have changed. */
export interface ParkingReply extends CarPark, ParkingDots, ParkingSupplies {
  cars: ParkingCarRecord[];
  money: ParkingPoints;
}

/** `friendParkSite` is the car park on which the action took place. */
type ReplyWithPlace = ParkingReply & { friendParkSite: CarPark };

export interface ParkingOwner extends Pick<Head, "uid" | "name" | "headImg"> {
  nowAvatarFrame?: number;
}

export interface ParkingFriendEntry extends ParkingOwner {
  status: ParkingMark;
}

export interface ParkingVsCar {
  carId: number;
  lvl: number;
  /** A text key. */
  name: TextKey;
  /** The chance to win, in percent. */
  weight: number;
}

export interface ParkingMessage {
  type: PARKING_MSG_TYPE;
  /** Seconds since 1970. */
  at: number;
  lvl: number;
  money: number;
  /** Who did it. */
  fid1: number;
  name1: string;
  headImg1: string;
  /** On whose car park. */
  name2: string;
}

type Parking = { carId: number; siteId: number; grab: boolean };

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/park/get-time": { reply: Required<ParkingTimes> };
    "/park/show": { params: { uid: number }; reply: OwnCarPark };
    "/park/show-car": { params: { uid: number }; reply: { cars: ParkingCarRecord[] } };
    "/park/show-friend": {
      params: { uid: number; fid: number };
      reply: { friendParkSite: CarPark; money: ParkingPoints };
    };
    /** `enemy` are those who have parked on the player's car park. */
    "/park/show-friend-list": { params: { uid?: number }; reply: Record<"random" | "enemy", ParkingFriendEntry[]> };
    /** The idle cars, with their chances against a car of this level. */
    "/park/show-car-for-vs": { params: { lvl: number }; reply: { carForVs: ParkingVsCar[] } };
    "/park/parking": { params: Parking & { uid: number }; reply: ParkingReply };
    "/park/parking-friend": {
      params: Parking & { fid: number };
      reply: ReplyWithPlace & { success: boolean; addMoney: number };
    };
    "/park/recall": { params: { uid: number; carId: number }; reply: ReplyWithPlace };
    "/park/paste": { params: { siteId: number }; reply: ParkingReply };
    "/park/expel": { params: { siteId: number }; reply: ParkingReply };
    "/park/upgrade": {
      params: { uid: number; carId: number };
      reply: ParkingReply & { friendParkSite?: CarPark };
    };
    /** Unlocks the next car. */
    "/park/unlock": { params: { uid: number }; reply: ParkingReply };
    "/park/exchange-parts": { reply: ParkingReply & { partsGift: ParkingPartsTask } };
    /** Claims the lowest unclaimed milestone. */
    "/park/got-level-reward": { reply: ParkingReply & { rewards: Rewards } };
    "/park/got-end-reward": { reply: { rewards: Rewards } };
    "/park/speed-up-start": { params: { rewardType: number }; reply: ParkingActivity };
    "/park/buy-expel-show": { reply: Pick<ParkingSupplies, "expel"> };
    "/park/msg": { reply: ParkingDots & { msgs: ParkingMessage[] } };
  }

  interface Pushes {
    /** Whose car park has changed. */
    "park:refresh": number;
    "park:dot": "";
    /** What was just done to one of the player's cars. */
    "park:message": ParkingMessage;
  }
}

declare module "#core/data/wire.ts" {
  interface Activities {
    park?: ParkingActivity;
  }
}
