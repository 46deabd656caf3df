/** The states of a parked car follow each other in this order, so above `PROTECTED` it is earning or full. */
export enum PARKING_CAR_STATE {
  IDLE = 0,
  /** It earns already, but cannot be ticketed, expelled, grabbed or taken back. */
  PROTECTED = 1,
  MAKE_MONEY = 2,
  MONEY_FULL = 3,
  /** The next car, not yet unlocked. */
  LOCK = 4,
}

export const MAX_CAR_NUM = 7;
export const MAX_LV_NUM = 10;

/** The last ticket forces a car off its site. */
export const mostTickets = 3;
