import { clock } from "#engine";

export enum NumberStatus {
  NotNumber = 0,
  Minor = 1,
  Adult = 2,
}

const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];
/** Check characters, indexed by the weighted sum modulo 11. */
const checkSigns = "10X98765432";
const adultAge = 18;

/** Validates a citizen ID number and its owner's age: digits 7 to 14 are the birthday, the last is a checksum. */
export function checkIdCard(number: string): NumberStatus {
  if (!/^\d{17}[\dX]$/.test(number)) return NumberStatus.NotNumber;
  const sum = weights.reduce((sum, weight, place) => sum + weight * Number(number[place]), 0);
  if (number[17] !== checkSigns[sum % 11]) return NumberStatus.NotNumber;
  const [year, month, day] = [number.slice(6, 10), number.slice(10, 12), number.slice(12, 14)].map(Number);
  const birth = new Date(year!, month! - 1, day);
  if (birth.getMonth() !== month! - 1 || birth.getTime() > clock.now) return NumberStatus.NotNumber;
  const comingOfAge = new Date(year! + adultAge, month! - 1, day);
  return clock.now >= comingOfAge.getTime() ? NumberStatus.Adult : NumberStatus.Minor;
}
