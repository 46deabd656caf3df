import { countDown } from "#core/flows/seconds.ts";
import { pet } from "../model/PetsProxy.ts";

const trip = { underWay: 3, back: 4 };

/** Takes a second off every time in the pet model. Returns the children whose time has changed. */
export function passPetSecond() {
  const { adultList, childList, outings, matingWorld } = pet.Data;
  for (const { remain, status } of adultList) {
    if (remain[0] > 0 && --remain[0] < 1) status[1] = 0;
  }
  for (const outing of outings) {
    countDown(outing, "remainTime", () => {
      if (outing.status === trip.underWay) outing.status = trip.back;
    });
  }
  countDown(matingWorld, "remain");
  const waiting = childList.filter(({ remain }) => remain > 0);
  for (const child of waiting) countDown(child, "remain");
  return waiting;
}
