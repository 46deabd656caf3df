/** The questions that paid screens ask of the paid record, `LoginData.paid`. */

import { LoginData } from "#core/state/LoginData.ts";

export { isVip } from "#core/data/queries.ts";
export { refreshPaidData } from "#core/data/refreshes.ts";
export * as PaidProxy from "./PaidProxy.ts";
export * from "./prices.ts";

/** The keys of `limitGift`. */
export enum limitGiftType {
  townPack = "townPack",
  dicePack = "dicePack",
  buildPack = "buildPack",
  staffPack = "staffPack",
  haveFunPack = "haveFunPack",
}

export enum PaidGiftType {
  NewGift = 1,
  LimitGoldGift = 2,
  LimitEnergyGift = 3,
  Vip = 4,
  Monthly = 5,
  Prestige = 6,
  ParkGift = 7,
  VipAllLife = 8,
  VipAllLifeOrigin = 9,
  FundPrestige = 10,
  FundPet = 11,
}

/**
 * A vipRemain of this value closes both VIP purchases in isCanPay, the monthly and the lifelong
 * one.
 */
const forever = -1;

export const isPaidVersion = () => Boolean(LoginData.paid?.switch);

/**
 * Missing, null and 0 seconds all count as not running. A true answer also narrows the type, so
 * callers can read the offer's other fields without a null check.
 */
export const isRunning = <Offer extends { endRemain: number }>(offer: Offer | null | undefined): offer is Offer =>
  (offer?.endRemain ?? 0) > 0;

/**
 * Works out the whole table from the current record and picks one answer. Monthly, ParkGift and
 * VipAllLifeOrigin have no row and give false, as does every type while the switch is off.
 */
export function isCanPay(type: PaidGiftType): boolean {
  const { paid, vipRemain } = LoginData;
  if (!paid?.switch) return false;
  // A pack needs the new gift to be paid for first: with newGift.isPay at 0, a dicePack with 60
  // seconds left is still not on sale.
  const isPackOnSale = (pack: limitGiftType) => Boolean(paid.newGift?.isPay) && isRunning(paid.limitGift?.[pack]);
  const answers: { [Type in PaidGiftType]?: boolean } = {
    [PaidGiftType.NewGift]: paid.newGift?.isPay === 0,
    [PaidGiftType.LimitGoldGift]: isPackOnSale(limitGiftType.townPack),
    [PaidGiftType.LimitEnergyGift]: isPackOnSale(limitGiftType.dicePack),
    [PaidGiftType.VipAllLife]: vipRemain !== forever,
    [PaidGiftType.Vip]: Boolean(paid.vipLogin?.canBuyMonth) && vipRemain !== forever,
    [PaidGiftType.Prestige]: paid.prestigeGift?.isPay === 0,
    [PaidGiftType.FundPrestige]: paid.fundPrestige?.isPay === 0,
    [PaidGiftType.FundPet]: paid.fundPet?.isPay === 0,
  };
  return answers[type] ?? false;
}

/** The product of an offer; empty while there is none. */
export function getPaidId(type: PaidGiftType): string {
  // Does not ask whether the offer can be bought; that is isCanPay's part.
  const { paid } = LoginData;
  const ids = {
    [PaidGiftType.NewGift]: paid?.newGift?.id,
    [PaidGiftType.LimitGoldGift]: paid?.limitGift?.townPack?.id,
    [PaidGiftType.LimitEnergyGift]: paid?.limitGift?.dicePack?.id,
    [PaidGiftType.Vip]: paid?.vipLogin?.monthOrderId,
    [PaidGiftType.Monthly]: paid?.monthlyCard?.id,
    [PaidGiftType.Prestige]: paid?.prestigeGift?.id,
    [PaidGiftType.ParkGift]: paid?.parkGift?.id,
    [PaidGiftType.VipAllLife]: paid?.vipLogin?.allLifeOrderId,
    [PaidGiftType.VipAllLifeOrigin]: paid?.vipLogin?.lifeOriginalOrderId,
    [PaidGiftType.FundPrestige]: paid?.fundPrestige?.orderId,
    [PaidGiftType.FundPet]: paid?.fundPet?.orderId,
  };
  return ids[type] ?? "";
}

/**
 * Both sides are compared as text, so 7 finds "7". The result is -1 for a missing list as well as
 * for no match, so check it before indexing.
 */
export const getSpecialStaffIdxByUuid = (uuid: number | string) =>
  LoginData.paid?.specialStaff?.list.findIndex((staff) => String(staff.uuid) === String(uuid)) ?? -1;

export const getPaidShopGift = (orderType: string) =>
  LoginData.paid?.payShopGift?.find((pack) => pack.orderType === orderType);
