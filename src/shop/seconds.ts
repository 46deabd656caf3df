import { DataProxy } from "#core/flows/DataProxy.ts";
import { countDown } from "#core/flows/seconds.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { clock } from "#engine";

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
  for (const offer of offers) countDown(offer, "endRemain");
  for (const staff of paid.specialStaff?.list ?? []) countDown(staff, "remain", syncEnergyCap);
  countDown(paid.vipWeek, "remainSecond");
  countDown(paid.sevenGiftLogin, "remainSecond");
}
