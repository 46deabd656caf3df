import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { formatTime } from "#core/utils/times.ts";
import { pet, takePets } from "../model/PetsProxy.ts";
import type { TripReply } from "./wire.ts";

export const TripStatus = { locked: 1, idle: 2, underWay: 3, back: 4 } as const;

export const tripClock = (seconds: number) => formatTime(1000 * seconds, true, true);

export const speedUpCost = (seconds: number) => Math.ceil(seconds / pet.Data.speedUpSecond) * pet.Data.speedUpDiamond;

export function takeTrips(reply: TripReply) {
  takePets(reply);
  EventCenter.dispatchEvent(EventConst.RefreshEgressList);
}
