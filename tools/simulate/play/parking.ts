/*
 * Looks after the player's car park while it is open: deals with strangers' cars, fetches the
 * player's own, spends the proceeds on levels and parts, and parks again. The order matters,
 * because the cars recalled and upgraded early on are the ones sent out at the end.
 */
import { ParkingMark, ParkingStatus } from "#parking/rules/codes.ts";
import { siteIds } from "../../../server/parking/tables.ts";
import type { Mayor } from "../Mayor.ts";

/** A car is fetched once it has stood this many seconds. */
const worthFetching = 3600;

function park(mayor: Mayor, carId: number) {
  // Own sites go first, and some stops at the first that accepts the car. Other players' sites are
  // tried only if none does.
  if (siteIds.some((siteId) => mayor.tries("choice", "/park/parking", { carId, siteId }))) return;
  const { random: hosts } = mayor.look("/park/show-friend-list");
  const free = hosts.find(({ status }) => status === ParkingMark.FreeSite);
  // A host with a free site is asked with grab 0; if there is none, the first host is asked with
  // grab 1.
  const lot = { carId, fid: (free ?? hosts[0])?.uid, grab: Number(!free) };
  siteIds.some((siteId) => mayor.tries("raid", "/park/parking-friend", { ...lot, siteId }));
}

export function parking(mayor: Mayor) {
  if (mayor.look("/park/get-time").status !== ParkingStatus.Open) return;
  for (const { siteId, fid } of mayor.look("/park/show").site)
    if (fid && fid !== mayor.player.uid)
      mayor.tries("choice", "/park/expel", { siteId }) ?? mayor.tries("claim", "/park/paste", { siteId });
  for (const { carId, parkingTime } of mayor.look("/park/show-car").cars)
    if (parkingTime > worthFetching) mayor.tries("choice", "/park/recall", { carId });
  mayor.repeats("claim", "/park/got-level-reward");
  mayor.repeats("claim", "/park/exchange-parts");
  mayor.repeats("claim", "/park/unlock");
  for (const { carId } of [...mayor.player.park.cars].sort((a, b) => a.lvl - b.lvl))
    mayor.tries("claim", "/park/upgrade", { carId });
  // A car with a host is already parked. Gas is checked again before each car, as parking may use
  // it.
  for (const { carId, host } of mayor.player.park.cars) if (!host && mayor.has("parkGas")) park(mayor, carId);
}
