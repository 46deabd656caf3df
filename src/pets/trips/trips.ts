import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { formatTime } from "#core/utils/times.ts";
import { getEgressGroupData, pet, takePets, tripLeft } from "../model/PetsProxy.ts";
import type { PetOuting } from "../wire.ts";
import type { TripReply } from "./wire.ts";

export const TripStatus = { locked: 1, idle: 2, underWay: 3, back: 4 } as const;

/** How many pets the player has yet to obtain before a place opens. */
export const petsMissing = (group: number) => (getEgressGroupData(group)?.unlock ?? 0) - pet.Data.gotCnt;

/** Where a trip stands now: places open and parties return between two replies. */
export function statusOf(outing: PetOuting): number {
  if (outing.status === TripStatus.locked && petsMissing(outing.group) <= 0) return TripStatus.idle;
  if (outing.status === TripStatus.underWay && tripLeft(outing) === 0) return TripStatus.back;
  return outing.status;
}

export const tripClock = (seconds: number) => formatTime(1000 * seconds, true, true);

export const speedUpCost = (seconds: number) => Math.ceil(seconds / pet.Data.speedUpSecond) * pet.Data.speedUpDiamond;

export function takeTrips(reply: TripReply) {
  takePets(reply);
  EventCenter.dispatchEvent(EventConst.RefreshEgressList);
}
