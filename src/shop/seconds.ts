import { DataProxy } from "#core/flows/DataProxy.ts";
import { arrivalOf } from "#core/net/arrival.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { clock } from "#engine";

/** By record: its end, and the seconds left that it was last given here. */
const ends = new WeakMap<object, { at: number; left: number }>();
let lastCall = clock.now;

/**
 * Writes the seconds left into a record, and calls `atEnd` at 0. After a sleep the missed seconds are called one by one;
 * a record that has come since must not lose them.
 */
function keepTime<K extends string>(record: { [key in K]?: number } | null | undefined, field: K, atEnd?: () => void) {
  if (!record) return;
  const left = record[field] ?? 0;
  let end = ends.get(record);
  if (end?.left !== left) {
    // The record is new, or a reply has merged a new time into it.
    const since = (!end && arrivalOf(record)?.at) || lastCall;
    end = { at: since + 1000 * left, left };
    ends.set(record, end);
  }
  if (!left) return;
  end.left = Math.max(0, Math.ceil((end.at - clock.now) / 1000));
  Object.assign(record, { [field]: end.left });
  if (!end.left) atEnd?.();
}

/** The dice master raises the cap only while hired. A count-down may end a second before the server's, hence the wait. */
const syncEnergyCap = () => clock.after(2000, DataProxy.syncEnergy);

/** Offers run out while the player plays. */
export function everySecond() {
  const { paid } = LoginData;
  if (!paid) return;
  const offers = [
    ...Object.values(paid.limitGift ?? {}),
    ...[paid.coolGift, paid.piggyBank, paid.superJackpot, paid.trainingPetGift, paid.petGift, paid.petRollerGift],
    ...[paid.specialDiamond, paid.boostCompetition, paid.comeOnGift, paid.supermarket],
  ];
  for (const offer of offers) keepTime(offer, "endRemain");
  for (const staff of paid.specialStaff?.list ?? []) keepTime(staff, "remain", syncEnergyCap);
  keepTime(paid.vipWeek, "remainSecond");
  keepTime(paid.sevenGiftLogin, "remainSecond");
  lastCall = clock.now;
}
