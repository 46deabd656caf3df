import type { Day3 } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { QipanInfoData } from "../model/DiceProxy.ts";

/** Stores a reply's three-day race, and notes what the end of the roll has to show. */
export function dealActivityDay3(day3: Day3 | null | undefined) {
  if (!day3) return;
  const before = QipanInfoData.day3;
  Global.day3GetStar ||= before.star !== day3.star;
  if (before.endRemain < 1 && day3.endRemain > 0) {
    Global.day3Open = true;
    // The race button opens without the first stars: they are still to fly there.
    QipanInfoData.day3 = { ...day3, star: 0 };
    EventCenter.dispatchEvent(EventConst.ActivityDay3Refresh);
  }
  QipanInfoData.day3 = day3;
}
