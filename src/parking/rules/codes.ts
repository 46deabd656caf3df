/** The event's status for one player. */
export enum ParkingStatus {
  /** The feature is locked, so waiting does not open it. */
  Closed = 1,
  Waiting = 2,
  Open = 3,
}

/** The mark on a row of the friend list. */
export enum ParkingMark {
  TakeBack = 1,
  /** The player's car stands there, still protected. */
  Protected = 2,
  FreeSite = 3,
  None = 4,
}

export enum PARKING_MSG_TYPE {
  NODE = 0,
  ROB_CAR_MINE = 1,
  ROB_CAR_OTHER = 2,
  STICK_CAR_OTHER = 3,
  STICK_THREE = 4,
  EXPEL_CAR = 5,
  EXPEL_CAR_END = 6,
}
